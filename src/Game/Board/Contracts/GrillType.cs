namespace Tavolix.Board;

public enum GrillType
{
    Normal = 0,
    Single = 1,
    /// <summary>What it delivers is spicy.</summary>
    Spicy = 2,
    /// <summary>Only stores skewers.</summary>
    NonDelivery = 3,
    /// <summary>Skewers can be taken from it, but not put there.</summary>
    DragOnly = 4,
    /// <summary>Its lid closes and opens by the clock.</summary>
    Switchable = 5,
}
