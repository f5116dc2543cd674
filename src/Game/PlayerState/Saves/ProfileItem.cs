using System.Text.Json.Serialization;

namespace Tavolix.PlayerState;

public enum RequireToUnlock { None, Level }

/// <summary>Something that decorates the player's profile, owned or not. In the save its index stands first.</summary>
public abstract class ProfileItem
{
    public bool IsUnlocked { get; set; }
    public string HowToCollect { get; set; } = "";
    public RequireToUnlock requireToUnlock { get; set; }
    public int levelRequire { get; set; }
    /// <summary>Among owned ones, the highest comes first.</summary>
    public int priorityLevel { get; set; }

    internal abstract int Place { get; }
}

public sealed class FrameData : ProfileItem
{
    [field: JsonPropertyOrder(-1)] public int FrameIndex { get; set; }
    internal override int Place => FrameIndex;
}

public sealed class AvatarData : ProfileItem
{
    [field: JsonPropertyOrder(-1)] public int AvatarIndex { get; set; }
    internal override int Place => AvatarIndex;
}

public sealed class BadgeData : ProfileItem
{
    [field: JsonPropertyOrder(-1)] public int BadgeIndex { get; set; }
    internal override int Place => BadgeIndex;
}

public sealed class EffectNameDataSaveDetail : ProfileItem
{
    [field: JsonPropertyOrder(-1)] public int Id { get; set; }
    internal override int Place => Id;
}

static class ProfileItemList
{
    /// <summary>Adds what a newer version has brought. A list of the right length is taken as complete.</summary>
    public static void AddMissing<T>(this List<T> items, List<T> configured, Action<int, bool>? onChecked = null) where T : ProfileItem
    {
        if (items.Count == configured.Count) return;
        for (int i = 0; i < configured.Count; i++)
        {
            bool isMissing = !items.Exists(item => item.Place == i);
            onChecked?.Invoke(i, isMissing);
            if (isMissing) items.Add(configured[i]);
        }
    }

    public static void UnlockUpTo(this IEnumerable<ProfileItem> items, int level)
    {
        foreach (var item in items)
        {
            if (item.requireToUnlock == RequireToUnlock.Level && item.levelRequire <= level) item.IsUnlocked = true;
        }
    }

    public static bool Unlock(this IEnumerable<ProfileItem> items, int place)
    {
        if (items.FirstOrDefault(item => item.Place == place) is not { } found) return false;
        found.IsUnlocked = true;
        return true;
    }

    /// <summary>Unlocks what is unlocked in the other list.</summary>
    /// <returns>Whether any of it was locked or missing here.</returns>
    public static bool TakeOwned<T>(this List<T> items, List<T> others) where T : ProfileItem
    {
        T[] gained = [.. others.Where(other => other.IsUnlocked && !items.Exists(item => item.Place == other.Place && item.IsUnlocked))];
        foreach (var other in gained)
        {
            if (!items.Unlock(other.Place)) items.Add(other);
        }
        return gained.Length > 0;
    }

    /// <summary>Whether a reward is a frame, avatar or name that the player has already.</summary>
    public static bool IsOwnedLook(this GameResource reward)
    {
        IEnumerable<ProfileItem> looks = reward.GetSpecificType() switch
        {
            SpecialResourceType.AvatarProfile => ProfileDataSave.Instance.AvatarDatas,
            SpecialResourceType.FrameProfile => ProfileDataSave.Instance.FrameDatas,
            SpecialResourceType.NameProfile => EffectNameDataSave.Instance.EffectNameDataSaveDetails,
            _ => [],
        };
        return looks.Any(look => look.Place == reward.IntValue && look.IsUnlocked);
    }

    /// <summary>Owned ones first, the most precious leading; the others by their number.</summary>
    public static List<int> InDisplayOrder(this IEnumerable<ProfileItem> items) =>
    [
        .. items.OrderByDescending(item => item.IsUnlocked)
            .ThenBy(item => item.IsUnlocked ? -item.priorityLevel : item.Place)
            .Select(item => item.Place),
    ];
}
