/*
 * Shows an overlay whose nodes grow from nothing one after the other. Build only lays it out,
 * hidden; RestartTutorial shows it and starts from the first node. PlayStep then calls itself
 * through tween callbacks until the last node stands. One button serves two purposes:
 * tutorialComplete decides whether a tap completes the current tween or hides the overlay.
 */
using System.Numerics;

namespace Tavolix.Events;

/// <summary>The hunt's rules in three pictures that pop up in turn. A tap hurries the present one; after the last it closes them.</summary>
public sealed class RodudiVoduTutorial : Component
{
    const int Serve = 3400, Win = 3401, Collect = 3402, TapToContinue = 1023;
    const float ScaleUpDuration = 0.75f, NextStepDelay = 0.25f;

    /// <summary>
    /// The latest growth only; the pause before the next step is a tween of its own, whose handle
    /// is not kept.
    /// </summary>
    TweenHandle currentTween;
    bool tutorialComplete;

    public required Button continueBtn { get; init; }
    public required Node[] Steps { get; init; }

    protected override void OnCreated() => continueBtn.Clicked += OnContinueClicked;

    public void RestartTutorial()
    {
        // Ends an earlier run's growth or pause first; otherwise its callbacks would go on playing
        // steps alongside the new run.
        Tween.CancelAll(this);
        ResetAllScales();
        Node.IsActive = true;
        tutorialComplete = false;
        PlayStep(0);
    }

    void ResetAllScales()
    {
        foreach (var step in Steps) step.LocalScale = Vector3.Zero;
    }

    /// <summary>
    /// Each step grows for 0.75 s and all but the last are followed by a pause of 0.25 s, so the
    /// six steps take 5.75 s if nobody taps.
    /// </summary>
    void PlayStep(int index) =>
        currentTween = Tween.Run(0f, 1f, ScaleUpDuration, scale => Steps[index].LocalScale = new Vector3(scale), Ease.OutBack, this, onDone: () =>
        {
            tutorialComplete = index == Steps.Length - 1;
            if (!tutorialComplete) Tween.Run(0f, 1f, NextStepDelay, owner: this, onDone: () => PlayStep(index + 1));
        });

    void OnContinueClicked()
    {
        if (tutorialComplete) Node.IsActive = false;
        else currentTween.Complete();
    }

    public static RodudiVoduTutorial Build(Place window)
    {
        var overlay = Kit.Area(window, 0, 0).Fill().Named("Tutorial").Hidden();
        var dim = Kit.Dim(overlay).Named("Continue");
        dim.Color = new(0xF7132B20);
        Kit.Text(overlay, ModalRodudiVoduContext.Title, Look.Title).Size(900, 120).At(0, 780);

        Node serve = Step(Serve, -170, 500), win = Step(Win, 170, 30), collect = Step(Collect, -170, -440);
        for (int i = -1; i <= 1; i++) Kit.Icon(serve, "skewers/food-00", 240).At(i * 90, 50).Turn(i * -10);
        Kit.Icon(win, "trophy", 190).At(-80, 50).Turn(8);
        Kit.Icon(win, "event-rodudi-vodu", 190).At(90, 50);
        Kit.Icon(collect, "rodudi/prize-basket", 170).At(-140, 30).Turn(8);
        Kit.Icon(collect, "rodudi/prize-quiver", 170).At(140, 30).Turn(-8);
        Kit.Icon(collect, "rodudi/prize-cup", 230).At(0, 60);
        // As the last of Steps, it is fully grown when taps begin to close the overlay.
        var last = Kit.Text(overlay, TapToContinue, Look.Heading with { Color = Look.Reward.Top }).Size(900, 90).At(0, -800);
        return overlay.Add(new RodudiVoduTutorial
        {
            continueBtn = dim.Add<Button>().OnEscape(),
            Steps = [serve, Arrow(230, 360, 0), win, Arrow(-230, -110, -90), collect, last.Node],
        });

        Node Step(int text, float x, float y)
        {
            var step = Kit.Area(overlay, 640, 400).At(x, y);
            Kit.Icon(step, "rodudi/glade").NativeSize().At(0, 40);
            Kit.Text(step, text, Look.Number).Size(640, 124).Bottom(-50);
            return step;
        }

        Node Arrow(float x, float y, float turn) => Kit.Icon(overlay, "rodudi/arrow", 190).At(x, y).Turn(turn).Node;
    }
}
