namespace Tavolix.Events;

/// <summary>The remote window in which races can be run.</summary>
public sealed class VurIdaConfig
{
    public string VurIdaRemoteStartDate = "09/15/2025 00:00:00", VurIdaRemoteEndDate = "09/21/2025 00:00:00";

    public bool IsBetweenEvent(DateTime now) => EventPeriod.Parse(VurIdaRemoteStartDate, VurIdaRemoteEndDate).Contains(now);
}
