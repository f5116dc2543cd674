namespace Tavolix.PlayerState;

/// <summary>The personal offers, and which follows which.</summary>
public sealed class OfferGlobalConfig : ConfigAsset<OfferGlobalConfig>
{
    /// <summary>The chain starts with the first.</summary>
    public OfferScriptableObject[] Offers = [];
}
