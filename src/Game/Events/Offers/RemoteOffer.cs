using System.Text.Json;

namespace Tavolix.Events;

/// <summary>What the two event offers share: a remote record read each day, and a flag on the device for the purchase.</summary>
public abstract class RemoteOffer<TSelf, TRecord>(string remoteKey) : LiveFeature<TSelf>
    where TSelf : Component, new() where TRecord : EventOfferRemoteConfig
{
    const string OwnKeys = "event_offer";

    public TRecord? Record { get; private set; }
    public EventPeriod Window { get; private set; }
    /// <summary>The record names a known event, and today falls into its window.</summary>
    public bool IsInitialize { get; private set; }
    public bool IsBuySuccess { get; private set; }

    /// <summary>Never below zero.</summary>
    public TimeSpan TimeToExpireOfferPack => Window.Left;
    protected virtual bool IsSoldOut => IsBuySuccess;

    // A remote name must not reach the save or any other preference, so all flags stay under one prefix.
    string BoughtKey => (Record!.EventBuySuccessKey is { Length: > 0 } named ? named : Record.EventName) switch
    {
        { } key when key.StartsWith(OwnKeys, StringComparison.Ordinal) => key,
        var foreign => $"{OwnKeys}_{foreign}",
    };

    protected abstract bool Knows(string? eventName);

    public async Task Initialize()
    {
        await LoadRemoteConfigAsync();
        IsInitialize = Record is not null && Knows(Record.EventName) && Record.IsBetweenEvent(DateTimeManager.UtcNow);
        if (Record is not null)
        {
            Window = Record.Window();
            IsBuySuccess = Node.World.Preferences.GetInt(BoughtKey) == 1;
        }
        OnInitializeComplete?.Invoke();
    }

    public Task LoadRemoteConfigAsync()
    {
        string json = OrvexFirebaseManager.GetConfigString(remoteKey).Trim();
        Record = null;
        try { Record = json == "" ? null : FieldJson.Read<TRecord>(json); }
        catch (JsonException failure) { Log.Warning($"Failed to parse Remote Config JSON: {failure.Message}"); }
        return Task.CompletedTask;
    }

    /// <summary>Whether that event's packs can be bought right now.</summary>
    public bool IsOnSale(string? eventName) => IsInitialize && Record!.EventName == eventName && !IsSoldOut && TimeToExpireOfferPack > TimeSpan.Zero;

    public void OnBuySuccess(string eventName)
    {
        if (Record is null || Record.EventName != eventName) return;
        IsBuySuccess = true;
        // Stored together with the goods: a flag that reached the disk before them would hide an offer that was paid for and never granted.
        EventManager.AddEventNextFrame(() => Node.World.Preferences.SetInt(BoughtKey, 1));
    }
}
