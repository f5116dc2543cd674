namespace Tavolix.UiKit;

/// <summary>Writes a text in the present language once; it does not follow when the player chooses another.</summary>
public static class LocalizeTextExtension
{
    public static void SetLocalizeText(this Label txt, int id) => Write(txt, Kit.Text(id));

    public static void SetLocalizeTextFormat(this Label txt, int id, params object[] args) => Write(txt, Kit.Text(id, args));

    static void Write(Label txt, string text)
    {
        txt.Text = text;
        if (LanguageGlobalConfig.Instance.GetCurrentFont() is { } font && font != txt.Style.Font) txt.Style = txt.Style with { Font = font };
    }
}
