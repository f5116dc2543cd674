namespace Tavolix.PlayerState;

/// <summary>The store that takes the money.</summary>
public interface IPurchaseService
{
    /// <summary>Calls one of the two once the player has decided, the first with what was paid.</summary>
    void Buy(string productId, Action<StorePrice> onSuccess, Action onFail);

    /// <exception cref="Exception">The store does not know the product, or cannot be reached.</exception>
    StorePrice GetPrice(string productId);
}

/// <param name="Text">As the player's country writes it.</param>
/// <param name="CurrencyCode">"EUR"</param>
public sealed record StorePrice(string Text, decimal Price, string CurrencyCode);
