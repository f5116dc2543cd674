namespace Tavolix.PlayerState;

/// <summary>The offers and what follows what.</summary>
public sealed class OfferGlobalConfig : ConfigAsset<OfferGlobalConfig>
{
    /// <summary>The chain starts with the first.</summary>
    public OfferScriptableObject[] Offers = [];
}
