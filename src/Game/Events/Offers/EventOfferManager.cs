namespace Tavolix.Events;

/// <summary>The offer that comes with an event and has a window of its own.</summary>
public sealed class EventOfferManager() : RemoteOffer<EventOfferManager, EventOfferRemoteConfig>(Keys.key_event_offer)
{
    EventPeriod? shown;

    /// <summary>The window has opened by itself for this offer in this run, or is about to.</summary>
    public bool IsDelayShowOffer => shown == Window;

    public EventOfferConfig? CurrentEventOfferConfig => GetEventOfferConfig(Record?.EventName);

    public static EventOfferConfig? GetEventOfferConfig(string? eventName) =>
        Array.Find(EventOfferGlobalConfig.Instance.EventOfferConfigArray, row => row.EventName == eventName);

    /// <summary>Shows each offer once, a moment after a homecoming. If something else is first, the next homecoming tries again.</summary>
    public async Task DelayShowOffer()
    {
        if (IsDelayShowOffer || !IsOnSale(Record?.EventName)) return;
        if (GameManager.Instance.Level < EventOfferGlobalConfig.Instance.OpensByItselfFromLevel) return;
        shown = Window;
        if (!await UnaskedWindow.WaitForTurn(Life)) shown = null;
        else if (IsOnSale(Record?.EventName)) await ShowCurrentOfferAsync();
    }

    public Task ShowCurrentOfferAsync() =>
        IsInitialize ? GameWindows.Modals.PushAsync(CurrentEventOfferConfig!.EventModal) : Task.CompletedTask;

    protected override bool Knows(string? eventName) => GetEventOfferConfig(eventName) is not null;
}

/// <summary>The offer that comes with an event as a row of the shop.</summary>
public sealed class EventOfferShopManager() : RemoteOffer<EventOfferShopManager, EventOfferShopRemoteConfig>(Keys.key_event_offer_shop)
{
    public bool CanBuyMultiple => Record is { CanBuyMultiple: true };
    public EventOfferShopConfig? CurrentEventOfferShopConfig => GetEventOfferShopConfig(Record?.EventName);
    /// <summary>Unlike the other windows, this one includes its end.</summary>
    public bool IsInOfferTime => Record is not null && Window.Start <= DateTimeManager.UtcNow && DateTimeManager.UtcNow <= Window.End;

    protected override bool IsSoldOut => IsBuySuccess && !CanBuyMultiple;

    public static EventOfferShopConfig? GetEventOfferShopConfig(string? eventName) =>
        Array.Find(EventOfferGlobalConfig.Instance.EventOfferShopConfigArray, row => row.EventName == eventName);

    protected override bool Knows(string? eventName) => GetEventOfferShopConfig(eventName) is not null;
}
