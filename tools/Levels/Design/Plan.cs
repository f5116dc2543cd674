using Tavolix.Foundation;

namespace Tavolix.Levels.Design;

/// <summary>What a level is to be like, before there is a board.</summary>
sealed record Plan(int Level)
{
    public const SpecialUnitContainer Guests = SpecialUnitContainer.CustomerDelivery | SpecialUnitContainer.ShipperDelivery;

    public LevelType Type { get; init; } = LevelType.Normal;
    public SpecialUnitContainer Units { get; init; }
    /// <summary>The piece that this level introduces: nothing else may distract from it.</summary>
    public SpecialUnitContainer News { get; init; }
    /// <summary>The one idea that this level is built on: that piece comes in plenty, and alone.</summary>
    public SpecialUnitContainer Theme { get; init; }
    public bool SpicyOrders { get; init; }
    public int Grills { get; init; }
    public int Sets { get; init; }
    public int Kinds { get; init; }
    /// <summary>Places that are free at the beginning.</summary>
    public int Free { get; init; }
    /// <summary>How far apart in depth the three of a set may lie, in layers.</summary>
    public double Scatter { get; init; }
    /// <summary>The part of the time limit that the patient player needs.</summary>
    public double Pressure { get; init; }

    public bool Has(SpecialUnitContainer unit) => (Units & unit) != 0;

    /// <summary>How many of a piece the board gets.</summary>
    public int Count(SpecialUnitContainer unit, int usual, int inPlenty) => !Has(unit) ? 0 : Theme == unit ? inPlenty : usual;
}
