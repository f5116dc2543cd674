namespace Tavolix.UiLevel;

/// <summary>The price of a revive, skip, unlock or booster, and how it is reported.</summary>
/// <param name="OffersAdvert">Whether the player can watch an advert instead of paying.</param>
/// <param name="CountAdvert">Counts an advert towards the limit of the level.</param>
public sealed record RescueTerms(float Price, bool OffersAdvert, string Placement, string SpendType, Action? CountAdvert = null)
{
    public bool OffersCoins { get; init; } = true;

    static DefaultGlobalConfig Tuning => DefaultGlobalConfig.Instance;
    static GamePlayManager Level => GamePlayManager.Instance;

    public static RescueTerms SkipShipper(string placement, string spendType) =>
        new(Tuning.ShipperReviveConfig.shipperReviveCoin, Level.CheckSkipShipperWithAds(), placement, spendType, Level.AddSkipShipperTime);

    public static RescueTerms SkipCustomer(string placement, string spendType) =>
        new(Tuning.CustomerReviveConfig.shipperReviveCoin, Level.CheckSkipCustomerWithAds(), placement, spendType, Level.AddSkipCustomerTime);

    public static RescueTerms UnlockGrill(AdditionalGrillData grill, bool offersAdvert, Action? countAdvert = null) =>
        new(grill.coinValue, offersAdvert, "Unlock_Grill", "Unlock_Grill", countAdvert) { OffersCoins = grill.coinValue > 0 };
}
