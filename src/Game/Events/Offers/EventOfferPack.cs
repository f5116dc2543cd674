/*
 * Sells event packs, either in an offer's own window or as a row of the shop. The first run fills
 * in the name, price and items from the shop's package data, and a click starts the purchase. Its
 * success callback records the sale, grants the goods, runs the optional step and then shows the
 * reward. EventOfferShopPack reuses this flow, but reports to EventOfferShopManager and controls
 * its own visibility.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Sells one pack of an event's offer.</summary>
public class EventOfferPack : Component
{
    Func<Task>? onPurchaseSuccessAction;

    public required string EventName { get; init; }
    public required EventOfferScriptableObject Offer { get; init; }
    public required Label TextName { get; init; }
    public required IReadOnlyList<UIItemInfo> UIItemInfoArray { get; init; }
    /// <summary>Its label is the price.</summary>
    public required Button ButtonPurchase { get; init; }

    public ShopPackageDataConfig? ShopPackageDataConfig => ShopGlobalConfig.Instance.GetShopPackageDataConfig(Offer.PackageName);

    /// <param name="step">Runs after a purchase, before the goods are shown.</param>
    public EventOfferPack WithPurchaseSuccess(Func<Task> step)
    {
        // Holds a single step: a second call replaces the first one.
        onPurchaseSuccessAction = step;
        return this;
    }

    public void OnPurchase()
    {
        // Without package data a click does nothing. The package is captured here, so the goods
        // granted are those of the package that was bought.
        if (ShopPackageDataConfig is { } package) package.Buy(() => OnPurchaseSuccessAsync(package).Forget());
    }

    protected override void OnFirstRun()
    {
        ButtonPurchase.SetOnClickDestination(OnPurchase).RegisterTo(Life);
        // The click is wired before this exit, but name, price and items stay as they were built
        // when the package is unknown.
        if (ShopPackageDataConfig is not { } package) return;
        // Subscribing delivers the current language at once, which writes the name the first time,
        // and every later change of language writes it again.
        SettingDataSave.Instance.GetLanguage().ReactiveProperty
            .Subscribe(_ => GameManager.Instance.GetLocalizeTxt(TextName, package.packageNameToUI)).RegisterTo(Life);
        ButtonPurchase.Label().Text = package.StorePrice();
        package.ShowItems(UIItemInfoArray);
    }

    /// <summary>
    /// Overridden where another manager keeps the record of the sale, so that the purchase counts
    /// against the right offer.
    /// </summary>
    protected virtual void RecordPurchase() => EventOfferManager.Instance.OnBuySuccess(EventName);

    async Task OnPurchaseSuccessAsync(ShopPackageDataConfig package)
    {
        // The goods that were paid for are granted first, so that no later failure can lose them.
        RecordPurchase();
        RewardManager.Instance.AddReward(package.GameResources, Offer.OfferName, "Purchase");
        // The step is awaited, so the reward is shown only when it has finished. If it throws, the
        // goods have already been added but ShowReward is not reached.
        if (onPurchaseSuccessAction is not null) await onPurchaseSuccessAction();
        await RewardManager.Instance.ShowReward();
    }
}

/// <summary>Sells an event's pack as a row of the shop, while that offer runs.</summary>
public sealed class EventOfferShopPack : EventOfferPack
{
    public required Label TextTimeOffer { get; init; }

    static EventOfferShopManager Shop => EventOfferShopManager.Instance;

    /// <summary>One for each event; at most one of them shows.</summary>
    public static void Build(Place shelves)
    {
        // Each card carries its own event's name and tests that name against the running offer, so
        // cards need not be rebuilt when the offer changes.
        foreach (var row in EventOfferGlobalConfig.Instance.EventOfferShopConfigArray)
        {
            var (card, name, items, buy) = ShopPacks.Bundle(shelves, Look.Colored(0xFFFF8FB8, 0xFFCF3A7A), row.Offer.Picture!);
            Festival.Twinkle(card, 200, 200, rate: 3).At(-310, -10);
            card.Node.Add(new EventOfferShopPack
            {
                EventName = row.EventName,
                Offer = row.Offer,
                TextName = name,
                UIItemInfoArray = items,
                ButtonPurchase = buy,
                TextTimeOffer = Kit.Timer(card, width: 290).TopRight(30, 18).Label(),
            });
        }
    }

    /// <summary>
    /// The order of the tests matters: CurrentEventOfferShopConfig can be null, and it is read only
    /// after the sale tests have passed.
    /// </summary>
    public void UpdateUI() => Node.IsActive = Shop.IsInOfferTime && Shop.IsOnSale(EventName) && ShopPackageDataConfig is not null
        && GameFeatureManager.Instance.IsFeatureUnlocked(Shop.CurrentEventOfferShopConfig!.Feature);

    protected override void OnFirstRun()
    {
        // The base goes first and sets up the purchase and the texts; the countdown and the start
        // hook belong to the shop row alone.
        base.OnFirstRun();
        TextTimeOffer.CountDown(static () => Shop.TimeToExpireOfferPack, Countdown.WithLeft);
        EventOfferShopManager.FollowStart(UpdateUI, Life);
    }

    protected override void OnFrame() => Node.IsActive = Shop.IsOnSale(EventName);
    protected override void RecordPurchase() => Shop.OnBuySuccess(EventName);
}
