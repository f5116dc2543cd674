/*
 * Settles the points of the last win and animates the home page's bar from the old place to the
 * new one. FollowStart leads to ShowLastWin, which takes a snapshot, settles, draws the snapshot
 * and starts PlayBack. That waits for the home page, counts the points up, asks for the prizes and
 * puts the streak bar away. The fields shown and shownStreak hold what is on screen, which lags
 * behind the save while the playback runs.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The bar on the home page. When it comes, it has the last win settled and then plays back what that changed.</summary>
public sealed class HalloweenProgressBar : Component
{
    public const float STREAK_ANIMATION_DURATION = 0.5f;
    const float INITIAL_DELAY = 0.5f, TOTAL_ANIMATION_DURATION = 0.7f, STREAK_UPDATE_DELAY = 0.25f, HIDE_STREAK_DELAY = 1;
    const float PUNCH_SCALE_STRENGTH = 0.15f;

    /// <summary>
    /// Null until the first draw, which is how UpdateRewardUI knows to leave out the punch.
    /// </summary>
    HalloweenProgress? shown;
    int shownStreak;

    public required Slider ProgressBar { get; init; }
    public required Label ProgressText { get; init; }
    /// <summary>What the next win brings.</summary>
    public required Label WinStreakPointText { get; init; }
    public required RewardRing Prize { get; init; }
    public required HalloweenStreakBar HomeHalloweenStreakBar { get; init; }

    static HalloweenDataSave Save => HalloweenDataSave.Instance;

    protected override void OnFirstRun()
    {
        Node.ToFront();     // last of the bars, since the streak hangs below it
        Prize.showRewardDetailBtn.SetOnClickDestination(Prize.ShowRewardDetail).RegisterTo(Life);
        HalloweenManager.FollowStart(ShowLastWin, Life);
        Save.isDoublePoint.Subscribe(_ => UpdateWinStreakPointText()).RegisterTo(Life);
    }

    void ShowLastWin()
    {
        // The place and the streak must be read before SettlePoints moves the save on, or the
        // playback would have no old state to start from. Without points nothing is played back,
        // so the streak is then taken from the save at once.
        var before = HalloweenProgress.Saved;
        shownStreak = Save.WinStreakCurrent;
        int points = HalloweenManager.Instance.SettlePoints();
        if (points == 0) shownStreak = Save.WinStreakCurrent;

        SetProgress(before);
        HomeHalloweenStreakBar.SetStreak(shownStreak);
        UpdateWinStreakPointText();
        PlayBack(before, points).Forget();
    }

    async Task PlayBack(HalloweenProgress before, int points)
    {
        await Wait.Until(static () => GameManager.Instance.IsAtHome, Life);
        await Wait.Seconds(INITIAL_DELAY, Life);
        if (points > 0) await Count(before, points);
        // Among them are prizes that an earlier visit to the home page was too short to show.
        HalloweenManager.Instance.ShowPrizes(Life).Forget();
        if (points > 0) await HomeHalloweenStreakBar.OnHideInHome(HIDE_STREAK_DELAY);
    }

    async Task Count(HalloweenProgress before, int points)
    {
        await HomeHalloweenStreakBar.OnShowInHome(0);
        // Whole points go through Plus, and the fraction moves only the slider. From milestone 2
        // with 3 points, a goal of 5 and 4 points won, a count of 2.5 gives Plus(2): milestone 3
        // with 0 points, and half a point of fill. If the next goal is above 2, the count ends at
        // milestone 3 with 2 points.
        await Tween.Run(0f, points, TOTAL_ANIMATION_DURATION, counted => SetProgress(before.Plus((int)counted), counted % 1), Ease.Linear, this);
        if (shownStreak == Save.WinStreakCurrent) return;
        HomeHalloweenStreakBar.SetStreak(shownStreak, Save.WinStreakCurrent, STREAK_ANIMATION_DURATION);
        shownStreak = Save.WinStreakCurrent;
        // The marker changes its number halfway through its 0.5 seconds, so a wait of 0.25 lets
        // the text on the bar change at the same moment.
        await Wait.Seconds(STREAK_UPDATE_DELAY, Life);
        UpdateWinStreakPointText();
        AnimatePunchScale(WinStreakPointText.Node.Parent!);
    }

    /// <param name="fraction">How much of the next point has been counted.</param>
    void SetProgress(HalloweenProgress at, float fraction = 0)
    {
        var goal = at.Goal;
        // Plus leaves a finished ladder at 0 points, so the last goal is shown as filled instead,
        // such as 20/20.
        int point = at.IsFinished ? goal.Point : at.Point;
        if (goal.Point > 0) ProgressBar.Value = (point + fraction) / goal.Point;
        // The slider moves on every tween step, but the texts need a new whole point. The field
        // shown is set last, because the goal comparison and the punch both need its old value.
        if (at == shown) return;
        ProgressText.Text = $"{point}/{goal.Point}";
        if (goal != shown?.Goal) UpdateRewardUI(goal);
        shown = at;
    }

    void UpdateRewardUI(HalloweenRewardConfig config)
    {
        Prize.Show(config.Reward, config.IsSpecialReward ? config.SpecialRewardIcon : null);
        if (shown is not null) AnimatePunchScale(Prize.Node);
    }

    void UpdateWinStreakPointText() => WinStreakPointText.Text = $"x{HalloweenStreakBar.GetStreakValue(shownStreak)}";

    static void AnimatePunchScale(Node target) => target.Punch(PUNCH_SCALE_STRENGTH);

    public static void Build(HomeBar bar)
    {
        Kit.Body(bar.RewardPlace, 116, 116, Look.Close.ForHeight(116) with { Depth = 0 });
        var prizePlace = Kit.Area(bar.RewardPlace, 0, 0);
        // Slide places the inner area at (x, 0), so the outer one has to hold the offset of -86.
        var drawer = Kit.Area(Kit.Area(bar.Node, 0, 0).Bottom(-86), 0, 0).Hidden().Add<Group>();
        prizePlace.LocalScale = new(0.72f);
        drawer.Node.LocalScale = new(0.78f);
        drawer.Alpha = 0;
        bar.Node.Add(new HalloweenProgressBar
        {
            ProgressBar = bar.Progress,
            ProgressText = bar.ProgressText,
            WinStreakPointText = Kit.Note(bar.Icon, "", Look.Go).Size(104, 42).Bottom(-16).Label(),
            Prize = RewardRing.Build(prizePlace, 150, iconSize: 150),
            HomeHalloweenStreakBar = HalloweenStreakBar.Build(drawer, drawer),
        });
    }
}
