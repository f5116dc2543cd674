using System.Globalization;

namespace Tavolix.PlayerState;

static class ResourceList
{
    public static bool Is(this GameResource resource, ResourceType type, int specificType) =>
        resource.Type == type && resource.SpecificType == specificType;

    /// <summary>The first entry of that kind. A missing one is added, empty.</summary>
    public static GameResource Of(this List<GameResource> resources, ResourceType type, int specificType)
    {
        var found = resources.Find(resource => resource.Is(type, specificType));
        if (found is null) resources.Add(found = new(type, specificType, 0));
        return found;
    }

    public static GameResource Of(this List<GameResource> resources, Enum specificType) =>
        resources.Of(specificType.GetResourceType(), Convert.ToInt32(specificType, CultureInfo.InvariantCulture));
}
