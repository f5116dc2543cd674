using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tavolix.Backend;

/// <summary>The four sections of the save that travel, as read from the cloud's text. One that is missing or unsound is null.</summary>
public sealed class CombinedUserData
{
    const string UserKey = "userdata", ResourceKey = "resourcedata", ProfileKey = "profiledata", EffectNameKey = "effectnamedata";
    /// <summary>An upload's version is the level followed by 14 digits of time: a little above this level, it no longer fits 64 bits.</summary>
    const int LastLevel = 90_000;

    bool isDamaged;

    /// <summary>As it was read.</summary>
    public string Document { get; }
    public UserProfileDataSave? User { get; }
    public ResourceDataSave? Resources { get; }
    public ProfileDataSave? Profile { get; }
    public EffectNameDataSave? EffectName { get; }

    /// <summary>Whether it may replace the device's save: it holds the progress and the possessions, and nothing in it is unsound.</summary>
    public bool IsWhole => !isDamaged && User is not null && Resources is not null;

    /// <summary>Never throws: the text comes from outside and may be anything.</summary>
    public CombinedUserData(string? json)
    {
        Document = json ?? "";
        JsonElement root;
        try { root = JsonElement.Parse(Document, new JsonDocumentOptions { AllowDuplicateProperties = false }); }
        catch (Exception failure) when (IsBadInput(failure)) { root = default; }
        if (root.ValueKind != JsonValueKind.Object)
        {
            Log.Warning("LoadDataFromJson: Failed to parse main JSON structure");
            return;
        }
        User = Read<UserProfileDataSave>(root, UserKey, "UserProfile", nameof(UserProfileDataSave.Level), user => user.Level <= LastLevel);
        Resources = Read<ResourceDataSave>(root, ResourceKey, "Resource", nameof(ResourceDataSave.Resources));
        Profile = Read<ProfileDataSave>(root, ProfileKey, "Profile", nameof(ProfileDataSave.AvatarDatas));
        EffectName = Read<EffectNameDataSave>(root, EffectNameKey, "EffectName", nameof(EffectNameDataSave.EffectNameDataSaveDetails));
    }

    /// <summary>The first writing and reading compile code, which takes much of a frame. This has another thread do so, on copies.</summary>
    public static Task WarmUp()
    {
        var (user, resources) = (Copy(UserProfileDataSave.Instance), Copy(ResourceDataSave.Instance));
        var (profile, effectName) = (Copy(ProfileDataSave.Instance), Copy(EffectNameDataSave.Instance));
        return Task.Run(() => new CombinedUserData(Write(user, resources, profile, effectName)));

        static T Copy<T>(T section) where T : notnull => FieldJson.Read<T>(FieldJson.Write(section))!;
    }

    /// <summary>The text of the device's save. The player id stays behind: it is the account's password, and servers keep the text as sent.</summary>
    public static string OfDevice() =>
        Write(UserProfileDataSave.Instance, ResourceDataSave.Instance, ProfileDataSave.Instance, EffectNameDataSave.Instance);

    /// <summary>The text of this copy with all that it has gained since it was read.</summary>
    public string ToJson() => Write(User!, Resources!, Profile, EffectName);

    /// <summary>What was bought for good, and every look, is never replaced: the device and this copy take over what only the other has.</summary>
    /// <returns>Whether the copy lacked any of it.</returns>
    public bool ShareGoods()
    {
        bool lackedGoods = Share(Resources) | Share(Profile) | Share(EffectName);
        BattlePassManager.Instance.FollowPayment();
        return lackedGoods;

        static bool Share<T>(T? section) where T : SharedDataSave<T>, new()
        {
            if (section is null) return false;
            var own = DataSave<T>.Instance;
            if (own.TakeGoods(section)) own.SaveData();
            return section.TakeGoods(own);
        }
    }

    /// <summary>Takes the place of the device's sections, all in one frame, so that they reach the disk in one write.</summary>
    public Task ReplaceDeviceSave()
    {
        ShareGoods();
        User!.PlayerID.Value = UserProfileDataSave.Instance.PlayerID;
        return Task.WhenAll(
            UserProfileDataSave.Instance.CopyUserProfileData(User),
            ResourceDataSave.Instance.CopyResourceData(Resources),
            EffectNameDataSave.Instance.CopyEffectNameData(EffectName),
            ProfileDataSave.Instance.CopyProfileData(Profile));
    }

    static string Write(UserProfileDataSave user, ResourceDataSave resources, ProfileDataSave? profile, EffectNameDataSave? effectName)
    {
        var userData = Write(user)!;
        userData[nameof(UserProfileDataSave.PlayerID)] = "";
        return DataSerializer.ToJson(new JsonObject
        {
            [UserKey] = userData,
            [ResourceKey] = Write(resources),
            [ProfileKey] = Write(profile),
            [EffectNameKey] = Write(effectName),
        });
    }

    // Writes a mended copy, since Read refuses a section that needs mending.
    static JsonNode? Write<T>(T? section) where T : SharedDataSave<T>, new()
    {
        if (section is null) return null;
        var copy = section.FromJson(section.ToJson());
        copy.Mend();
        return JsonNode.Parse(copy.ToJson());
    }

    /// <param name="essential">Without this member the section would read as a new player's, and wipe what the device has.</param>
    T? Read<T>(JsonElement root, string key, string name, string essential, Func<T, bool>? isPlausible = null) where T : SharedDataSave<T>, new()
    {
        if (!root.TryGetProperty(key, out var part) || part.ValueKind == JsonValueKind.Null) return null;
        try
        {
            if (!part.TryGetProperty(essential, out var value) || value.ValueKind == JsonValueKind.Null || HasGapInList(part))
                throw new JsonException("Values are missing");
            var section = new T().FromJson(part.GetRawText());
            string asRead = section.ToJson();
            section.Mend();
            return section.ToJson() == asRead && isPlausible?.Invoke(section) != false ? section : throw new JsonException("Values are out of range");
        }
        catch (Exception failure) when (IsBadInput(failure))
        {
            Log.Warning($"LoadDataFromJson: Error loading {name} data - {failure.Message}");
            isDamaged = true;
            return null;
        }
    }

    static bool HasGapInList(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Array => value.EnumerateArray().Any(item => item.ValueKind == JsonValueKind.Null || HasGapInList(item)),
        JsonValueKind.Object => value.EnumerateObject().Any(member => HasGapInList(member.Value)),
        _ => false,
    };

    static bool IsBadInput(Exception failure) => failure is JsonException or InvalidOperationException or ArgumentException;
}
