/*
 * Checks that a save survives damage to its entries, senseless values and a disk that refuses to
 * write. Veteran prepares a player whose data is in the preferences file and in a copy; the tests
 * then damage an entry before the profile is first read and expect the copy to step in. Values
 * that can be read but not played with are mended on loading. The last test blocks the file on the
 * real disk and therefore waits in real time.
 */
namespace Tavolix.PlayerState;

public class DamagedSaveTests
{
    const string ProfileKey = nameof(UserProfileDataSave);

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;
    static Preferences Stored => World.Current.Preferences;

    /// <summary>A player at level 100, in the file and in its copy. Nothing is loaded yet.</summary>
    static EmptyWorld Veteran()
    {
        var world = new EmptyWorld();
        Profile.Level.Value = 100;
        Profile.ChangeUserName("Mai");
        world.Restart();
        // A second write is needed for the copy's sake, so that it holds level 100 as well as the
        // file does. Without it a test could damage the one place where the level stands.
        Stored.SetInt("another write", 1);
        world.Restart();
        return world;
    }

    [Theory]
    [InlineData("DataVersion", null)]
    [InlineData("DataVersion", 2)]      // asks for older files that are not there
    [InlineData(ProfileKey, null)]
    public void A_lost_or_changed_entry_costs_nothing(string key, int? value)
    {
        using var world = Veteran();
        // Works because Veteran ends on a restart: the profile isn't loaded until it is read
        // below.
        Stored.Delete(key);
        if (value is { } changed) Stored.SetInt(key, changed);
        Assert.Equal(100, Profile.Level);
        // The second restart shows that the rescued state was also stored again, and not just held
        // in memory.
        world.Restart();
        Assert.Equal(100, Profile.Level);
    }

    [Fact]
    public void Whichever_letter_of_a_section_is_changed_the_copy_serves()
    {
        using var world = Veteran();
        string whole = Stored.GetText(ProfileKey);
        for (int i = 0; i < whole.Length; i++)
        {
            // An 'A' becomes a 'B' and any other letter an 'A', so the text really differs at each
            // place. It is read through DataSerializer and not through the singleton, which would
            // be loaded once and hide the later changes.
            Stored.SetText(ProfileKey, whole[..i] + (whole[i] == 'A' ? 'B' : 'A') + whole[(i + 1)..]);
            var read = DataSerializer.LoadDataFromPrefs<UserProfileDataSave>();
            Assert.Equal((100, "Mai"), (read.Level.Value, read.GetUserName()));
        }
    }

    [Theory]
    [InlineData(float.NaN, 5)]
    [InlineData(float.PositiveInfinity, 5)]
    [InlineData(-3, 0)]
    public void Values_that_cannot_be_played_with_are_mended(float lives, float mended)
    {
        using var world = new EmptyWorld();
        ResourceDataSave.Instance.SetResourceValue(CurrencyType.Life, lives);
        SettingDataSave.Instance.SetLanguage("Klingon");
        Profile.Level.Value = -5;
        // The mending happens on loading, so the bad values have to be stored first. Lives that
        // are no finite number become 5, negative ones 0, an unknown language English, and a level
        // below 1 becomes 1.
        world.Restart();
        Assert.Equal(mended, ResourceDataSave.Instance.GetReactiveValue(CurrencyType.Life));
        Assert.Equal((1, "English"), (Profile.Level.Value, SettingDataSave.Instance.GetLanguage().Value));
    }

    [Fact]
    public void A_save_that_cannot_be_written_is_told_once_and_tried_again()
    {
        using var run = new GameRun().Started();
        run.ExpectError("cannot be written");
        // A folder of this name blocks the new file that is written beside the real one, so the
        // write fails on any system.
        string inTheWay = Path.Combine(World.Current.DataFolder, "preferences.json.new");
        // Creating the folder fails as long as a file of that name is there, which a write in
        // progress may have left for a moment. It is therefore tried for up to 30 seconds.
        Assert.True(SpinWait.SpinUntil(() => Record.Exception(() => Directory.CreateDirectory(inTheWay)) is null, TimeSpan.FromSeconds(30)));
        Stored.SetText("won", "four levels");
        Await(() => World.Current.Find<Toast>() is not null);
        // Long enough for the message to go. It must not come back while the writing still fails,
        // and one error stays the total.
        run.Hand.Seconds(20);
        Assert.Null(World.Current.Find<Toast>());
        Assert.Single(run.Errors);

        // With the way free, the game has to write by itself: nothing is set again, and the text
        // must still reach the file.
        Directory.Delete(inTheWay);
        Await(() => !Stored.IsFailing);
        Assert.Contains("four levels", File.ReadAllText(Path.Combine(World.Current.DataFolder, "preferences.json")));

        // The disk is a worker's matter, who needs real time.
        void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() => run.Hand.Until(condition, 0.1), TimeSpan.FromSeconds(30)));
    }
}
