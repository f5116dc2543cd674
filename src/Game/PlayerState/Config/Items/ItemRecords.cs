namespace Tavolix.PlayerState;

// Names and descriptions are English texts; other languages find theirs by them.

public sealed class CurrencyData
{
    public CurrencyType CurrencyType;
    public Picture? Sprite;
}

public sealed class BoosterData
{
    public Picture? Sprite;
    public BoosterType BoosterType;
    public string BoosterName = "";
    /// <summary>With {0} where <see cref="Effect"/> goes.</summary>
    public string Description = "";
    /// <summary>In coins.</summary>
    public float Price;
    /// <summary>For the clocks: the seconds they add.</summary>
    public float Effect;
    /// <summary>The first level at which the player has it.</summary>
    public int UnlockLevel;
    /// <summary>Name of the puppet that shows it at work.</summary>
    public string skeletonDataAsset = "";
}

public sealed class SpecialItemData
{
    public SpecialResourceType SpecialResourceType;
    public Picture? Sprite;
}

/// <summary>A special piece of the board.</summary>
public sealed class BlockData
{
    public Picture? sprite;
    public SpecialUnitContainer blockType;
    public string blockName = "";
    public string description = "";
    /// <summary>The first level that holds it.</summary>
    public int unlockLevel;
    /// <summary>Name of the puppet that shows it at work.</summary>
    public string skeletonDataAsset = "";
}

/// <summary>A booster that works for a span of time.</summary>
public sealed class ExtraBoosterData
{
    public Picture? sprite;
    public SpecialResourceType boosterType;
    public string boosterName = "";
    public string description = "";
    /// <summary>In coins.</summary>
    public float price;
    /// <summary>In minutes.</summary>
    public float effect;

    public float Seconds => effect * 60;
    public string Duration => TimeUtil.TimeToString(Seconds, TimeFommat.Keyword);
}
