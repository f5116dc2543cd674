using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>An amount of one thing a player can own: as a price, as a reward, or as what is held.</summary>
public sealed class GameResource
{
    public ResourceType Type { get; set; }
    /// <summary>Number of a currency, booster or special resource, as <see cref="Type"/> says.</summary>
    [ResourceSpecificTypeEditor(nameof(Type))]
    public int SpecificType { get; set; }
    public ReactiveValue<float> Value { get; set; } = new();

    public int IntValue => (int)MathF.Round(Value);

    public GameResource() { }

    public GameResource(ResourceType type, int specificType, float value) => InitializeResource(type, specificType, value);

    public GameResource(Enum specificType, float value)
        : this(specificType.GetResourceType(), Convert.ToInt32(specificType, CultureInfo.InvariantCulture), value) { }

    public void InitializeResource(ResourceType type, int specificType, float value)
    {
        if (value < 0) throw new ArgumentException("Resource value cannot be negative", nameof(value));
        Type = type;
        SpecificType = specificType;
        Value = new(value);
    }

    /// <summary>The specific type as its own enumeration, nothing for a resource without a kind.</summary>
    public Enum? GetSpecificType() => Type switch
    {
        ResourceType.Currency => (CurrencyType)SpecificType,
        ResourceType.Booster => (BoosterType)SpecificType,
        ResourceType.Special => (SpecialResourceType)SpecificType,
        _ => null,
    };
}
