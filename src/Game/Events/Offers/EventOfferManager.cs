namespace Tavolix.Events;

/// <summary>Offers that come with an event. None is on yet.</summary>
public sealed class EventOfferManager : Singleton<EventOfferManager>
{
    public Task Initialize() => Task.CompletedTask;

    /// <summary>Shows the present offer a moment after the home screen has opened.</summary>
    public Task DelayShowOffer() => Task.CompletedTask;
}

/// <summary>The same within the shop.</summary>
public sealed class EventOfferShopManager : Singleton<EventOfferShopManager>
{
    public Task Initialize() => Task.CompletedTask;
}
