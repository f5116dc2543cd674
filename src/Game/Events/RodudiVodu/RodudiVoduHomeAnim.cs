using System.Numerics;
using SkiaSharp;

namespace Tavolix.Events;

/// <summary>Shows a level's gain on the hunt's bar: the points fly in, stages fill, and their prizes fly to where the player keeps them.</summary>
public sealed class RodudiVoduHomeAnim : Component
{
    const float InitialWait = 1.5f, Fade = 0.25f, Flight = 0.5f, Pause = 0.2f, BetweenStages = 0.35f, SlowFill = 0.35f, QuickFill = 0.15f;
    const float IconSize = 320, PrizeSize = 260, Darkness = 0.8f, JumpHeight = 300;
    static readonly SKColor doubled = new(255, 235, 4);
    static readonly Vector3 badgeStart = new(230, 150, 0);

    readonly Dictionary<Node, TweenHandle> shakes = [];

    public required LevelPage Page { get; init; }
    public required Flood blackBG { get; init; }
    public required Node eventIconCenter { get; init; }
    public required Label pointTxt { get; init; }
    public required Group boostX2Reward { get; init; }
    /// <summary>Flies in place of the bar's own prize.</summary>
    public required RodudiVoduSlotBtn flyingPrize { get; init; }
    public required Particles sparkles { get; init; }

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    /// <summary>A stage is paid and counted as shown in one step, so a show that is cut short goes on from there the next time.</summary>
    public async Task PlayAddProgressAnimation(RodudiVoduHome home, int total)
    {
        await Wait.Seconds(InitialWait, Life);
        await UntilInSight();
        await PlayMiddleIconFlyAnimation(total - Hunt.PreviousTotalProgress, home.Bar.Icon.Node);

        List<GameResource> won = [];
        int first = Hunt.StageAt(Hunt.PreviousTotalProgress), last = Hunt.StageAt(total);
        for (int stage = first; stage <= last; stage++)
        {
            int top = Hunt.CalculatePreviousRequirementSum(stage + 1), goal = Math.Min(total, top);
            if (goal == Hunt.PreviousTotalProgress) continue;
            await Tween.Run((float)Hunt.PreviousTotalProgress, goal, last - first < 2 ? SlowFill : QuickFill,
                points => Hunt.ShowProgress(home.Bar.Progress, home.Bar.ProgressText, stage, points), owner: this);
            if (goal == top)
            {
                await PlayRewardIconAnimation(home.rewardBtnHome.Node, Hunt.RodudiVoduDataConfigs[stage]);
                won.AddRange(Hunt.HandOut(stage));
            }
            home.ShowTotal(Hunt.PreviousTotalProgress = goal);
            if (goal < top) break;
            await home.rewardBtnHome.Node.ScaleTo(1, Flight, Ease.OutBack);
            await Wait.Seconds(BetweenStages, Life);
        }
        if (won.Count == 0) return;
        await UntilInSight();
        await RewardManager.Instance.ShowPaid(won);
    }

    ValueTask UntilInSight() => Wait.Until(static () => GameManager.Instance.IsIdleAtHome, Life);

    async Task PlayMiddleIconFlyAnimation(int gained, Node barIcon)
    {
        bool isDoubled = Hunt.PreviousHasExtraReward;
        WritePoints(isDoubled ? gained / 2 : gained, SKColors.White);
        Appear(eventIconCenter, Vector3.Zero);
        Darken(Darkness);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxPopupOpen, 0);
        await eventIconCenter.ScaleTo(1.2f, Fade, Ease.OutBack);
        await eventIconCenter.ScaleTo(1, 0.1f, Ease.InOutSine);
        await Wait.Seconds(Pause, Life);
        if (isDoubled) await PlayBoostX2Animation(gained);

        Darken(0);
        _ = eventIconCenter.ScaleTo(barIcon.Rect.Width / IconSize, Flight, Ease.InOutSine);
        await Jump(eventIconCenter, PlaceOf(barIcon), 0, Flight, Ease.InOutSine);
        eventIconCenter.IsActive = false;
        Arrive(barIcon);
    }

    async Task PlayBoostX2Animation(int gained)
    {
        var badge = boostX2Reward.Node;
        (badge.IsActive, badge.LocalPosition, badge.LocalScale, boostX2Reward.Alpha) = (true, badgeStart, Vector3.One, 0);
        await Tween.Run(0f, 1f, Fade, alpha => boostX2Reward.Alpha = alpha, owner: this);
        _ = badge.ScaleTo(0.5f, Pause, Ease.Linear);
        _ = Tween.Run(1f, 0.3f, Pause, alpha => boostX2Reward.Alpha = alpha, owner: this);
        await Jump(badge, PlaceOf(pointTxt.Node), 60, Fade, Ease.OutCubic);
        badge.IsActive = false;
        WritePoints(gained, doubled);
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
        _ = prize.ScaleTo(1.2f, Flight, Ease.OutBack);
        await Jump(prize, Vector3.Zero, JumpHeight, Flight);
        Sparkle(Vector3.Zero);
        await Wait.Seconds(Pause, Life);
        Darken(0);
        if (stage.rewards is [var only]) await FlyHome(prize, only);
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
            await FlyHome(icon, reward);
            icon.Destroy();
        }
    }

    async Task FlyHome(Node icon, GameResource reward)
    {
        var target = reward.GetSpecificType() switch
        {
            CurrencyType.Money => Page.Coins,
            CurrencyType.Life or SpecialResourceType.InfiniteLife => Page.Lives,
            _ => Page.Play,
        };
        _ = icon.ScaleTo(0.4f, Flight, Ease.OutQuad);
        await Jump(icon, PlaceOf(target), JumpHeight, Flight, Ease.OutQuad);
        icon.IsActive = false;
        Arrive(target);
    }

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

    public static RodudiVoduHomeAnim Build(LevelPage page)
    {
        var show = Kit.Area(page.Overlay, 0, 0).Named("Hunt show");
        var dark = Kit.Dim(show).Hidden();
        dark.Alpha = 0;
        var icon = Kit.Icon(show, "rodudi/emblem", IconSize).Hidden();
        var badge = Kit.Body(show, 150, 150, Look.Reward with { Form = Form.Capsule }).Hidden();
        Kit.Text(badge, "x2", Look.Title).Fill(new Edges(10, 0, 10, 12));
        var prize = RodudiVoduSlotBtn.Build(show, PrizeSize).Hidden();
        prize.Prize.InfoMark.IsActive = false;
        return show.Add(new RodudiVoduHomeAnim
        {
            Page = page,
            blackBG = dark,
            eventIconCenter = icon.Node,
            pointTxt = Kit.Text(icon, "", Look.Title with { Size = 120 }).Size(400, 160).Bottom(-110),
            boostX2Reward = badge.Add<Group>(),
            sparkles = Festival.Sparkles(show),
            flyingPrize = prize,
        });
    }
}
