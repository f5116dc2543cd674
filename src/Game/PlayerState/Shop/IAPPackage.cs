namespace Tavolix.PlayerState;

/// <summary>Something the store sells, with its price.</summary>
public sealed class IAPPackage(string productId, string price)
{
    public string ProductID => productId;
    /// <summary>Used when the store does not tell its own price.</summary>
    public string Price { get; } = $"${price}";
    public string LocalizedPriceString { get; private set; } = "";
    public decimal LocalizedPrice { get; private set; }
    public string CurrencyCode { get; private set; } = "";

    public string GetPrice()
    {
        try
        {
            (LocalizedPriceString, LocalizedPrice, CurrencyCode) = InGameIAPController.Store.GetPrice(productId);
            return LocalizedPriceString;
        }
        catch (Exception failure)
        {
            Log.Error($"GetPrice Error: {failure.Message}");
            return Price;
        }
    }
}
