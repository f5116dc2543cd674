using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>Passes purchases from the screens, which know a product by its id, to the store that sells it.</summary>
public sealed class InGameIAPController : Singleton<InGameIAPController>
{
    sealed class Links
    {
        public IPurchaseService Store = new PracticeStore();
        public Action<string, Action>? Purchase;
    }

    static readonly PerWorld<Links> links = new(() => new());

    /// <summary>Asks the store for a product. The action runs once it is paid. Nobody listens where nothing can be bought.</summary>
    public static ref Action<string, Action>? EventPurchaseIAPProduct => ref links.Value.Purchase;

    public static IPurchaseService Store { get => links.Value.Store; set => links.Value.Store = value; }

    public List<IAPPackage> IAPPackages { get; private set; } = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        EventPurchaseIAPProduct += PurchaseIAPProduct;
        Load();
    }

    protected override void OnDestroyed() => EventPurchaseIAPProduct -= PurchaseIAPProduct;

    public void Load()
    {
        IAPPackages = [];
        foreach (var package in ShopGlobalConfig.Instance.shopPackages.Where(static package => package.priceType == PriceType.IAP))
            InitIAPPackage(package.packageId, package.price.ToString(CultureInfo.InvariantCulture));
    }

    public void InitIAPPackage(string productId, string price) => IAPPackages.Add(new(productId, price));

    public IAPPackage? GetIAPPackage(string productId) => IAPPackages.Find(package => package.ProductID == productId);

    public void PurchaseIAPProduct(string packageID, Action callback) => PurchaseIAPProduct(packageID, callback, null);

    /// <summary>For sellers who must also hear of a purchase that fails or is cancelled.</summary>
    public void PurchaseIAPProduct(string packageID, Action callback, Action? onBuyFail)
    {
        OnBuyIAP(packageID, callback, onBuyFail);
        InGameAnalyticController.EventTrackIAPClick?.Invoke(packageID, "shop");
    }

    /// <summary>What every purchase brings comes first, then <paramref name="onBuySuccess"/>.</summary>
    public void OnBuyIAP(string productId, Action onBuySuccess, Action? onBuyFail)
    {
        var product = new IAPProduct(productId, onBuySuccess, onBuyFail);
        Store.Buy(productId, product.Complete, product.Fail);
    }
}

/// <summary>A purchase on which the store has yet to report.</summary>
public sealed record IAPProduct(string ProductId, Action OnSuccess, Action? OnFail)
{
    public void Complete(StorePrice paid)
    {
        PurchaserCallbacks.OnBuyIAPSuccess(ProductId, paid);
        OnSuccess();
        UserDataManager.Instance.UploadUserDataToServer(false, false).Forget();
    }

    public void Fail() => OnFail?.Invoke();
}
