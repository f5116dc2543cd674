namespace Tavolix.Events;

/// <summary>The week's event is there, and the player has not joined it.</summary>
public sealed class HalloweenNotification : PolledNotification
{
    public override bool IsShow => HalloweenManager.Instance is { IsInitialize: true, IsStartEvent: false };
}
