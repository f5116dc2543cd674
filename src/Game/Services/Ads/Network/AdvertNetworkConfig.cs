namespace Tavolix.Services;

/// <summary>The network's creatives, one for each unit id.</summary>
public sealed class AdvertNetworkConfig : ConfigAsset<AdvertNetworkConfig>
{
    public Dictionary<string, Creative> Creatives = [];
}

/// <summary>Spots that take turns.</summary>
public sealed class Creative
{
    public List<Spot> Spots = [];
}

/// <summary>One advert, which praises a feature of the game.</summary>
public sealed class Spot
{
    public Picture? Picture;
    /// <summary>Numbers of texts.</summary>
    public int Title, Line;
    /// <summary>The level at which the player meets the feature.</summary>
    public int Level;
}
