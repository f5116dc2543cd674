/*
 * Announces a hard level with the banner and holds input back while it is read. Loading a level's
 * info starts it: a sequence slides the words in, waits, sends them out, frees the input and fades
 * the whole. The handle is kept so that the next level can stop an alert still running. The flames
 * move on their own through AlertBarAnimation.
 */
namespace Tavolix.UiLevel;

public static partial class ScreenInGameContext
{
    // Hard levels say so before they begin; the board waits meanwhile.
    public sealed partial class UIView
    {
        const float BeforeSlide = 0.75f, SlideSeconds = 0.25f, ReadingSeconds = 3, FadeSeconds = 0.5f;

        TweenHandle alert;

        /// <summary>A level is announced anew each time it is built, and the last time counts.</summary>
        public void SetLevelDifficultyAlert(LevelType levelType)
        {
            // Has to come before the block below: cancelling a running alert frees the input,
            // which would undo that block.
            alert.Cancel();
            AlertWrapCG.Node.IsActive = false;
            if (levelType is not (LevelType.Hard or LevelType.SuperHard)) return;

            var level = GamePlayManager.Instance;
            level.SetBlockInput(true);
            AlertWrapCG.Node.IsActive = true;
            // An earlier alert ends with this alpha at 0 and the content switched off, so both are
            // restored.
            AlertWrapCG.Alpha = 1;
            LevelAlert.IsActive = true;
            HardLevelAlertBar.IsActive = levelType == LevelType.Hard;
            SuperHardLevelAlertBar.IsActive = levelType == LevelType.SuperHard;
            AlertBar.Position = AlertBarPos1.Position;
            Tween.Run(1f, 0.85f, 0.5f, alpha => AlertBGWrapCG.Alpha = alpha, owner: MainView, loops: 10, loop: Loop.BackAndForth);
            // A slide is started but not waited for, so its 0.25 seconds fall within the reading
            // time: in at 0.75, out at 3.75 as input is freed, faded by 4.25.
            alert = new Sequence()
                .Wait(BeforeSlide)
                .Call(() => Slide(AlertBarPos1, AlertBarRoot))
                .Wait(ReadingSeconds)
                .Call(() => Slide(AlertBarRoot, AlertBarPos2))
                .Call(() => level.SetBlockInput(false))
                .Then(() => Tween.Run(AlertWrapCG.Alpha, 0f, FadeSeconds, alpha => AlertWrapCG.Alpha = alpha))
                .Run(owner: MainView, onDone: () => LevelAlert.IsActive = false, onCancel: () => level.SetBlockInput(false));
        }

        void Slide(Node from, Node to) =>
            Tween.Run(from.Position, to.Position, SlideSeconds, place => AlertBar.Position = place, owner: MainView);
    }
}

/// <summary>The alert's edges run in opposite directions, without end.</summary>
public sealed class AlertBarAnimation : Component
{
    /// <summary>After this way the pattern looks as it did.</summary>
    public const float Period = 121;
    const float Seconds = 0.35f;

    public Node topAlertBorder = null!;
    public Node bottomAlertBorder = null!;

    protected override void OnFirstRun()
    {
        Run(topAlertBorder, Period);
        Run(bottomAlertBorder, -Period);
    }

    void Run(Node border, float way)
    {
        var start = border.LocalPosition;
        // Counted from the start, so nothing drifts. A loop ends one Period away, where the row
        // looks the same, and the jump back goes unseen.
        Tween.Run(0f, way, Seconds, x => border.LocalPosition = start with { X = start.X + x }, owner: this, loops: -1);
    }
}
