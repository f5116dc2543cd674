using System.Globalization;
using R3;

namespace Tavolix.UiMenus;

/// <summary>Sells one package of the shop. Some are sold once and are gone then.</summary>
public sealed class UIShopPack : Component
{
    const double AdsWaitMinutes = ResourceDataSave.PackageWaitMinutes;
    const int SpecialOffer = 1106, BestValue = 1107, Popular = 1108;

    Action? callBackFromParent;
    bool showReward, reInit;
    ReactiveValue<float>? noAds;
    int shownSeconds;

    public required PackageName PackageName { get; init; }
    /// <summary>Sits in an offer that pops up.</summary>
    public bool IsPopup { get; init; }
    /// <summary>Stays, marked as bought, when its one purchase was made before.</summary>
    public bool NotCloseOnInvalid { get; set; }
    /// <summary>Smaller packs that belong to this one and are filled with it.</summary>
    public List<UIShopPack> SubPack { get; } = [];
    public Label? PackageNameTxt { get; init; }
    /// <summary>One for each thing that a package may hold.</summary>
    public required IReadOnlyList<UIItemInfo> UIItemInfos { get; init; }
    public required Button PurchaseBtn { get; init; }
    public required Label TxtPackPrice { get; init; }
    /// <summary>Marks what an advert pays for.</summary>
    public required Node AdsPurchaseObject { get; init; }
    /// <summary>Shown until the next advert counts.</summary>
    public required Node AdsWaitingObject { get; init; }
    public required Label TxtAdsWaitingCondition { get; init; }
    /// <summary>Takes the button's place in an offer that was just taken.</summary>
    public Node? PurchasedObject { get; init; }
    /// <summary>"Popular", "Best value" or "Special offer".</summary>
    public required Shape Tag { get; init; }

    /// <summary>Holds the items after the first, where they stand in a grid.</summary>
    public Grid? GridLayoutGroup { get; set; }
    /// <summary>Images of the card, and the pictures that <see cref="InitDefault"/> gives them.</summary>
    public List<(Image Image, Picture Picture)> DefaultLooks { get; } = [];

    public ShopPackageDataConfig ShopPackageDataConfig { get; private set; } = new();

    static ResourceDataSave Held => ResourceDataSave.Instance;

    /// <param name="callBackFromParent">Runs after each purchase.</param>
    /// <param name="showReward">Whether the player is shown what the package held.</param>
    /// <param name="reInit">Whether a one-time pack hides itself once bought.</param>
    public void Init(Action? callBackFromParent, bool showReward, bool reInit)
    {
        Node.IsActive = CheckPackAvaiable() || NotCloseOnInvalid;
        if (!Node.IsActive) return;
        this.callBackFromParent = callBackFromParent;
        this.showReward = showReward;
        this.reInit = reInit;
        InitUI();
        foreach (var pack in SubPack) pack.Init(callBackFromParent, showReward, reInit);
    }

    public bool CheckPackAvaiable() => PackageName switch
    {
        PackageName.starterpack or PackageName.limitedpack or PackageName.schoolpack1 or PackageName.schoolpack2 or PackageName.schoolpack3 =>
            !Held.CheckPackPurchased(PackageName),
        // Bought again, it would take money for nothing.
        PackageName.removeads or PackageName.removeadssale => (noAds ??= Held.GetReactiveValue(SpecialResourceType.NoAds)) <= 0,
        _ => true,
    };

    void InitUI()
    {
        Node.IsActive = ShopGlobalConfig.Instance.TryGetShopPackageDataConfig(PackageName, out var package);
        if (package is null) return;
        ShopPackageDataConfig = package;
        SetPackPrice();
        SetTag(package.packageTag);
        ShowPurchased(!CheckPackAvaiable());
        SetPackageName();
        package.ShowItems(UIItemInfos);
        GridLayoutGroup?.Columns = UIItemInfos.Skip(1).Count(item => item.Node.IsActive) > 4 ? 4 : 5;
    }

    /// <summary>Shows the card's pictures and name alone, as a preview.</summary>
    public void InitDefault()
    {
        foreach (var (image, picture) in DefaultLooks) image.Picture = picture;
        ShopPackageDataConfig = ShopGlobalConfig.Instance.GetShopPackageDataConfig(PackageName) ?? new();
        SetPackageName();
    }

    void SetPackageName()
    {
        if (PackageNameTxt is not null) GameManager.Instance.GetLocalizeTxt(PackageNameTxt, ShopPackageDataConfig.packageNameToUI);
    }

    void SetTag(string tag)
    {
        int? text = tag switch { "best" => BestValue, "popular" => Popular, "sale" => SpecialOffer, _ => null };
        Tag.Node.IsActive = text is not null;
        if (text is { } id) GameManager.Instance.GetLocalizeTxt(Tag.Label(), id);
    }

    void ShowPurchased(bool isPurchased)
    {
        if (PurchasedObject is null) return;
        PurchasedObject.IsActive = isPurchased;
        PurchaseBtn.Node.IsActive = !isPurchased;
    }

    void SetPackPrice()
    {
        var package = ShopPackageDataConfig;
        AdsPurchaseObject.IsActive = package.priceType == PriceType.Ads;
        CheckPurchaseByAds();
        TxtPackPrice.Text = package.priceType switch
        {
            PriceType.IAP => package.StorePrice(),
            PriceType.Ads => GameManager.Instance.GetTextData("Free").textValue,
            _ => $"{package.price} <sprite=0>",
        };
    }

    /// <summary>Goes by the stored moment, which holds for all places that sell the pack, and runs on while the computer sleeps.</summary>
    void CheckPurchaseByAds()
    {
        float left = ShopPackageDataConfig.priceType == PriceType.Ads ? Held.GetPackageCondion(PackageName) : 0;
        AdsWaitingObject.IsActive = left > 0;
        PurchaseBtn.IsInteractable = left <= 0;
        if (left <= 0 || (int)left == shownSeconds) return;
        shownSeconds = (int)left;
        TxtAdsWaitingCondition.Text = $"{shownSeconds / 60:D2}:{shownSeconds % 60:D2}";
    }

    protected override void OnFirstRun() => PurchaseBtn.SetOnClickDestination(OnPurchase).RegisterTo(Life);

    protected override void OnFrame()
    {
        // The shop's page stays while packs are bought in other windows.
        if (reInit && !NotCloseOnInvalid && !CheckPackAvaiable()) Node.IsActive = false;
        if (ShopPackageDataConfig.priceType == PriceType.Ads) CheckPurchaseByAds();
    }

    public void OnPurchase()
    {
        switch (ShopPackageDataConfig.priceType)
        {
            case PriceType.IAP: OnIAPPurchase(); break;
            case PriceType.Ads: OnAdsPurchase(); break;
            case PriceType.Money: OnMoneyPurchase(); break;
        }
    }

    void OnIAPPurchase() => ShopPackageDataConfig.Buy(PurchaseSuccess);

    void OnAdsPurchase() => InGameAdsController.EventShowAdsReward?.Invoke($"GetResource_{PackageName}", OnAdsPurchaseSuccess, null, null);

    void OnMoneyPurchase()
    {
        var price = new GameResource(CurrencyType.Money, ShopPackageDataConfig.price);
        if (!PlayerResourceManager.Instance.IsEnoughResource(price)) return;
        PlayerResourceManager.Instance.ConsumeResource(price, "shop", $"{PackageName}");
        PurchaseSuccess();
    }

    void OnAdsPurchaseSuccess()
    {
        Held.SetPackageCondition(PackageName, Time.DeviceNow.AddMinutes(AdsWaitMinutes).ToString(CultureInfo.InvariantCulture));
        CheckPurchaseByAds();
        PurchaseSuccess();
    }

    void PurchaseSuccess() => OnPurchaseSuccess().Forget();

    async Task OnPurchaseSuccess()
    {
        var goods = ShopPackageDataConfig.GameResources;
        string placement = IsPopup ? "offer" : "shop";
        // What is not shown here must not wait for the next window that shows rewards.
        if (showReward) RewardManager.Instance.AddReward(goods, placement, "iap");
        else PlayerResourceManager.Instance.AddResourceValue(goods, placement, "iap");
        Held.AddPackPurchased(PackageName);
        if (reInit) Node.IsActive = CheckPackAvaiable();
        if (IsPopup) ShowPurchased(true);
        callBackFromParent?.Invoke();
        if (showReward) await RewardManager.Instance.ShowReward();
    }
}
