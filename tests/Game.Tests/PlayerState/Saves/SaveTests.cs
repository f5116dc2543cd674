/*
 * Checks how the sections of a save are read, written, and merged with the save of another device.
 * The sections hang on InGameData, which loads when it is first used, so stored texts must be in
 * place before a test touches Data. Changes reach the preferences with the frames or at a restart.
 * For another device a section goes through ToJson and FromJson, and its Copy method then takes
 * over what counts into the objects that are already being watched.
 */
using System.Text.Json;

namespace Tavolix.PlayerState;

public class SaveTests
{
    /// <summary>Every section with values of its own, encoded outside of the game.</summary>
    static readonly Dictionary<string, string> writtenElsewhere =
        JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText("PlayerState/Saves/written-elsewhere.json"))!;

    /// <summary>
    /// Looked up anew on each use, because a Restart leaves the earlier object behind.
    /// </summary>
    static InGameData Data => InGameDataManager.Instance.InGameData;

    [Fact]
    public void Every_section_keeps_its_names_order_and_values()
    {
        using var world = new EmptyWorld();
        // The texts and the version go in before Data is used for the first time; afterwards the
        // sections would already be loaded and would not look there again.
        foreach (var (section, text) in writtenElsewhere) world.World.Preferences.SetText(section, text);
        world.World.Preferences.SetInt("DataVersion", 1);

        Assert.Equal((42, "Vietnamese", 1234.5f), (Data.UserProfileDataSave.Level, Data.SettingDataSave.Language!.Value,
            Data.ResourceDataSave.GetReactiveValue(CurrencyType.Money).Value));
        // Writes all sections although nothing has changed, so that each stored text can be
        // compared with the one it came from.
        Data.SaveAllData();
        world.Run.Frames();

        // Guards the loop below, which would pass without checking anything if the file were
        // empty. The closing braces are cut off there so that further members may follow, while
        // those that exist must keep name, order and value.
        Assert.Equal(17, writtenElsewhere.Count);
        // New members come last, behind those that were stored.
        foreach (var (section, text) in writtenElsewhere)
            Assert.StartsWith(DataSerializer.Decrypt(text).TrimEnd('}'), DataSerializer.Decrypt(world.World.Preferences.GetText(section)));
    }

    [Fact]
    public void What_changes_in_the_last_frame_is_there_in_the_next_run()
    {
        using var world = new EmptyWorld();
        world.ExpectError("Somebody else's fault");
        Data.UserProfileDataSave.ChangeUserName("Mai");
        world.Run.Frames();
        // No frame follows this change, so the restart itself has to store it.
        Data.UserProfileDataSave.ChangeUserName("Minh");
        // This event is still waiting when the world restarts. Its exception must not keep the
        // save from being written.
        EventManager.AddEventNextFrame(() => throw new InvalidOperationException("Somebody else's fault"));
        world.Restart();

        Assert.Equal("Minh", Data.UserProfileDataSave.GetUserName());
    }

    [Fact]
    public void A_damaged_section_takes_no_other_with_it()
    {
        using var world = new EmptyWorld();
        world.ExpectError("starts anew");
        Data.UserProfileDataSave.ChangeUserName("Mai");
        Data.ResourceDataSave.AddResourceValue(CurrencyType.Money, 70);
        world.Restart();
        // Put in after the restart and before Data is used again, or the section in memory would
        // be read instead of the damaged text.
        world.World.Preferences.SetText("ResourceDataSave", "damaged");

        Assert.Equal(("Mai", 0f), (Data.UserProfileDataSave.GetUserName(), Data.ResourceDataSave.GetReactiveValue(CurrencyType.Money).Value));
        // The unreadable text is kept under a second name, while the section itself starts with 0
        // coins and the name in the other section stays.
        Assert.Equal("damaged", world.World.Preferences.GetText("ResourceDataSave.damaged"));
    }

    [Fact]
    public void Files_of_older_versions_count_until_all_is_stored_anew()
    {
        using var world = new EmptyWorld();
        // The texts lie as files in their old place and the preferences are empty, which reads as
        // DataVersion 0.
        foreach (var (section, text) in writtenElsewhere) File.WriteAllText(DataSerializer.GetPath(section), text);

        Assert.Equal(42, Data.UserProfileDataSave.Level);
        // Reading the files doesn't change the version. It becomes 1 with the frame that stores
        // everything, so a run that breaks off in between would still find the files.
        Assert.Equal(0, world.World.Preferences.GetInt("DataVersion"));
        world.Run.Frames();
        Assert.Equal(1, world.World.Preferences.GetInt("DataVersion"));

        // Without the files, the 42 can come from the preferences alone.
        foreach (string section in writtenElsewhere.Keys) File.Delete(DataSerializer.GetPath(section));
        world.Restart();
        Assert.Equal(42, Data.UserProfileDataSave.Level);
    }

    [Fact]
    public void Another_device_s_save_is_taken_over_where_it_is_watched()
    {
        using var world = new EmptyWorld();
        var profile = Data.UserProfileDataSave;
        // These objects are held from before the copy, as a watcher would hold them. The new
        // values must arrive in them, because a replaced object would leave its watchers with the
        // old number.
        var (level, coins) = (profile.Level, Data.ResourceDataSave.GetReactiveValue(CurrencyType.Money));
        var wands = Data.ResourceDataSave.GetReactiveValue(BoosterType.Wand);
        profile.ContinuousWinStreak = 3;

        var other = new UserProfileDataSave { ContinuousWinStreak = 9, chestTeamTreasureClaim = [1, 2] };
        other.Level.Value = 40;
        // The other save goes through its JSON form and back, as it would on its way from another
        // device.
        var copied = profile.CopyUserProfileData(profile.FromJson(other.ToJson()));
        var rich = new ResourceDataSave { Resources = [new(CurrencyType.Money, 500)] };
        Data.ResourceDataSave.CopyResourceData(rich.FromJson(rich.ToJson())).Forget();
        // The copying waits for a frame, so it can't be complete yet.
        Assert.False(copied.IsCompleted);
        world.Run.Frames(2);

        Assert.True(copied.IsCompletedSuccessfully);
        // The level and the coins are taken over, but the win streak stays at this device's 3 and
        // not the other's 9.
        Assert.Equal((40, 3, 500f), (level.Value, profile.ContinuousWinStreak, coins.Value));
        Assert.Equal([1, 2], profile.chestTeamTreasureClaim);
        Assert.Same(coins, Data.ResourceDataSave.GetReactiveValue(CurrencyType.Money));
        // The other device's list has no wands. The count therefore falls to 0, but in the same
        // object.
        Assert.Same(wands, Data.ResourceDataSave.GetReactiveValue(BoosterType.Wand));
        Assert.Equal(0f, wands);   // the other device has none
        Assert.Contains("CopyUserProfileData: UserProfileDataSave copied successfully", world.Logged);
    }

    [Theory]
    [InlineData(false, 0, "", true, "1 2")]        // a device that has not joined the team's hunt
    [InlineData(true, 2920, "2 3", true, "1 2 3")]
    [InlineData(true, 2919, "3", true, "1 2")]
    [InlineData(true, 2921, "3", true, "3")]
    public void A_joined_hunt_and_its_opened_chests_outlast_another_device_s_save(bool hasJoined, int hunt, string chests, bool joined, string opened)
    {
        using var world = new EmptyWorld();
        var own = Data.UserProfileDataSave;
        (own.joinTeamTreasuare, own.teamTreasureID, own.chestTeamTreasureClaim) = (true, 2920, [1, 2]);
        var other = new UserProfileDataSave { joinTeamTreasuare = hasJoined, teamTreasureID = hunt };
        other.chestTeamTreasureClaim = [.. chests.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        own.CopyUserProfileData(own.FromJson(other.ToJson())).Forget();
        // No frame has run, so these members are settled before the copying first waits.
        Assert.Equal((joined, opened), (own.joinTeamTreasuare, string.Join(' ', own.chestTeamTreasureClaim)));
    }

    [Theory]
    [InlineData("", "11/10/2025 00:00:00", "11/10/2025 00:00:00")]
    [InlineData("12/08/2025 00:00:00", "11/10/2025 00:00:00", "12/08/2025 00:00:00")]
    [InlineData("12/08/2025 00:00:00", "soon", "12/08/2025 00:00:00")]
    [InlineData("01/05/2026 00:00:00", "12/08/2025 00:00:00", "12/08/2025 00:00:00")]   // bought while the clock was ahead
    public void Of_two_paid_seasons_the_later_counts(string here, string there, string latest)
    {
        using var world = new EmptyWorld();
        // Both directions are tried, since the result may not depend on which device does the
        // asking.
        foreach (var (one, two) in new[] { (here, there), (there, here) })
        {
            var (own, other) = (new ResourceDataSave { PackageConditions = [new(PackageName.vantrypass, one)] },
                new ResourceDataSave { PackageConditions = [new(PackageName.vantrypass, two)] });
            // TakeGoods tells whether something was taken: false if this device already held the
            // date that counts. An unreadable date such as "soon" gives way to a readable one.
            Assert.Equal(one != latest, own.TakeGoods(other));
            Assert.Equal(latest, own.GetPackageCondition(PackageName.vantrypass).Condition);
        }
    }

    [Fact]
    public void Coins_earned_are_counted_for_good_at_once()
    {
        using var world = new EmptyWorld();
        _ = Data;
        world.Run.Frames();   // which store a new save whole
        Data.ResourceDataSave.AddResourceValue(CurrencyType.Money, 70);
        // No frame lies between the earning and the restart. The total is kept in the profile, a
        // different section from the one that holds the coins, and must be stored along with them.
        world.Restart();
        Assert.Equal(70, Data.UserProfileDataSave.TotalCoinEarn);
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{ "Resources": null, "FrameDatas": null, "EffectNameDataSaveDetails": null }""")]
    public void A_list_that_the_other_device_lacks_stays(string json)
    {
        using var world = new EmptyWorld();
        var (held, looks, names) = (Data.ResourceDataSave, Data.ProfileDataSave, Data.EffectNameDataSave);
        held.SetResourceValue(CurrencyType.Money, 700);
        looks.FrameDatas = [new()];
        names.EffectNameDataSaveDetails = [new()];

        // A list that is missing or null means that the other device says nothing about it, so
        // this one keeps its own. That differs from a list that is there but lacks an entry, which
        // sets the amount to 0.
        held.CopyResourceData(held.FromJson(json)).Forget();
        looks.CopyProfileData(looks.FromJson(json)).Forget();
        names.CopyEffectNameData(names.FromJson(json)).Forget();
        world.Run.Frames(2);

        Assert.Equal((700f, 1, 1), (held.GetReactiveValue(CurrencyType.Money).Value, looks.FrameDatas.Count, names.EffectNameDataSaveDetails.Count));
    }

    [Fact]
    public void The_form_for_other_devices_holds_plain_values()
    {
        var json = JsonDocument.Parse(new UserProfileDataSave().ToJson()).RootElement;
        // The level is a watched object in the game but must appear as a bare number here. The
        // singleton's Instance may not be written at all.
        Assert.Equal(1, json.GetProperty("Level").GetInt32());
        Assert.False(json.GetProperty("IsDirty").GetBoolean());
        Assert.False(json.TryGetProperty("Instance", out _));

        // The first resource of a new save, its 5 lives. Both kinds are written as numbers and not
        // as names, and the amount stands there twice, as Value and as IntValue.
        var life = JsonDocument.Parse(new ResourceDataSave().ToJson()).RootElement.GetProperty("Resources")[0];
        Assert.Equal((1, 4, 5, 5), (life.GetProperty("Type").GetInt32(), life.GetProperty("SpecificType").GetInt32(),
            life.GetProperty("Value").GetInt32(), life.GetProperty("IntValue").GetInt32()));
        // A null for the level must not break the reading; it comes out as the 1 of a new profile.
        Assert.Equal(1, new UserProfileDataSave().FromJson("{ \"Level\": null }").Level);
    }
}
