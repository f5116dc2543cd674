/*
 * Checks what the shop shows as a price, what it grants after a purchase and which products end
 * the ads. Configure fills the package list, puts a Store in place of the real one and touches the
 * controller, after which a test reads the packages or raises the purchase event. The last test
 * skips the store and calls the success callback directly.
 */
namespace Tavolix.PlayerState;

public class ShopTests
{
    /// <summary>
    /// Answers inside Buy itself, so a test can check the outcome straight after raising the event.
    /// A paid purchase also asks for the price, so only coin1 can succeed.
    /// </summary>
    internal sealed class Store(bool isPaid) : IPurchaseService
    {
        public void Buy(string productId, Action<StorePrice> onSuccess, Action onFail)
        {
            if (isPaid) onSuccess(GetPrice(productId));
            else onFail();
        }

        public StorePrice GetPrice(string productId) =>
            productId == "coin1" ? new("0,99 €", 0.99m, "EUR") : throw new InvalidOperationException("No such product");
    }

    static void Configure(bool isPaid)
    {
        // To be called once the test's world is open. The store is set before Instance is first
        // touched here, so the controller finds it in place when it needs prices.
        ShopGlobalConfig.Instance.shopPackages =
        [
            new() { packageId = "coin1", price = 0.99f },
            new() { packageId = "coin2", price = 1.99f },
            new() { packageId = "freecoins", priceType = PriceType.Ads },
        ];
        InGameIAPController.Store = new Store(isPaid);
        _ = InGameIAPController.Instance;
    }

    [Fact]
    public void The_store_s_price_counts_and_ours_where_it_has_none()
    {
        using var world = new EmptyWorld();
        world.ExpectError("No such product");
        Configure(isPaid: true);
        // coin2 makes the store throw, so the configured 1.99 is shown in dollars and one error is
        // logged. The package paid by ads is not among the IAPPackages, hence two prices from
        // three rows.
        Assert.Equal(["0,99 €", "$1.99"], InGameIAPController.Instance.IAPPackages.Select(package => package.GetPrice()));
        Assert.Equal("GetPrice Error: No such product", Assert.Single(world.Logged));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_what_is_paid_is_granted(bool isPaid, int expected)
    {
        using var world = new EmptyWorld();
        Configure(isPaid);
        int granted = 0;
        // The purchase goes through the event, as it would from a button, so the grant callback
        // and the saved IAPCount are both checked: 1 and 1 when paid, 0 and 0 when not.
        InGameIAPController.EventPurchaseIAPProduct?.Invoke("coin1", () => granted++);
        Assert.Equal((expected, expected), (granted, UserProfileDataSave.Instance.IAPCount));
    }

    [Theory]
    [InlineData("removeads", 1)]
    [InlineData("removeadssale", 1)]
    [InlineData("coin1", 0)]
    public void Two_products_end_the_ads(string product, float expected)
    {
        using var world = new EmptyWorld();
        PurchaserCallbacks.OnBuyIAPSuccess(product, new("", 1, "EUR"));
        Assert.Equal(expected, ResourceDataSave.Instance.GetReactiveValue(SpecialResourceType.NoAds));
    }
}
