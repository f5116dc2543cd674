namespace Tavolix.Events;

/// <summary>The remote record that says when Halloween runs, and which edition.</summary>
public sealed class HalloweenConfig
{
    public string EventName = HalloweenManager.EventName;
    public string HalloweenRemoteStartDate = "09/15/2025 00:00:00";
    public string HalloweenRemoteEndDate = "10/21/2025 00:00:00";

    public bool IsBetweenEvent(DateTime now) => EventPeriod.Parse(HalloweenRemoteStartDate, HalloweenRemoteEndDate).Contains(now);
}
