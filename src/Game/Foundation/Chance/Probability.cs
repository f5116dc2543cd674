/*
 * Draws objects by weight, with whole or fractional weights. The abstract table holds the list,
 * adds up the weights and finds the entry for a number; the two sealed classes only draw that
 * number in their own type. Draws read the weights directly, so they are right even while the
 * stored percentages are out of date.
 */
using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>An object with its weight, and its share in percent as last computed.</summary>
public class ProbabilityValue<T, TChance>(T? obj, TChance chance, Action? onValueChangeCallback)
    where TChance : struct, INumber<TChance>
{
    public T? m_Object = obj;
    public TChance m_Chance = chance;
    public float m_Percentage;
    public Action? OnValueChangeCallback = onValueChangeCallback;

    public ProbabilityValue() : this(default, default, null) { }
    public ProbabilityValue(Action? onValueChangeCallback) : this(default, default, onValueChangeCallback) { }

    public void AddChance(TChance chance) => m_Chance += chance;

    /// <summary>An editor's hook; it does nothing.</summary>
    public void OnValueChange() { }
}

/// <summary>
/// Draws objects by weight: an earlier entry owns the lower numbers. The percentages are for people who edit a table, and
/// change only with <see cref="UpdateTotalValue"/>.
/// </summary>
public abstract class ProbabilityTable<T, TChance> where TChance : struct, INumber<TChance>
{
    public List<ProbabilityValue<T, TChance>> m_ProbabilityValueList = [];

    protected ProbabilityTable(IEnumerable<T> objectList)
    {
        // Everything starts with weight one, hence with equal chances. Objects are not merged: one
        // that is listed twice gets two entries and twice the chance.
        foreach (var obj in objectList) Add(obj, TChance.One);
    }

    public TChance Total => m_ProbabilityValueList.Aggregate(TChance.Zero, (sum, entry) => sum + entry.m_Chance);

    public abstract T? GetRandomItem();

    public T? GetItem(TChance num)
    {
        var sum = TChance.Zero;
        // The comparison is strict: with weights 0.5 and 1.5, the number 0.5 already belongs to
        // the second entry, and 2 or more gives the default.
        foreach (var entry in m_ProbabilityValueList)
            if (num < (sum += entry.m_Chance)) return entry.m_Object;
        return default;
    }

    public TChance GetValue(T obj) => Find(obj).m_Chance;
    public float GetPercentage(T obj) => Find(obj).m_Percentage;

    public void UpdateTotalValue()
    {
        // Turned into float before dividing, so whole weights keep their fractions: 1 and 2 give
        // about 33.3 and 66.7 percent.
        float total = float.CreateTruncating(Total);
        foreach (var entry in m_ProbabilityValueList)
            entry.m_Percentage = float.CreateTruncating(entry.m_Chance) * 100 / total;
    }

    public void ClearTable() => m_ProbabilityValueList.Clear();

    public void Clone(ProbabilityTable<T, TChance> otherProbability)
    {
        // The array keeps the entries alive through ClearTable if a table is cloned from itself.
        // Add then makes new entries, so later weight changes stay in one table; their percentages
        // are 0 until UpdateTotalValue runs.
        var entries = otherProbability.m_ProbabilityValueList.ToArray();
        ClearTable();
        foreach (var entry in entries) Add(entry.m_Object, entry.m_Chance);
    }

    /// <summary>Makes an entry for an editor to fill and add.</summary>
    public ProbabilityValue<T, TChance> CustomAddFunction() => new(UpdateTotalValue);

    public void CustomRemoveElementFunction(ProbabilityValue<T, TChance> removeObject)
    {
        // Entries are compared by reference, so this removes the very entry given and not another
        // with the same object.
        m_ProbabilityValueList.Remove(removeObject);
        UpdateTotalValue();
    }

    /// <summary>For an editor that opens the table.</summary>
    public void OnInspectorInit()
    {
        // The list is public and may hold entries made with no callback or with another table's,
        // so each one is pointed at this table.
        foreach (var entry in m_ProbabilityValueList) entry.OnValueChangeCallback = UpdateTotalValue;
        UpdateTotalValue();
    }

    void Add(T? obj, TChance chance) => m_ProbabilityValueList.Add(new(obj, chance, UpdateTotalValue));

    /// <summary>
    /// Throws InvalidOperationException for an object that is not listed; of several equal ones,
    /// the first counts.
    /// </summary>
    ProbabilityValue<T, TChance> Find(T obj) =>
        m_ProbabilityValueList.First(entry => EqualityComparer<T?>.Default.Equals(entry.m_Object, obj));
}

public sealed class Probability<T>(IEnumerable<T> objectList) : ProbabilityTable<T, int>(objectList)
{
    public override T? GetRandomItem() => GetItem(RandomSource.Shared.Range(0, Total));
}

/// <summary>
/// Shares the whole walk with Probability; the float Total makes the drawn number a float too.
/// </summary>
public sealed class FloatProbability<T>(IEnumerable<T> objectList) : ProbabilityTable<T, float>(objectList)
{
    public override T? GetRandomItem() => GetItem(RandomSource.Shared.Range(0, Total));
}
