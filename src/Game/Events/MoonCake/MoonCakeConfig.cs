namespace Tavolix.Events;

/// <summary>The remote record that says when the moon cake festival runs.</summary>
public sealed class MoonCakeConfig
{
    public string MoonCakeRemoteStartDate = "09/15/2025 00:00:00";
    public string MoonCakeRemoteEndDate = "09/21/2025 00:00:00";

    public EventPeriod ToPeriod() => EventPeriod.Parse(MoonCakeRemoteStartDate, MoonCakeRemoteEndDate);
}
