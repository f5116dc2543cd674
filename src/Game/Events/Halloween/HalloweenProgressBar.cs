using R3;

namespace Tavolix.Events;

/// <summary>The bar on the home page. When it first shows, it has the last win settled and then plays back what that changed.</summary>
public sealed class HalloweenProgressBar : Component
{
    const float InitialDelay = 0.5f, CountSeconds = 0.7f, StreakUpdateDelay = 0.25f, HideStreakDelay = 1, SlideSeconds = 0.5f;
    const float PunchStrength = 0.15f, HiddenX = -600;

    HalloweenProgress? shown;
    int shownStreak;

    public required Slider ProgressBar { get; init; }
    public required Label ProgressText { get; init; }
    /// <summary>What the next win brings.</summary>
    public required Label WinStreakPointText { get; init; }
    public required RewardRing Prize { get; init; }
    public required HalloweenStreakBar HomeHalloweenStreakBar { get; init; }
    /// <summary>Carries the streak bar in from the side.</summary>
    public required Group Drawer { get; init; }

    static HalloweenDataSave Save => HalloweenDataSave.Instance;

    protected override void OnFirstRun()
    {
        Node.ToFront();     // last of the bars, since the streak hangs below it
        var before = HalloweenProgress.Saved;
        shownStreak = Save.WinStreakCurrent;
        int points = HalloweenManager.Instance.SettlePoints();
        if (points == 0) shownStreak = Save.WinStreakCurrent;

        Show(before);
        HomeHalloweenStreakBar.SetStreak(shownStreak);
        Save.isDoublePoint.Subscribe(_ => UpdateWinStreakPointText()).RegisterTo(Life);
        Prize.showRewardDetailBtn.SetOnClickDestination(Prize.ShowRewardDetail).RegisterTo(Life);
        PlayBack(before, points).Forget();
    }

    async Task PlayBack(HalloweenProgress before, int points)
    {
        await Wait.Until(static () => GameManager.Instance.IsAtHome, Life);
        await Wait.Seconds(InitialDelay, Life);
        if (points > 0) await Count(before, points);
        // Also those of a homecoming that the player left too soon.
        HalloweenManager.Instance.ShowPrizes(Life).Forget();
        if (points == 0) return;
        await Wait.Seconds(HideStreakDelay, Life);
        await Slide(0, HiddenX, Ease.InBack);
        Drawer.Node.IsActive = false;
    }

    async Task Count(HalloweenProgress before, int points)
    {
        Drawer.Node.IsActive = true;
        await Slide(HiddenX, 0, Ease.OutBack);
        await Tween.Run(0f, points, CountSeconds, counted => Show(before.Plus((int)counted), counted % 1), Ease.Linear, this);
        if (shownStreak == Save.WinStreakCurrent) return;
        HomeHalloweenStreakBar.SetStreak(shownStreak, Save.WinStreakCurrent, HalloweenStreakBar.MoveSeconds);
        shownStreak = Save.WinStreakCurrent;
        await Wait.Seconds(StreakUpdateDelay, Life);
        UpdateWinStreakPointText();
        WinStreakPointText.Node.Parent!.Punch(PunchStrength);
    }

    /// <param name="fraction">How much of the next point has been counted.</param>
    void Show(HalloweenProgress at, float fraction = 0)
    {
        var goal = at.Goal;
        int point = at.IsFinished ? goal.Point : at.Point;
        if (goal.Point > 0) ProgressBar.Value = (point + fraction) / goal.Point;
        if (at == shown) return;
        ProgressText.Text = $"{point}/{goal.Point}";
        if (at.Milestone != shown?.Milestone)
        {
            Prize.Show(goal.Reward, goal.IsSpecialReward ? goal.SpecialRewardIcon : null);
            if (shown is not null) Prize.Node.Punch(PunchStrength);
        }
        shown = at;
    }

    void UpdateWinStreakPointText() => WinStreakPointText.Text = HalloweenStreakBar.TextOf(shownStreak);

    // It fades as well, since a wide window has no edge to hide behind.
    TweenHandle Slide(float from, float to, Ease ease) =>
        Tween.Run(from, to, SlideSeconds, x => Drawer.At(x, 0).Alpha = Math.Clamp(2 - 2 * x / HiddenX, 0, 1), ease, this);

    public static void Build(HomeBar bar)
    {
        Kit.Body(bar.RewardPlace, 116, 116, Look.Close.ForHeight(116) with { Depth = 0 });
        var prizePlace = Kit.Area(bar.RewardPlace, 0, 0);
        var drawer = Kit.Area(Kit.Area(bar.Node, 0, 0).Bottom(-86), 0, 0).Hidden().Add<Group>();
        (prizePlace.LocalScale, drawer.Node.LocalScale, drawer.Alpha) = (new(0.72f), new(0.78f), 0);
        bar.Node.Add(new HalloweenProgressBar
        {
            ProgressBar = bar.Progress,
            ProgressText = bar.ProgressText,
            WinStreakPointText = Kit.Note(bar.Icon, "", Look.Go).Size(104, 42).Bottom(-16).Label(),
            Prize = RewardRing.Build(prizePlace, 150, iconSize: 150),
            HomeHalloweenStreakBar = HalloweenStreakBar.Build(drawer),
            Drawer = drawer,
        });
    }
}
