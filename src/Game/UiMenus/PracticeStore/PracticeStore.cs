namespace Tavolix.UiMenus;

/// <summary>Stands in where no real store is: the player buys or thinks better of it, and nobody takes money.</summary>
public sealed class PracticeStore : IPurchaseService
{
    public void Buy(string productId, Action<StorePrice> onSuccess, Action onFail) => Ask(productId, onSuccess, onFail).Forget();

    public StorePrice GetPrice(string productId)
    {
        decimal price = (decimal)Find(productId).price;
        return new($"${price}", price, "USD");
    }

    static ShopPackageDataConfig Find(string productId) =>
        ShopGlobalConfig.Instance.shopPackages.Find(package => package.packageId == productId)
            ?? throw new KeyNotFoundException($"There is no product {productId}");

    async Task Ask(string productId, Action<StorePrice> onSuccess, Action onFail)
    {
        var answer = new TaskCompletionSource<bool>();
        var price = GetPrice(productId);
        var modals = GameWindows.Modals;
        await modals.OpenAsync<ModalPracticeStore>(Find(productId), price, answer);
        bool isBought = await answer.Task;
        // The caller opens a window of its own next, which has to wait until this one has gone.
        await Wait.While(() => modals.IsInTransition);
        if (isBought) onSuccess(price);
        else onFail();
    }
}
