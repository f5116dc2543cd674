using System.Globalization;

namespace Tavolix.PlayerState;

public static class Cache
{
    public static string ConvertToString(DateTime value) => value.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>"Money" for that currency; nothing for a resource without a kind.</summary>
    public static string GetSpecificName(ResourceType type, int specificType) =>
        new GameResource(type, specificType, 0).GetSpecificType()?.ToString() ?? "";

    /// <summary>A resource's place among the little pictures that texts may hold; -1 for one that has none.</summary>
    public static int GetIndexInSprite(ResourceType type, int specificType) => new GameResource(type, specificType, 0).GetSpecificType() switch
    {
        CurrencyType.Money => 0,
        CurrencyType.Life => 1,
        BoosterType.Pack => 2,
        BoosterType.Swap => 3,
        BoosterType.FreezeClock => 4,
        BoosterType.Wand => 5,
        SpecialResourceType => specificType,
        _ => -1,
    };
}
