/*
 * Checks how labels get their texts and how a level number becomes a group name. The label test
 * loads the content folder because it compares with the translations there; the group test needs
 * no more than a level in the profile.
 */
namespace Tavolix.Shell;

public class GameTextsTests
{
    const int Claim = 51, Level = 13;

    [Fact]
    public void Labels_follow_the_language_by_what_they_showed_last()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var game = GameManager.Instance;
        world.Run.Frames();
        var (byId, byRoot, unknown, gone) = (Text(), Text(), Text(), Text());
        game.GetLocalizeTxt(byId, Claim);
        // The same label is set twice, so the change of language must go by Level, its latest id.
        game.GetLocalizeTxt(byId, Level);
        // This label is given a text instead of an id, and must still be translated.
        game.GetLocalizeTxt(byRoot, game.GetTextData(Claim).textValue);
        game.GetLocalizeTxt(unknown, "Never translated");
        game.GetLocalizeTxt(gone, Claim);
        // Destroyed before the language changes, it has to keep its old "Claim".
        gone.Node.DestroyNow();
        Assert.Equal("Level", byId.Text);

        SettingDataSave.Instance.SetLanguage("Spanish");
        Assert.Equal([Spanish(Level), Spanish(Claim), "Never translated", "Claim"], [byId.Text, byRoot.Text, unknown.Text, gone.Text]);
        Assert.NotEqual("Claim", byRoot.Text);

        static Label Text() => new Node("Text").Add<Label>();
        static string Spanish(int id) => LanguageGlobalConfig.Instance.GetTextData("Spanish", id).textValue;
    }

    /// <summary>
    /// Both sides of a border are tried: 20 ends the first group of twenty and 21 begins the next.
    /// </summary>
    [Theory]
    [InlineData(1, "1_20", "1_50")]
    [InlineData(20, "1_20", "1_50")]
    [InlineData(21, "21_40", "1_50")]
    [InlineData(51, "41_60", "51_100")]
    public void Levels_have_groups(int level, string ofTwenty, string ofFifty)
    {
        using var world = new EmptyWorld();
        UserProfileDataSave.Instance.Level.Value = level;
        Assert.Equal((ofTwenty, ofFifty), (GameManager.Instance.GetGroup20Name(), GameManager.Instance.GetGroup50Name()));
    }
}
