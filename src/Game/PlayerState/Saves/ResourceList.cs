using System.Globalization;

namespace Tavolix.PlayerState;

static class ResourceList
{
    /// <summary>The first entry of that kind. A missing one is added, empty.</summary>
    public static GameResource Of(this List<GameResource> resources, ResourceType type, int specificType)
    {
        var found = resources.Find(resource => resource.Type == type && resource.SpecificType == specificType);
        if (found == null) resources.Add(found = new(type, specificType, 0));
        return found;
    }

    public static GameResource Of(this List<GameResource> resources, Enum specificType) =>
        resources.Of(specificType.GetResourceType(), Convert.ToInt32(specificType, CultureInfo.InvariantCulture));
}
