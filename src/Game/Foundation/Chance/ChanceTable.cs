/*
 * Draws ids at random in proportion to whole-number weights. GetRandomItem takes a number from the
 * range up to total, and GetItem walks the list, adding up weights until the sum passes that
 * number. The total is summed on each read, so a changed weight counts at once.
 */
namespace Tavolix.Foundation;

public sealed class ChanceValue<T>(T id, int chance)
{
    public int chance = chance;
    public T id = id;

    public void AddChance(int chance) => this.chance += chance;
    internal bool Is(T other) => EqualityComparer<T>.Default.Equals(id, other);
}

/// <summary>Draws ids by weight, each id listed once. Earlier entries own the lower numbers.</summary>
public sealed class ChanceTable<T>
{
    readonly List<ChanceValue<T>> table = [];

    public int total => table.Sum(entry => entry.chance);

    /// <summary>Adds to what the id has; a chance below 1 is ignored.</summary>
    public void AddItem(T id, int chance)
    {
        if (chance < 1) return;
        if (Find(id) is { } entry) entry.AddChance(chance);
        else table.Add(new(id, chance));
    }

    public void ChangeValueChance(T id, int chance)
    {
        // An unknown id is not added. A chance of 0 keeps the entry but leaves it no numbers.
        if (Find(id) is { } entry) entry.chance = chance;
    }

    public T? GetItem(int no)
    {
        int sum = 0;
        // With weights 3 and 2, the numbers 0 to 2 give the first id, 3 and 4 the second, and 5 or
        // more the default.
        foreach (var entry in table)
            if (no < (sum += entry.chance)) return entry.id;
        return default;
    }

    public T? GetRandomItem() => GetItem(RandomSource.Shared.Range(0, total));

    public T? GetRandomItemAndRemove()
    {
        var item = GetRandomItem();
        // Takes out the whole entry, not one unit of its weight.
        if (item is not null) RemoveItem(item);
        return item;
    }

    public void ClearTable() => table.Clear();

    /// <summary>Also removes all entries that can never be drawn.</summary>
    public void RemoveItem(T item) => table.RemoveAll(entry => entry.Is(item) || entry.chance < 1);

    public void CopyTable(ChanceTable<T> otherTbl)
    {
        // Copied before the clearing, so that a table can even be copied onto itself.
        var entries = otherTbl.table.ToArray();
        ClearTable();
        foreach (var entry in entries) AddItem(entry.id, entry.chance);
    }

    public int GetValue(T id) => Find(id)?.chance ?? 0;
    public float GetPercentage(T id) => GetValue(id) * 100f / total;

    ChanceValue<T>? Find(T id) => table.Find(entry => entry.Is(id));
}
