/*
 * Plays a gain in order: the points fly to the bar, the bar fills stage by stage, and the prize of
 * each finished stage flies off and is handed out. RodudiVoduHome calls PlayAddProgressAnimation,
 * which drives the rest. Hunt.PreviousTotalProgress records how far the bar has been shown, and it
 * moves on after each stage. Tweens started with a discard run beside the awaited one that follows
 * them.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Events;

/// <summary>Shows a level's gain on the hunt's bar: the points fly in, stages fill, and their prizes fly to where the player keeps them.</summary>
public sealed partial class RodudiVoduHomeAnim : Component
{
    /// <summary>
    /// The latest shake of each target, kept so that Arrive can finish it before starting another.
    /// </summary>
    readonly Dictionary<Node, TweenHandle> shakes = [];

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    /// <summary>A stage is paid and counted as shown in one step, so a show that is cut short goes on from there the next time.</summary>
    public async Task PlayAddProgressAnimation(RodudiVoduHome home, int newTotalProgress)
    {
        await Wait.Seconds(InitialProgressWait, Life);
        await UntilInSight();
        // The caller starts the show only when the new total is above the shown one, so this gain
        // is positive.
        await PlayMiddleIconFlyAnimation(newTotalProgress - Hunt.PreviousTotalProgress, home.Bar.Icon.Node);

        List<GameResource> won = [];
        int first = Hunt.StageAt(Hunt.PreviousTotalProgress), last = Hunt.StageAt(newTotalProgress);
        // With first at 3, a current stage of 4 gives the slower 0.35 seconds a stage, and 5 gives
        // 0.15.
        float secondsAStage = Hunt.HuntSave.currentStageIndex - first < 2 ? SingleStageAnimationSpeed : MultiStageAnimationSpeed;
        for (int stage = first; stage <= last; stage++)
        {
            // top is the total that completes this stage. If stages take 10 and 20 points, a gain
            // from 5 to 25 fills stage 0 to 10 and pays it, then takes stage 1 to 25 of 30 and
            // stops.
            int top = Hunt.CalculatePreviousRequirementSum(stage + 1), goal = Math.Min(newTotalProgress, top);
            // A total that lands exactly on a stage's end leaves the next stage nothing to fill,
            // and without this check it would be animated from 10 to 10.
            if (goal == Hunt.PreviousTotalProgress) continue;
            await AnimateProgressSlider(home.Bar, stage, goal, secondsAStage);
            if (goal == top)
            {
                await PlayRewardIconAnimation(home.rewardBtnHome.Node, Hunt.RodudiVoduDataConfigs[stage]);
                won.AddRange(Hunt.HandOut(stage));
            }
            // Keep this free of awaits after HandOut: a show cut short between the two would leave
            // a paid stage marked as not shown.
            Hunt.PreviousTotalProgress = goal;
            // After a finished stage the bar's prize is at scale zero, so it changes to the next
            // one unseen until UpdateNextStageReward brings it back.
            home.UpdateToPreviousProgress();
            if (goal < top) break;
            await UpdateNextStageReward(home.rewardBtnHome.Node, Hunt.RodudiVoduDataConfigs[Hunt.StageAt(goal)]);
            await Wait.Seconds(BetweenStageDelay, Life);
        }
        if (won.Count == 0) return;
        // The player may have left the home page during the show. The prizes are already handed
        // out, so only this window waits.
        await UntilInSight();
        await RewardManager.Instance.ShowPaid(won);
    }

    TweenHandle AnimateProgressSlider(HomeBar bar, int stage, int goal, float seconds) =>
        Tween.Run((float)Hunt.PreviousTotalProgress, goal, seconds, points => Hunt.ShowProgress(bar.Progress, bar.ProgressText, stage, points),
            owner: this);

    ValueTask UntilInSight() => Wait.Until(static () => GameManager.Instance.IsIdleAtHome, Life);

    async Task PlayMiddleIconFlyAnimation(int gainedProgress, Node barIcon)
    {
        bool isDoubled = Hunt.PreviousHasExtraReward;
        // The gain already includes the doubling: 24 points are first written as 12, and the badge
        // then turns them into 24.
        WritePoints(isDoubled ? gainedProgress / 2 : gainedProgress, SKColors.White, PointTxtStartSize);
        Appear(eventIconCenterRect, Vector3.Zero);
        Darken(BlackBGAlpha);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupOpen, 0);
        _ = Fade(iconCenterCanvasGroup, 0, 1, IconCenterAppearDuration);
        await eventIconCenterRect.ScaleTo(1.2f, IconCenterAppearDuration, Ease.OutBack);
        await eventIconCenterRect.ScaleTo(1, IconCenterAppearNormalDuration, Ease.InOutSine);
        await Wait.Seconds(MiddleIconDelayAfterExpand, Life);
        if (isDoubled) await PlayBoostX2Animation(gainedProgress);
        await MoveIconToSlider(barIcon);
    }

    async Task MoveIconToSlider(Node barIcon)
    {
        Darken(0);
        // Ends at the width of the bar's icon: one 80 wide would give a scale of 0.25.
        _ = eventIconCenterRect.ScaleTo(barIcon.Rect.Width / IconSize, IconMoveDuration, Ease.InOutSine);
        await Jump(eventIconCenterRect, PlaceOf(barIcon), 0, IconMoveDuration, Ease.InOutSine);
        eventIconCenterRect.IsActive = false;
        Arrive(barIcon);
    }

    async Task PlayBoostX2Animation(int gainedProgress)
    {
        var badge = boostX2Reward.Node;
        badge.IsActive = true;
        // The last run left the badge beside the points at half size, so place and scale are set
        // anew.
        badge.LocalPosition = boostX2StartPos;
        badge.LocalScale = Vector3.One;
        await Fade(boostX2Reward, 0, 1, BoosterX2AppearDuration);
        _ = badge.ScaleTo(BoostX2ScaleTarget, BoosterX2DisappearDuration, Ease.Linear);
        _ = Fade(boostX2Reward, 1, BoostX2FadeTargetAlpha, BoosterX2DisappearDuration);
        await Jump(badge, PlaceOf(pointTxt.Node), BoostX2JumpPower, BoostX2JumpDuration, Ease.OutCubic);
        badge.IsActive = false;
        WritePoints(gainedProgress, x2TextColor, X2TextFontSize);
        await pointTxt.Node.ScaleTo(1.4f, 0.2f, Ease.OutBack);
        await pointTxt.Node.ScaleTo(1, 0.15f, Ease.InOutSine);
    }

    async Task PlayRewardIconAnimation(Node barPrize, RodudiVoduDataConfig stage)
    {
        await UntilInSight();
        var prize = flyingPrize.Node;
        Appear(prize, PlaceOf(barPrize));
        flyingPrize.Init(stage);
        // The bar's own prize vanishes as the flying one starts from its place, so the two look
        // like one piece.
        barPrize.LocalScale = Vector3.Zero;
        Darken(BlackBGAlpha);
        _ = prize.ScaleTo(RewardScaleUpAmount, RewardMoveToCenterDuration, Ease.OutBack);
        await Jump(prize, Vector3.Zero, RewardJumpPower, RewardMoveToCenterDuration);
        Sparkle(Vector3.Zero);
        await Wait.Seconds(RewardDelayAfterAppear, Life);
        Darken(0);
        // A lone reward flies home as the prize itself; otherwise the prize is hidden and each
        // reward gets its own icon.
        if (stage.rewards is [var only]) await FlyHome(prize, only, Ease.Linear, Ease.OutBack);
        else
        {
            prize.IsActive = false;
            await PlayExplodeAndFlyRewards(stage.rewards);
        }
    }

    async Task PlayExplodeAndFlyRewards(List<GameResource> rewards)
    {
        List<Task> flights = [];
        foreach (var reward in rewards)
        {
            var icon = Kit.Reward(this, PrizeSize, onTile: false);
            icon.InitData(reward);
            Appear(icon.Node, Vector3.Zero);
            var (sin, cos) = MathF.SinCos(RandomSource.Shared.Range(0, MathF.Tau));
            _ = icon.Node.ScaleTo(1, BurstDuration, Ease.OutBack);
            // Each burst is awaited, so the rewards pop out one after another, in a random
            // direction and 80 to 140 from the middle. Their flights home are not awaited here and
            // overlap.
            await Jump(icon.Node, new Vector3(cos, sin, 0) * RandomSource.Shared.Range(80f, 140), 0, BurstDuration);
            flights.Add(FlyAndGo(icon.Node, reward));
        }
        // Returning earlier would let the stage be handed out while its icons are still in the
        // air.
        foreach (var flight in flights) await flight;

        async Task FlyAndGo(Node icon, GameResource reward)
        {
            await FlyHome(icon, reward, Ease.OutQuad, Ease.OutQuad);
            icon.Destroy();
        }
    }

    /// <summary>The next prize grows on its way from the middle of the screen into the bar.</summary>
    async Task UpdateNextStageReward(Node barPrize, RodudiVoduDataConfig next)
    {
        var prize = flyingPrize.Node;
        Appear(prize, Vector3.Zero);
        flyingPrize.Init(next);
        // With the home bar's prize built at 104, the scale ends at 104 / 260 = 0.4, which matches
        // it when they swap.
        _ = prize.ScaleTo(barPrize.Rect.Width / PrizeSize, RewardMoveToCenterDuration, Ease.OutBack);
        await Jump(prize, PlaceOf(barPrize), 0, RewardMoveToCenterDuration, Ease.OutQuad);
        prize.IsActive = false;
        barPrize.LocalScale = Vector3.One;
    }

    async Task FlyHome(Node icon, GameResource reward, Ease travel, Ease shrinking)
    {
        var target = GetTargetRectTransform(reward);
        _ = icon.ScaleTo(RewardScaleDownAmount, RewardMoveToCenterDuration, shrinking);
        await Jump(icon, PlaceOf(target), RewardJumpPower, RewardMoveToCenterDuration, travel);
        icon.IsActive = false;
        Arrive(target);
    }

    /// <summary>
    /// Rewards that are neither money nor lives fly to the Play button.
    /// </summary>
    Node GetTargetRectTransform(GameResource reward) => reward.GetSpecificType() switch
    {
        CurrencyType.Money => Page.Coins,
        CurrencyType.Life or SpecialResourceType.InfiniteLife => Page.Lives,
        _ => Page.Play,
    };

    void Arrive(Node target)
    {
        // A shake that still runs would leave the next one a wrong place to come back to.
        shakes.GetValueOrDefault(target).Complete();
        shakes[target] = Tween.Shake(target.LocalPosition, new Vector3(10, 10, 0), 0.4f, at => target.LocalPosition = at, owner: this);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxDropSkewer, 0);
        Sparkle(PlaceOf(target));
    }

    void Sparkle(Vector3 place)
    {
        sparkles.Node.LocalPosition = place;
        sparkles.Play();
    }

    void Darken(float alpha)
    {
        blackBG.Node.IsActive = true;
        // An older fade would go on writing Alpha against the new one. The fades have blackBG as
        // owner, so the show's other tweens keep running.
        Tween.CancelAll(blackBG);
        Tween.Run(blackBG.Alpha, alpha, BlackBGTransitionDuration, now => blackBG.Alpha = now,
            owner: blackBG, onDone: () => blackBG.Node.IsActive = alpha > 0);
    }

    TweenHandle Fade(Group piece, float from, float to, float seconds)
    {
        // Set at once, so the old alpha is not seen before the tween's first step.
        piece.Alpha = from;
        return Tween.Run(from, to, seconds, alpha => piece.Alpha = alpha, owner: this);
    }

    void WritePoints(int points, SKColor color, float size)
    {
        pointTxt.Text = $"{points}";
        // The whole style is replaced because a doubled gain leaves the label yellow and larger
        // for the next show.
        pointTxt.Style = Look.Title with { Color = color, Size = size };
    }

    /// <summary>
    /// Bar icons and page targets sit under other parents, so their positions are turned into this
    /// node's coordinates.
    /// </summary>
    Vector3 PlaceOf(Node piece) => Node.ToLocal(piece.Position);

    /// <summary>
    /// Leaves the piece at scale zero, so the caller has to scale it up for it to be seen.
    /// </summary>
    static void Appear(Node piece, Vector3 place)
    {
        piece.IsActive = true;
        piece.LocalPosition = place;
        piece.LocalScale = Vector3.Zero;
    }

    /// <summary>
    /// Starts from where the piece is now, so place it before calling.
    /// </summary>
    static TweenHandle Jump(Node piece, Vector3 place, float height, float seconds, Ease ease = Ease.Linear) =>
        Tween.Jump(piece.LocalPosition, place, height, seconds, now => piece.LocalPosition = now, ease: ease, owner: piece);
}
