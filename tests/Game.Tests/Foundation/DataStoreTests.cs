/*
 * Follows one small section through saving and loading, by way of the world's preferences and by
 * way of a file. Each test opens an empty world first, because the preferences and the error log
 * belong to it. DataSerializer.Settings is static and outlives a world, so a test that changes it
 * has to put it back. The default of 5 coins marks a section that started afresh, and 7 marks one
 * that was really stored.
 */
namespace Tavolix.Foundation;

[Collection(nameof(Alone))]   // one test changes the key of the whole process
public class DataStoreTests
{
    sealed class Section : IDataSave<Section>
    {
        /// <summary>
        /// The attribute targets the backing field, because a serializer that works on fields would
        /// not see it on the property.
        /// </summary>
        [field: System.Text.Json.Serialization.JsonIgnore] public bool IsDirty { get; set; }
        public int Coins { get; set; } = 5;

        public Section DefaultData() => this;
        public string ToJson() => DataSerializer.ToJson(this);
        public Section FromJson(string json) => DataSerializer.FromJson<Section>(json)!;
    }

    [Fact]
    public void A_section_comes_back_from_the_preferences()
    {
        using var world = new EmptyWorld();
        Assert.Equal(5, DataSerializer.LoadDataFromPrefs<Section>().Coins);

        DataSerializer.SaveDataPrefs(new Section { Coins = 7 });
        Assert.Equal(7, DataSerializer.LoadDataFromPrefs<Section>().Coins);
    }

    [Fact]
    public void An_unreadable_section_is_set_aside_and_starts_afresh()
    {
        using var world = new EmptyWorld();
        world.ExpectError("starts anew");
        var preferences = world.World.Preferences;
        preferences.SetText("Section", "damaged");

        Assert.Equal(5, DataSerializer.LoadDataFromPrefs<Section>().Coins);
        // Saving again shows that the next save writes to another entry and leaves the damaged
        // text that was set aside.
        DataSerializer.SaveDataPrefs(new Section());
        Assert.Equal("damaged", preferences.GetText("Section.damaged"));
        Assert.Single(world.Logged);
    }

    [Fact]
    public void A_section_that_cannot_be_encoded_leaves_the_stored_one()
    {
        using var world = new EmptyWorld();
        world.ExpectError("could not be saved");
        DataSerializer.SaveDataPrefs(new Section { Coins = 7 });
        var settings = DataSerializer.Settings;
        // Nine characters are no valid AES key length, so the save fails while encoding, before 8
        // coins can replace the stored 7.
        DataSerializer.Settings = new() { Key = "too short", Vector = settings.Vector };
        DataSerializer.SaveDataPrefs(new Section { Coins = 8 });
        // The working key has to return before loading, or the stored section could not be
        // decoded.
        DataSerializer.Settings = settings;

        Assert.Equal(7, DataSerializer.LoadDataFromPrefs<Section>().Coins);
        // The log may tell of the failure but must not give away the key.
        Assert.DoesNotContain("too short", Assert.Single(world.Logged));
    }

    [Fact]
    public void Files_of_older_versions_are_read()
    {
        using var world = new EmptyWorld();
        Assert.Equal(5, DataSerializer.LoadDataLocal<Section>().Coins);

        File.WriteAllText(DataSerializer.GetPath("Section"), DataSerializer.Serialize(new Section { Coins = 7 }));
        // The file name is the Base64 form of the section's name, so renaming the type would lose
        // sight of existing files.
        Assert.EndsWith("/U2VjdGlvbg==.data", DataSerializer.GetPath("Section"));
        Assert.Equal(7, DataSerializer.LoadDataLocal<Section>().Coins);
    }
}
