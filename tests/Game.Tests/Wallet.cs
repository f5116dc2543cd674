namespace Tavolix;

/// <summary>What the player of the current world has, to read and to set.</summary>
static class Wallet
{
    public static ReactiveValue<float> Coins => PlayerResourceManager.Instance.GetResourceValue(CurrencyType.Money);
}
