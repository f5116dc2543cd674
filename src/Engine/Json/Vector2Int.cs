namespace Tavolix.Engine;

public record struct Vector2Int(int X, int Y)
{
    // plain fields, like those of the other vectors: they are stored by these names
    public int X = X;
    public int Y = Y;
}
