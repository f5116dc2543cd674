/*
 * Lays out the advert's window: a stall scene with a speech bubble and dishes, and a timer and two
 * buttons outside the scene. Build hands these to the view, which hides the bubble, the dishes and
 * the claim button until their turn.
 */
namespace Tavolix.Services;

public static partial class ActivityAdvertContext
{
    const int Claim = 51;
    /// <summary>What the chef says, one after the other.</summary>
    static readonly int[] lines = [1120, 1121, 1122];

    public sealed partial class UIView
    {
        public required Label TxtTime { get; init; }
        public required Button BtnClose { get; init; }
        public required Button BtnClaim { get; init; }
        public required Shape Bubble { get; init; }
        /// <summary>One comes with each line.</summary>
        public required IReadOnlyList<Node> Dishes { get; init; }
    }

    [Template(nameof(ActivityAdvert))]
    static ActivityAdvert Build()
    {
        var activity = Kit.Window<ActivityAdvert>();
        // Closer than at home.
        var scene = StallScene.Build(activity);
        // Also enlarges the bubble and the dishes, which are built inside the scene; the timer and
        // buttons belong to the activity and keep their size.
        scene.LocalScale = new(1.45f);
        // Nothing beneath can be pressed.
        Kit.Dim(activity).Color = default;
        var time = Kit.Timer(activity, width: 190).TopLeft(50, 40);
        // Dishes needs an entry for each of the lines, in their order, as ShowScene uses one
        // number for both.
        activity.UIPresenter.View = new()
        {
            TxtTime = time.Label(),
            BtnClose = Kit.IconButton(activity, Look.Quiet, "close", 100).TopRight(40, 24).OnEscape(),
            BtnClaim = Kit.Button(activity, Look.Go, Claim, "tick", width: 540, height: 190).Bottom(240),
            Bubble = Bubble(scene),
            Dishes = [Dish("food-00", -290, 12), Dish("food-04", 290, -12), Dish("food-07", -170, 6)],
        };
        return activity;

        Node Dish(string food, float x, float turn) => Kit.Icon(scene, $"skewers/{food}").NativeSize().Top(820, x).Turn(turn).Node;
    }

    /// <summary>
    /// Starts without words: ShowScene writes each line into the label built here.
    /// </summary>
    static Shape Bubble(Place scene)
    {
        var bubble = Kit.Bubble(scene, 640, 190, tailAt: 0.5f).Top(560);
        Kit.Text(bubble, "", Look.Text with { Size = 64 }).Fill(new Edges(40, 10, 40, 10));
        return bubble;
    }
}
