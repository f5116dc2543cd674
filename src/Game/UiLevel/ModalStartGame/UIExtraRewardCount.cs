/*
 * Shows a chip with the time left of the extra reward, read from PlayerResourceManager on each
 * frame, and hides the chip once nothing is left.
 */
namespace Tavolix.UiLevel;

/// <summary>Counts down the time for which events give double points. Hidden when they do not.</summary>
public sealed class UIExtraRewardCount : Component
{
    /// <summary>
    /// The whole seconds last written. Null at first, so that even a remainder below one second,
    /// which truncates to 0, gets its text.
    /// </summary>
    int? shown;

    public required Node Content { get; init; }
    public required Label TextTimeRemaining { get; init; }

    protected override void OnFrame()
    {
        var left = PlayerResourceManager.Instance.InfinityExtraRewardExpire;
        Content.IsActive = left > TimeSpan.Zero;
        // Going from 59.9 to 59.2 seconds keeps 59, so the text is built about once a second and
        // not on each frame.
        if (!Content.IsActive || shown == (int)left.TotalSeconds) return;
        shown = (int)left.TotalSeconds;
        TextTimeRemaining.Text = DataTimeHelper.TimeSpanToStringUI(left);
    }

    public static UIExtraRewardCount Build(Place parent)
    {
        var timer = Kit.Chip(Kit.Area(parent, 260, 76), "special-infinite-extra-reward").Hidden();
        var count = new UIExtraRewardCount { Content = timer.Node, TextTimeRemaining = timer.Label() };
        // The counter sits on the chip's parent, not on the chip it hides, so that it keeps
        // running and can show the chip again.
        timer.Node.Parent!.Add(count);
        return count;
    }
}
