namespace Tavolix.Events;

/// <summary>The events that can have an offer. The remote records choose among them by name.</summary>
public sealed class EventOfferGlobalConfig : ConfigAsset<EventOfferGlobalConfig>
{
    /// <summary>Below this level only the button opens the offer: a newcomer has just been shown the personal one.</summary>
    public int OpensByItselfFromLevel;
    public EventOfferConfig[] EventOfferConfigArray = [];
    public EventOfferShopConfig[] EventOfferShopConfigArray = [];
}

/// <summary>An event whose packs are sold in a window of its own.</summary>
public sealed class EventOfferConfig
{
    public string EventName = "";
    public string EventModal = "";
    /// <summary>The picture of its home button: a skin of the puppet "menu-icon".</summary>
    public string Skin = "offer";
    public EventOfferScriptableObject[] Offers = [];
}

/// <summary>An event whose pack is a row of the shop.</summary>
public sealed class EventOfferShopConfig
{
    public string EventName = "";
    /// <summary>The row waits until the player has reached this feature, whose currency the pack holds.</summary>
    public FeatureName Feature;
    public EventOfferScriptableObject Offer = new();
}

/// <summary>One pack on offer.</summary>
public sealed class EventOfferScriptableObject
{
    /// <summary>The placement that analytics hear of.</summary>
    public string OfferName = "";
    public PackageName PackageName;
    public Picture? Picture;
}

/// <summary>The remote record that says which event's offer runs, and when.</summary>
public class EventOfferRemoteConfig
{
    public string? EventName;
    /// <summary>Names the preference that remembers the purchase.</summary>
    public string? EventBuySuccessKey;
    public string RemoteStartDate = "09/15/2025 00:00:00";
    public string RemoteEndDate = "09/21/2025 00:00:00";

    public EventPeriod Window() => EventPeriod.Parse(RemoteStartDate, RemoteEndDate);
    public bool IsBetweenEvent(DateTime now) => Window().Contains(now);
    public string ToJson() => FieldJson.Write(this);
}

public sealed class EventOfferShopRemoteConfig : EventOfferRemoteConfig
{
    public bool CanBuyMultiple;
}
