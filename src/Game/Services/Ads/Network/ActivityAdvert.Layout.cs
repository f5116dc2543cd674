/*
 * Builds the advert window: a stall scene with a speech bubble and dishes, and over it the
 * countdown, the buttons and the poster. Build fills the UIView, which the presenter then drives.
 * The bubble and the dishes start hidden and are revealed by ShowSecond.
 */
namespace Tavolix.Services;

public static partial class ActivityAdvertContext
{
    const int RewardHint = 2701;
    /// <summary>What the chef says, one after the other.</summary>
    static readonly int[] lines = [1120, 1121, 1122];

    public sealed partial class UIView
    {
        public required Shape Countdown { get; init; }
        public required Label TxtRewardHint { get; init; }
        public required Button BtnClose { get; init; }
        public required Button BtnClaim { get; init; }
        public required AdvertPoster Poster { get; init; }
        public required Shape Bubble { get; init; }
        /// <summary>One comes with each line.</summary>
        public required IReadOnlyList<Node> Dishes { get; init; }
    }

    /// <summary>
    /// Rewarded, so that the hint is part of the sample. It needs at least one creative, and a spot
    /// in the first.
    /// </summary>
    [Sample(nameof(ActivityAdvert))]
    static Args Sample() => [new AdvertShowing(AdvertNetworkConfig.Instance.Creatives.Values.First().Spots[0], IsRewarded: true)];

    [Template(nameof(ActivityAdvert))]
    static ActivityAdvert Build()
    {
        var activity = Kit.Window<ActivityAdvert>();
        activity.Node.Add<LevelHold>();
        // Closer than at home.
        var scene = StallScene.Build(activity, isCloseUp: true);
        scene.LocalScale = new(1.45f);
        // Nothing beneath can be pressed.
        Kit.Dim(activity).Color = default;
        // Dishes needs at least as many entries as lines, three here, because ShowSecond indexes
        // both with one number. The hint (70 to 190 above the lower edge) and the claim button (50
        // to 210) overlap, so they must not be active together.
        activity.UIPresenter.View = new()
        {
            Bubble = Bubble(scene),
            Dishes = [Dish("food-00", -290, 12), Dish("food-04", 290, -12), Dish("food-07", -190, 6)],
            Countdown = Kit.Timer(activity, width: 190).TopLeft(50, 40),
            BtnClose = Kit.IconButton(activity, Look.Quiet, "close", 100).TopRight(40, 24).OnEscape(),
            Poster = AdvertPoster.Build(Kit.Card(activity, 980, 400).Bottom(260), isLarge: true),
            TxtRewardHint = Kit.Text(activity, RewardHint, Look.Number).Size(940, 120).Bottom(70),
            BtnClaim = Kit.Button(activity, Look.Go, Words.Claim, "tick", width: 540, height: 160).Bottom(50),
        };
        return activity;

        // A child of the scene, so it is scaled along: an offset of 290 becomes 420.5 at 1.45.
        Node Dish(string food, float x, float turn) => Kit.Icon(scene, $"skewers/{food}").NativeSize().Top(820, x).Turn(turn).Hidden().Node;
    }

    static Shape Bubble(Place scene)
    {
        var bubble = Kit.Bubble(scene, 600, 140, tailAt: 0.5f).Top(590).Hidden();
        // Empty until ShowSecond sets the line through Bubble.Label().
        Kit.Text(bubble, "", Look.Text with { Size = 56 }).Fill(new Edges(40, 10, 40, 10));
        return bubble;
    }
}
