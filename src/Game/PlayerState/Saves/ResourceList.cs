using System.Globalization;

namespace Tavolix.PlayerState;

static class ResourceList
{
    /// <summary>The largest amount. It still fits an int, and as seconds it still gives a valid date.</summary>
    const float Most = 1e9f;

    /// <summary>Makes every amount a number from 0 up. One that is no number becomes what <paramref name="defaults"/> has.</summary>
    public static void Mend(this List<GameResource> resources, List<GameResource> defaults)
    {
        foreach (var resource in resources)
            resource.Value.Value = float.IsFinite(resource.Value)
                ? Math.Clamp(resource.Value, 0, Most)
                : defaults.Of(resource.Type, resource.SpecificType).Value;
    }

    public static bool Is(this GameResource resource, ResourceType type, int specificType) =>
        resource.Type == type && resource.SpecificType == specificType;

    /// <summary>The first entry of that kind. A missing one is added, empty.</summary>
    public static GameResource Of(this List<GameResource> resources, ResourceType type, int specificType)
    {
        var found = resources.Find(resource => resource.Is(type, specificType));
        if (found is null)
        {
            found = new(type, specificType, 0);
            resources.Add(found);
        }
        return found;
    }

    public static GameResource Of(this List<GameResource> resources, Enum specificType) =>
        resources.Of(specificType.GetResourceType(), Convert.ToInt32(specificType, CultureInfo.InvariantCulture));
}
