/*
 * Tests how labels get their text by id from the language in use. Teach adds a language's texts
 * and font to the shared config, after which SetLanguage switches, and labels with a localizing
 * component change along. The second test covers a text that asks for more values than it is
 * given.
 */
namespace Tavolix.UiKit;

public sealed class LocalizedTextTests
{
    static void Teach(SystemLanguage language, FontChain? font, params (int Id, string Text)[] texts) =>
        LanguageGlobalConfig.Instance.languageContainers.Add(new LanguageContainer(language)
        {
            font = font, textData = texts.ToDictionary(text => text.Id, text => new TextData(text.Id, text.Text)),
        });

    [Fact]
    public void Labels_follow_the_language()
    {
        using var world = new EmptyWorld();
        Teach(SystemLanguage.English, FontChain.Heavy, (1, "Next"), (2, "Win {0} levels"), (3, "Home"));
        Teach(SystemLanguage.Vietnamese, FontChain.Bold, (1, "Tiếp"), (2, "Thắng {0} màn"), (3, ""));
        SettingDataSave.Instance.SetLanguage("English");
        var canvas = new Node("Canvas");
        var next = Kit.Text(canvas, 1, Look.ButtonText);
        var home = Kit.Text(canvas, 3);
        var goal = Kit.Text(canvas, "");
        goal.Node.Add(new LocalizeTextFormat { textId = 2, formatArgs = ["3"] });
        var once = Kit.Text(canvas, "");
        once.SetLocalizeTextFormat(2, 5);
        Assert.Equal(["Next", "Home", "Win 3 levels", "Win 5 levels"], Texts());

        SettingDataSave.Instance.SetLanguage("Vietnamese");
        // Vietnamese has an empty text for 3, so Home stays English. The last label was formatted
        // once, without a component, and keeps its old text.
        Assert.Equal(["Tiếp", "Home", "Thắng 3 màn", "Win 5 levels"], Texts());
        Assert.Same(FontChain.Bold, next.Style.Font);
        Assert.Equal(3, world.Logged.Count(line => line.StartsWith("Set font ", StringComparison.Ordinal)));

        next.Get<LocalizeText>()!.SetTextId(3);
        // This label showed another text before, so Home comes from the English fallback and isn't
        // just left over.
        Assert.Equal("Home", next.Text);
        // Reads the labels anew at each call, so the same line serves before and after the switch.
        string[] Texts() => [next.Text, home.Text, goal.Text, once.Text];
    }

    [Fact]
    public void A_text_with_too_few_values_is_reported_with_its_place()
    {
        using var world = new EmptyWorld();
        world.ExpectError("Error setting localized text");
        Teach(SystemLanguage.English, null, (1, "{0} of {1}"));
        var title = new Node("Title", new Node("Popup"));
        var label = title.Add<Label>();
        // The text needs two values and gets one. The label must end up empty, and the log must
        // name both its path and the text id.
        title.Add(new LocalizeTextFormat { textId = 1, formatArgs = ["3"] });
        Assert.Equal("", label.Text);
        Assert.Contains("Scene/Popup/Title/", world.Logged);
        Assert.Contains(world.Logged,
            line => line.StartsWith("Error setting localized text for textId 1 and language English: ", StringComparison.Ordinal));
    }
}
