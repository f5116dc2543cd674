/*
 * A shop row for one fixed offer, visible only while that offer is the player's current one.
 * OnInitializeComplete compares it with the offer manager and fills in the texts, and UpdateUI
 * hides it each frame once the offer is bought or out of time. A purchase hides the row, grants
 * the package and then shows the reward.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Sells an offer in the shop, as long as it is the player's.</summary>
public sealed class ShopOfferPack : Component
{
    public required OfferScriptableObject Offer { get; init; }
    public required Label TextName { get; init; }
    public required Label TextTimeOffer { get; init; }
    public required Label TextPrice { get; init; }
    public required IReadOnlyList<UIItemInfo> UIItemInfoArray { get; init; }
    public required Button ButtonPurchase { get; init; }

    /// <summary>
    /// Stays null until the row has been shown once, so OnPurchase checks it.
    /// </summary>
    public ShopPackageDataConfig? ShopPackageDataConfig { get; private set; }

    static OfferManager Offers => OfferManager.Instance;

    protected override void OnCreated()
    {
        ButtonPurchase.SetOnClickDestination(OnPurchase).RegisterTo(Life);
        OfferManager.FollowStart(OnInitializeComplete, Life);
    }

    protected override void OnFrame() => UpdateUI();

    /// <summary>Shows the row if this is the player's present offer.</summary>
    public void OnInitializeComplete()
    {
        // Offers are compared by name, not by reference. The package must exist as well, which is
        // why the lookup below can rule out null.
        Node.IsActive = Offers.IsInitialize && Offers.CurrentOffer?.OfferName == Offer.OfferName
            && ShopGlobalConfig.Instance.TryGetShopPackageDataConfig(Offer.PackageName, out _);
        if (!Node.IsActive) return;
        ShopPackageDataConfig = ShopGlobalConfig.Instance.GetShopPackageDataConfig(Offer.PackageName)!;
        GameManager.Instance.GetLocalizeTxt(TextName, ShopPackageDataConfig.packageNameToUI);
        TextPrice.Text = ShopPackageDataConfig.StorePrice();
        ShopPackageDataConfig.ShowItems(UIItemInfoArray);
        TextTimeOffer.CountDownOffer();
        UpdateUI();
    }

    public void UpdateUI()
    {
        // Only ever hides. Bringing the row back takes another OnInitializeComplete, since a
        // hidden object gets no frames.
        if (Offers.IsLastOfferSuccess || Offers.TimeToExpireOfferPack <= TimeSpan.Zero) Node.IsActive = false;
    }

    public void OnPurchase()
    {
        if (ShopPackageDataConfig is { } package) package.Buy(OnPurchaseSuccess);
    }

    void OnPurchaseSuccess()
    {
        // Hidden first, so the row cannot be pressed again while the reward is shown.
        Node.IsActive = false;
        Offer.Grant(ShopPackageDataConfig!);
        RewardManager.Instance.ShowReward().Forget();
    }
}
