namespace Tavolix.Board;

/// <summary>
/// A list of places that its owner fills again and again: the id there (-1 when empty), the skewer and what holds it.
/// </summary>
public readonly struct PoolBuffer(int size)
{
    public int[] Id { get; } = new int[size];
    public Skewer?[] Skewer { get; } = new Skewer?[size];
    public ISkewerHolder[] Holder { get; } = new ISkewerHolder[size];

    public void Set(int index, Skewer? skewer, ISkewerHolder holder)
    {
        Id[index] = skewer?.SkewerID ?? -1;
        Skewer[index] = skewer;
        Holder[index] = holder;
    }
}
