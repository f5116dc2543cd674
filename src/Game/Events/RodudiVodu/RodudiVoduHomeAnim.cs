using System.Numerics;
using SkiaSharp;

namespace Tavolix.Events;

/// <summary>Shows a level's gain on the hunt's bar: the points fly in, stages fill, and their prizes fly to where the player keeps them.</summary>
public sealed partial class RodudiVoduHomeAnim : Component
{
    const float InitialProgressWait = 1.5f, BetweenStageDelay = 0.35f, SingleStageAnimationSpeed = 0.35f, MultiStageAnimationSpeed = 0.15f;
    const float Fade = 0.25f, Flight = 0.5f, Pause = 0.2f, IconSize = 320, PrizeSize = 260, Darkness = 0.8f;
    const float RewardJumpPower = 300, RewardScaleUpAmount = 1.2f, RewardScaleDownAmount = 0.5f;
    static readonly SKColor x2TextColor = new(255, 235, 4);
    static readonly Vector3 boostX2StartPos = new(230, 150, 0);

    readonly Dictionary<Node, TweenHandle> shakes = [];

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    /// <summary>A stage is paid and counted as shown in one step, so a show that is cut short goes on from there the next time.</summary>
    public async Task PlayAddProgressAnimation(RodudiVoduHome home, int newTotalProgress)
    {
        await Wait.Seconds(InitialProgressWait, Life);
        await UntilInSight();
        await PlayMiddleIconFlyAnimation(newTotalProgress - Hunt.PreviousTotalProgress, home.Bar.Icon.Node);

        List<GameResource> won = [];
        int first = Hunt.StageAt(Hunt.PreviousTotalProgress), last = Hunt.StageAt(newTotalProgress);
        for (int stage = first; stage <= last; stage++)
        {
            int top = Hunt.CalculatePreviousRequirementSum(stage + 1), goal = Math.Min(newTotalProgress, top);
            if (goal == Hunt.PreviousTotalProgress) continue;
            await AnimateProgressSlider(home.Bar, stage, goal, last - first < 2 ? SingleStageAnimationSpeed : MultiStageAnimationSpeed);
            if (goal == top)
            {
                await PlayRewardIconAnimation(home.rewardBtnHome.Node, Hunt.RodudiVoduDataConfigs[stage]);
                won.AddRange(Hunt.HandOut(stage));
            }
            Hunt.PreviousTotalProgress = goal;
            home.UpdateToPreviousProgress();
            if (goal < top) break;
            await UpdateNextStageReward(home.rewardBtnHome.Node, Hunt.RodudiVoduDataConfigs[Hunt.StageAt(goal)]);
            await Wait.Seconds(BetweenStageDelay, Life);
        }
        if (won.Count == 0) return;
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
        WritePoints(isDoubled ? gainedProgress / 2 : gainedProgress, SKColors.White);
        Appear(eventIconCenterRect, Vector3.Zero);
        Darken(Darkness);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupOpen, 0);
        await eventIconCenterRect.ScaleTo(1.2f, Fade, Ease.OutBack);
        await eventIconCenterRect.ScaleTo(1, 0.1f, Ease.InOutSine);
        await Wait.Seconds(Pause, Life);
        if (isDoubled) await PlayBoostX2Animation(gainedProgress);
        await MoveIconToSlider(barIcon);
    }

    async Task MoveIconToSlider(Node barIcon)
    {
        Darken(0);
        _ = eventIconCenterRect.ScaleTo(barIcon.Rect.Width / IconSize, Flight, Ease.InOutSine);
        await Jump(eventIconCenterRect, PlaceOf(barIcon), 0, Flight, Ease.InOutSine);
        eventIconCenterRect.IsActive = false;
        Arrive(barIcon);
    }

    async Task PlayBoostX2Animation(int gainedProgress)
    {
        var badge = boostX2Reward.Node;
        (badge.IsActive, badge.LocalPosition, badge.LocalScale, boostX2Reward.Alpha) = (true, boostX2StartPos, Vector3.One, 0);
        await Tween.Run(0f, 1f, Fade, alpha => boostX2Reward.Alpha = alpha, owner: this);
        _ = badge.ScaleTo(0.5f, Pause, Ease.Linear);
        _ = Tween.Run(1f, 0.3f, Pause, alpha => boostX2Reward.Alpha = alpha, owner: this);
        await Jump(badge, PlaceOf(pointTxt.Node), 60, Fade, Ease.OutCubic);
        badge.IsActive = false;
        WritePoints(gainedProgress, x2TextColor);
        await pointTxt.Node.ScaleTo(1.4f, 0.2f, Ease.OutBack);
        await pointTxt.Node.ScaleTo(1, 0.15f, Ease.InOutSine);
    }

    async Task PlayRewardIconAnimation(Node barPrize, RodudiVoduDataConfig stage)
    {
        await UntilInSight();
        var prize = flyingPrize.Node;
        Appear(prize, PlaceOf(barPrize));
        flyingPrize.Init(stage);
        barPrize.LocalScale = Vector3.Zero;
        Darken(Darkness);
        _ = prize.ScaleTo(RewardScaleUpAmount, Flight, Ease.OutBack);
        await Jump(prize, Vector3.Zero, RewardJumpPower, Flight);
        Sparkle(Vector3.Zero);
        await Wait.Seconds(Pause, Life);
        Darken(0);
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
            _ = icon.Node.ScaleTo(1, Pause, Ease.OutBack);
            await Jump(icon.Node, new Vector3(cos, sin, 0) * RandomSource.Shared.Range(80f, 140), 0, Pause);
            flights.Add(FlyAndGo(icon.Node, reward));
        }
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
        _ = prize.ScaleTo(barPrize.Rect.Width / PrizeSize, Flight, Ease.OutBack);
        await Jump(prize, PlaceOf(barPrize), 0, Flight, Ease.OutQuad);
        (prize.IsActive, barPrize.LocalScale) = (false, Vector3.One);
    }

    async Task FlyHome(Node icon, GameResource reward, Ease travel, Ease shrinking)
    {
        var target = GetTargetRectTransform(reward);
        _ = icon.ScaleTo(RewardScaleDownAmount, Flight, shrinking);
        await Jump(icon, PlaceOf(target), RewardJumpPower, Flight, travel);
        icon.IsActive = false;
        Arrive(target);
    }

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
        Tween.CancelAll(blackBG);
        Tween.Run(blackBG.Alpha, alpha, Fade, now => blackBG.Alpha = now, owner: blackBG, onDone: () => blackBG.Node.IsActive = alpha > 0);
    }

    void WritePoints(int points, SKColor color) => (pointTxt.Text, pointTxt.Style) = ($"{points}", pointTxt.Style with { Color = color });

    Vector3 PlaceOf(Node piece) => Node.ToLocal(piece.Position);

    static void Appear(Node piece, Vector3 place) => (piece.IsActive, piece.LocalPosition, piece.LocalScale) = (true, place, Vector3.Zero);

    static TweenHandle Jump(Node piece, Vector3 place, float height, float seconds, Ease ease = Ease.Linear) =>
        Tween.Jump(piece.LocalPosition, place, height, seconds, now => piece.LocalPosition = now, ease: ease, owner: piece);
}
