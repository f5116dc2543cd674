/*
 * Draws a numbered disc for a ladder step and a bar down to the next. Init sets the state without
 * animation and then follows the ladder's count; CheckCanClaim runs the bar's fill when the count
 * passes this step.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The mark beside a step of the day's ladder, with the bar to the next one that fills when the step is claimed.</summary>
public sealed class RewarkMarker : Component
{
    const float FillSeconds = 1.25f, Size = 92, BarWidth = 22;

    int step;
    bool claimed, hasNext;

    public required Node ClaimedObj { get; init; }
    public required Node ReadyObj { get; init; }
    /// <summary>Grows downwards from nothing to its whole length.</summary>
    public required Node Slider { get; init; }

    public float Fill { get => Slider.LocalScale.Y; private set => Slider.LocalScale = new(1, value, 1); }

    public void Init(DailyRewardConfig config)
    {
        var count = DailyRewardManager.Instance.DailyRewardClaimed;
        step = config.adsRequire;
        // Settled before subscribing, so that a step claimed earlier appears with a full bar and
        // does not fill again.
        claimed = step < count.Value;
        // Steps count from 0: of five, step 4 is the last and hides its bar.
        hasNext = step + 1 < DailyRewardGlobalConfig.Instance.dailyRewards.Count;
        Slider.Parent!.IsActive = hasNext;
        Fill = claimed && hasNext ? 1 : 0;
        count.Subscribe(CheckCanClaim).RegisterTo(Life);
    }

    public void CheckCanClaim(int count)
    {
        // Compares with the state before this count, so it must come before the next line. For
        // step 2, a change from 2 to 3 starts the fill, and 4 does not.
        if (!claimed && step < count && hasNext) Tween.Run(0f, 1f, FillSeconds, fill => Fill = fill, owner: this);
        claimed = step < count;
        ClaimedObj.IsActive = claimed;
        ReadyObj.IsActive = step == count;
    }

    /// <param name="pitch">From this marker's middle to the next one's.</param>
    public static RewarkMarker Build(Place parent, int number, float pitch)
    {
        var node = Kit.Area(parent, Size, Size);
        var track = Kit.Body(node, BarWidth + 12, pitch, Look.DarkWell).At(0, -pitch / 2);
        var fill = Kit.Area(track, BarWidth, pitch);
        // Pivoted at its top edge, so that scaling its height stretches it downwards.
        fill.Rect.Pivot = new(0.5f, 1);
        fill.Top(0).Add(new ColorRect { Color = Look.Go.Top, BlocksPointer = false });
        Disc(Look.Off);
        var marker = node.Add(new RewarkMarker { ReadyObj = Disc(Look.Reward), ClaimedObj = Disc(Look.Go), Slider = fill });
        Kit.Text(node, $"{number}", Look.Number).Fill(new Edges(0, 0, 0, 8));
        return marker;

        Node Disc(ShapeStyle style) => Kit.Body(node, Size, Size, (style with { Form = Form.Capsule }).ForHeight(Size)).Node;
    }
}
