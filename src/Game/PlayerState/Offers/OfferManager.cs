namespace Tavolix.PlayerState;

/// <summary>
/// Makes the player one offer at a time. It runs for its hours; when the game or a new day next begins, the first fitting
/// successor takes its place, or none until one fits.
/// </summary>
public sealed class OfferManager : LiveFeature<OfferManager>
{
    /// <summary>The last offer that has opened by itself, or is about to.</summary>
    OfferScriptableObject? shown;

    static GamePersistentDataSave Save => GamePersistentDataSave.Instance;

    public OfferScriptableObject[] AllOfferArray => OfferGlobalConfig.Instance.Offers;
    public OfferScriptableObject? CurrentOffer { get; private set; }
    public bool IsLastOfferSuccess => Save.IsLastOfferSuccess;
    public string StartOfferShowTime => Save.StartOfferShowTime;
    public bool IsInitialize { get; private set; }

    public DateTime StartOfferDateTime => DataTimeHelper.StringToDateTime(StartOfferShowTime);
    public DateTime EndOfferDateTime => StartOfferDateTime.AddHours(CurrentOffer?.DurationInHours ?? 0);
    /// <summary>Negative once it is over.</summary>
    public TimeSpan TimeToExpireOfferPack => EndOfferDateTime - DateTimeManager.UtcNow;
    public bool IsInOfferTime => StartOfferDateTime <= DateTimeManager.UtcNow && DateTimeManager.UtcNow <= EndOfferDateTime;

    public void Initialize()
    {
        CurrentOffer = GetCurrentOffer(Save.CurrentOffer);
        if (StartOfferDateTime > DateTimeManager.UtcNow) StartNow();   // the clock was ahead when it began
        if (CurrentOffer is null && AllOfferArray is [var first, ..]) Start(first);
        else if (CurrentOffer is not null && !IsInOfferTime) TryInitNextOffer();
        IsInitialize = CurrentOffer is not null;
        OnInitializeComplete?.Invoke();
        DelayAndShowCurrentOffer().Forget();
    }

    public OfferScriptableObject? GetCurrentOffer(string offerName) => Array.Find(AllOfferArray, offer => offer.OfferName == offerName);

    /// <summary>Without a successor the save keeps the offer that is over, for the next start or day to ask again.</summary>
    public void TryInitNextOffer()
    {
        var next = CurrentOffer?.OfferNext.FirstOrDefault(next => next.IsValid())?.OfferScriptableObject;
        if (next is null) CurrentOffer = null;
        else Start(next);
    }

    /// <summary>Opens the offer's window by itself, once a run for each offer. The Home page may come only when the offer is over.</summary>
    public async Task DelayAndShowCurrentOffer()
    {
        if (shown == CurrentOffer) return;
        shown = CurrentOffer;
        if (await UnaskedWindow.WaitForTurn(Life) && IsInOfferTime) await ShowCurrentOfferAsync();
    }

    public Task ShowCurrentOfferAsync() =>
        IsInitialize && !IsLastOfferSuccess && CurrentOffer is { OfferModal.Length: > 0 } offer ? Show(offer) : Task.CompletedTask;

    public void OfferSuccess(OfferScriptableObject offer)
    {
        if (!IsInitialize || offer.OfferName != CurrentOffer?.OfferName) return;
        Save.IsLastOfferSuccess = true;
        Save.SaveData();
    }

    public void ShowOfferDebug(OfferScriptableObject offer) => Show(offer).Forget();

    static Task Show(OfferScriptableObject offer) =>
        GameWindows.Modals is { } modals ? modals.PushAsync(offer.OfferModal) : Task.CompletedTask;

    void Start(OfferScriptableObject offer)
    {
        CurrentOffer = offer;
        Save.CurrentOffer = offer.OfferName;
        Save.IsLastOfferSuccess = false;
        StartNow();
    }

    static void StartNow()
    {
        Save.StartOfferShowTime = DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow);
        Save.SaveData();
    }
}
