namespace Tavolix.Events;

/// <summary>The list of milestones, the highest on top, and the time left to reach them.</summary>
public sealed class HalloweenMain : MainContentBase<HalloweenElement, HalloweenRewardConfig>
{
    /// <summary>The milestones up to this one are in sight from the ladder's foot.</summary>
    const int LastInSight = 2;

    public required ScrollView ScrollRect { get; init; }
    public required Label TextTimeEvent { get; init; }

    public void Init()
    {
        InitData(Enumerable.Reverse(HalloweenGlobalConfig.Instance.GetHalloweenRewardConfigs()));
        TextTimeEvent.Text = HalloweenManager.Instance.FormatTimeRemaining();
    }

    /// <summary>Glides from the foot to the milestone being filled. The list cannot be dragged meanwhile.</summary>
    public async Task ScrollToContent()
    {
        int done = HalloweenProgress.Saved.Milestone;
        ScrollRect.VerticalPosition = 0;
        if (done <= LastInSight) return;
        ScrollRect.IsEnabled = false;
        await Wait.Frame(Life);
        float seconds = done switch { < 10 => 0.5f, < 20 => 0.75f, _ => 1 };
        await ScrollRect.GlideTo(slotActive[Math.Max(slotActive.Count - 1 - done, 0)].Node, seconds, Ease.OutBack);
        ScrollRect.IsEnabled = true;
    }
}
