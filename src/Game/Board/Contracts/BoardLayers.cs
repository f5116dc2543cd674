namespace Tavolix.Board;

/// <summary>Which colliders a pick on the board asks for.</summary>
public static class BoardLayers
{
    public const int Grill = 1;
    public const int Clickable = 2;
}
