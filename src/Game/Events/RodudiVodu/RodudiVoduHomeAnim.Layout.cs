/*
 * Holds the timings, sizes and pieces of the show that plays a gain on the hunt's bar, and builds
 * them on the page's overlay. The icon, badge, flying prize and sparkles are made once and used
 * again by each show, so the first three start hidden and the animation switches them on and off.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Events;

public sealed partial class RodudiVoduHomeAnim
{
    /// <summary>
    /// Waits and durations are in seconds.
    /// </summary>
    const float InitialProgressWait = 1.5f, BetweenStageDelay = 0.35f, SingleStageAnimationSpeed = 0.35f, MultiStageAnimationSpeed = 0.15f;
    const float BlackBGAlpha = 0.8f, BlackBGTransitionDuration = 0.25f;

    // The big icon with the points.
    const float IconSize = 320, PointTxtStartSize = 72;
    const float IconCenterAppearDuration = 0.25f, IconCenterAppearNormalDuration = 0.1f, MiddleIconDelayAfterExpand = 0.2f, IconMoveDuration = 0.5f;

    // The badge that doubles them.
    const float BoosterX2AppearDuration = 0.25f, BoostX2JumpDuration = 0.25f, BoostX2JumpPower = 60, BoosterX2DisappearDuration = 0.2f;
    /// <summary>
    /// The badge shrinks to half its size and fades to 0.3, not to nothing, before it is switched
    /// off.
    /// </summary>
    const float BoostX2ScaleTarget = 0.5f, BoostX2FadeTargetAlpha = 0.3f, X2TextFontSize = 80;
    static readonly SKColor x2TextColor = new(255, 235, 4);
    static readonly Vector3 boostX2StartPos = new(230, 150, 0);

    // The prizes.
    const float PrizeSize = 260, RewardJumpPower = 300, RewardScaleUpAmount = 1.2f, RewardScaleDownAmount = 0.5f;
    const float RewardMoveToCenterDuration = 0.5f, RewardDelayAfterAppear = 0.2f, BurstDuration = 0.2f;

    public required LevelPage Page { get; init; }
    public required Flood blackBG { get; init; }
    public required Node eventIconCenterRect { get; init; }
    public required Group iconCenterCanvasGroup { get; init; }
    public required Label pointTxt { get; init; }
    public required Group boostX2Reward { get; init; }
    /// <summary>Flies in place of the bar's own prize.</summary>
    public required RodudiVoduSlotBtn flyingPrize { get; init; }
    public required Particles sparkles { get; init; }

    public static RodudiVoduHomeAnim Build(LevelPage page)
    {
        // The component is added to this node and the flying pieces are its children, so PlaceOf
        // can give places in the coordinates they move in.
        var show = Kit.Area(page.Overlay, 0, 0).Named("Hunt show");
        var dark = Kit.Dim(show).Hidden();
        // Darken fades from the present alpha, so the first show has to start from clear.
        dark.Alpha = 0;
        var icon = Kit.Icon(show, "rodudi/emblem", IconSize).Hidden();
        var badge = Kit.Body(show, 150, 150, Look.Reward with { Form = Form.Capsule }).Hidden();
        Kit.Text(badge, "x2", Look.Title).Fill(new Edges(10, 0, 10, 12));
        var prize = RodudiVoduSlotBtn.Build(show, PrizeSize).Hidden();
        prize.Prize.InfoMark.IsActive = false;
        // The points are a child of the icon, so they grow, fade and travel with it.
        return show.Add(new RodudiVoduHomeAnim
        {
            Page = page,
            blackBG = dark,
            eventIconCenterRect = icon.Node,
            iconCenterCanvasGroup = icon.Add<Group>(),
            pointTxt = Kit.Text(icon, "", Look.Title with { Size = PointTxtStartSize }).Size(400, 120).Bottom(-80),
            boostX2Reward = badge.Add<Group>(),
            sparkles = Festival.Sparkles(show),
            flyingPrize = prize,
        });
    }
}
