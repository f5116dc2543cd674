namespace Tavolix.Board;

/// <summary>Up to three remembered indices. Searches for three of a kind keep one for each skewer id.</summary>
public struct IndexTriple
{
    public int count;
    public int Index1, Index2, Index3;

    public readonly bool IsFull => count == 3;

    /// <summary>Counts on past three, but remembers no more.</summary>
    public void Add(int index)
    {
        switch (count++)
        {
            case 0: Index1 = index; break;
            case 1: Index2 = index; break;
            case 2: Index3 = index; break;
        }
    }
}
