/*
 * Draws a streak as a row of five steps and moves a marker along it, either at once or in an
 * animated hop. Both SetStreak overloads cancel the running tween, store the two ends and leave
 * the drawing to OnMoveUpdate, which turns a progress from 0 to 1 into place, height, scale and
 * number. OnShowInHome and OnHideInHome slide the whole bar and need a Drawer; a bar built without
 * one can use only SetStreak.
 */
using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>The five steps of the streak with the points that each brings, and a pumpkin that hops between them.</summary>
public sealed class HalloweenStreakBar : Component
{
    const int Steps = 5;
    const float Width = 820, Height = 104, StepWidth = 156, Hop = 28;
    const float HiddenX = -600, SlideSeconds = 0.5f;

    static readonly Curve moveCurve = Curve.EaseInOut, scaleCurve = Curve.Of((0, 1), (0.5f, 1.3f), (0.88f, 0.92f), (1, 1));

    TweenHandle moveHandle;
    int startStreak, endStreak;

    public required Label[] TextStreak { get; init; }
    /// <summary>The marker.</summary>
    public required Node CurrentStreakPoint { get; init; }
    public required Label CurrentTextStreak { get; init; }
    public required Particles Sparkles { get; init; }
    /// <summary>Carries the home page's copy in from the side.</summary>
    public Group? Drawer { get; init; }

    /// <summary>The step whose value the marker shows.</summary>
    public int Step { get; private set; }

    public static int GetStreakValue(int step) => HalloweenDataSave.Instance.GetCollectedPoint(step);

    public void SetStreak(int step)
    {
        // A tween left running would go on writing the marker. Equal ends at progress 1 then put
        // it straight on the step.
        moveHandle.Cancel();
        startStreak = endStreak = step;
        OnMoveUpdate(1);
    }

    public void SetStreak(int from, int to, float duration)
    {
        moveHandle.Cancel();
        (startStreak, endStreak) = (from, to);
        // The sparkles play only when the streak has grown; a fall back to 0 moves without them.
        moveHandle = Tween.Run(0f, 1f, duration, OnMoveUpdate, Ease.Linear, this, onDone: to > from ? Sparkles.Play : null);
    }

    public async Task OnShowInHome(float timeDelay)
    {
        Drawer!.Node.IsActive = true;
        // Slide fades with the place: at -600 the alpha is 0, at -450 it is 0.5, and from -300 on
        // it is 1. The clamp holds it at 1 when the ease overshoots.
        await Slide(HiddenX, 0, Ease.OutBack, timeDelay);
    }

    public async Task OnHideInHome(float timeDelay)
    {
        await Slide(0, HiddenX, Ease.InBack, timeDelay);
        // Must wait for the slide, or the bar would vanish before it moved.
        Drawer!.Node.IsActive = false;
    }

    // It fades as well, since a wide window has no edge to hide behind.
    TweenHandle Slide(float from, float to, Ease ease, float delay) =>
        Tween.Run(from, to, SlideSeconds, x => Drawer!.At(x, 0).Alpha = Math.Clamp(2 - 2 * x / HiddenX, 0, 1), ease, this, delay);

    protected override void OnFirstRun() => HalloweenDataSave.Instance.isDoublePoint.Subscribe(_ => ChangeStreakValue()).RegisterTo(Life);

    void OnMoveUpdate(float progress)
    {
        float way = Math.Clamp(moveCurve.At(progress), 0, 1);
        // The sine makes the hop: 0 at both ends and 28 in the middle of the way, whatever the
        // distance.
        CurrentStreakPoint.At(float.Lerp(StreakPoint(startStreak), StreakPoint(endStreak), way), Hop * MathF.Sin(MathF.PI * way));
        CurrentStreakPoint.LocalScale = new Vector3(scaleCurve.At(progress));
        // The number switches at half time. While the step stays the same the labels are left
        // alone; a change of the double points reaches them through the subscription in
        // OnFirstRun.
        int step = progress < 0.5f ? startStreak : endStreak;
        if (step == Step) return;
        Step = step;
        ChangeStreakValue();
    }

    void ChangeStreakValue()
    {
        for (int step = 0; step < Steps; step++) TextStreak[step].Text = $"x{GetStreakValue(step)}";
        CurrentTextStreak.Text = $"x{GetStreakValue(Step)}";
    }

    /// <summary>
    /// Steps / 2 is 2 in integers, so steps 0 to 4 lie at -312, -156, 0, 156 and 312. A streak
    /// above 4 stays at 312; the clamp is for the place alone, and Step keeps the real value.
    /// </summary>
    static float StreakPoint(int step) => (Math.Clamp(step, 0, Steps - 1) - Steps / 2) * StepWidth;

    public static HalloweenStreakBar Build(Place parent, Group? drawer = null)
    {
        var well = Kit.Body(parent, Width, Height, Look.Counter with { Rim = HalloweenLook.Orange.Top }).Named("Streak");
        var values = new Label[Steps];
        for (int step = 0; step < Steps; step++)
        {
            values[step] = Kit.Text(well, "", Look.Number with { Size = 42, Color = new(0xFFD9C2FF) })
                .Size(StepWidth - 40, 60).At(StreakPoint(step), 2);
            // Halfway between neighbours: the chevron before step 1 is at -234, between -312 and
            // -156.
            if (step > 0) Kit.Icon(well, "halloween/chevron", 34).At(StreakPoint(step) - StepWidth / 2, 0);
        }
        var marker = Kit.Area(well, 0, 0).At(StreakPoint(0), 0).Named("Marker");
        var sparkles = Festival.Sparkles(marker);
        sparkles.Style = sparkles.Style with { Pictures = [Kit.Picture("halloween/candy"), Kit.Picture("effects/sparkle")] };
        Kit.Icon(marker, "halloween/marker", 176).At(0, 12);
        return well.Node.Add(new HalloweenStreakBar
        {
            TextStreak = values,
            CurrentStreakPoint = marker,
            CurrentTextStreak = Kit.Text(marker, "", Look.Number with { Size = 52 }).Size(136, 72).At(0, 0),
            Sparkles = sparkles,
            Drawer = drawer,
        });
    }
}
