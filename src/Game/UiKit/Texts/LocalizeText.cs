using R3;

namespace Tavolix.UiKit;

/// <summary>Keeps a label in the player's language, from its creation to its end.</summary>
public abstract class LocalizedLabel : Component
{
    public int textId;
    /// <summary>The label on the same object unless another is given.</summary>
    public Label txt = null!;

    public ReactiveValue<string>? Language { get; private set; }

    public abstract void OnLanguageChanged(string language);

    public void SetTextId(int id)
    {
        textId = id;
        if (Language is not null) OnLanguageChanged(Language.Value);
    }

    protected string Text(string language) => LanguageGlobalConfig.Instance.GetTextData(language, textId).textValue;

    protected override void OnCreated()
    {
        txt ??= Get<Label>()!;
        Language = SettingDataSave.Instance.GetLanguage();
        Language.ReactiveProperty.Subscribe(OnLanguageChanged).RegisterTo(Life);
    }
}

/// <summary>A fixed text, in the font of its language.</summary>
public class LocalizeText : LocalizedLabel
{
    protected virtual string Write(string text) => text;

    public override void OnLanguageChanged(string language)
    {
        try
        {
            txt.Text = Write(Text(language));
            if (LanguageGlobalConfig.Instance.GetTextFont(language) is not { } font || font.Name == txt.Style.Font.Name) return;
            Log.Info($"Set font {font.Name} and old font {txt.Style.Font.Name} for textId {textId} and language {language}");
            txt.Style = txt.Style with { Font = font };
        }
        catch (Exception failure)
        {
            Log.Info(PathOf(Node));
            Log.Error($"Error setting localized text for textId {textId} and language {language}: {failure.Message}");
        }
    }

    static string PathOf(Node? node) => node is null ? "" : $"{PathOf(node.Parent)}{node.Name}/";
}

/// <summary>A text with places for values that never change.</summary>
public sealed class LocalizeTextFormat : LocalizeText
{
    public string[]? formatArgs;

    protected override string Write(string text) => formatArgs is { Length: > 0 } ? string.Format(text, formatArgs) : text;
}

/// <summary>Changes the words and leaves the font alone.</summary>
public sealed class LocalizeNormalText : LocalizedLabel
{
    public override void OnLanguageChanged(string language) => txt.Text = Text(language);
}
