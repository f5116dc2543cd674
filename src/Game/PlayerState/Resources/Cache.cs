using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>Names and pictures of resources, and waits that allocate nothing.</summary>
public static class Cache
{
    public static ValueTask GetWFS(float key) => Wait.Seconds(key);
    public static ValueTask GetWaitForEndOfFrame => Wait.FrameEnd();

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
