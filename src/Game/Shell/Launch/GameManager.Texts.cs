using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tavolix.Shell;

// Texts in the player's language, and what the present level introduces.
public sealed partial class GameManager
{
    /// <summary>What each label shows, to be written anew in another language. Labels that are gone are not kept.</summary>
    readonly ConditionalWeakTable<Label, Func<string>> localizeTxts = [];

    static LanguageGlobalConfig Texts => LanguageGlobalConfig.Instance;
    static string Language => SettingDataSave.Instance.GetLanguage().Value;

    public TextData GetTextData(int textId) => Texts.GetTextData(Language, textId);
    /// <param name="root">The text in English.</param>
    public TextData GetTextData(string root) => Texts.GetTextData(Language, root);
    public FontChain? GetFont() => Texts.GetTextFont(Language);

    public void GetLocalizeTxt(Label txt, int textId) => Localize(txt, () => GetTextData(textId).textValue);

    /// <summary>A text that nobody has translated is shown as it is.</summary>
    /// <param name="values">Stand for {0}, {1} and so on.</param>
    public void GetLocalizeTxt(Label txt, string root, params object[] values) => Localize(txt, () =>
    {
        string text = GetTextData(root).textValue is { Length: > 0 } translated ? translated : root;
        return values is [] ? text : string.Format(CultureInfo.InvariantCulture, text, values);
    });

    void Localize(Label txt, Func<string> text)
    {
        localizeTxts.AddOrUpdate(txt, text);
        Write(txt, text);
    }

    void Write(Label txt, Func<string> text)
    {
        txt.Text = text();
        if (GetFont() is { } font) txt.Style = txt.Style with { Font = font };
    }

    public void OnLanguageChanged(string language)
    {
        foreach (var (txt, text) in localizeTxts)
            if (!txt.IsMissing()) Write(txt, text);
    }

    /// <summary>The booster that this level brings, unless it has been explained.</summary>
    public BoosterData? GetTutBooster() =>
        ItemGlobalConfig.Instance.GetBoosterData(Level) is { } booster && !IsExplained(booster.BoosterType) ? booster : null;

    /// <summary>The piece that this level brings, or one on its board that has not been explained.</summary>
    public BlockData? GetTutBlock()
    {
        if (ItemGlobalConfig.Instance.GetBlockData(Level) is { } block) return IsExplained(block.blockType) ? null : block;
        return ItemGlobalConfig.Instance.GetBlockData(GetBlockTypeByLevel());
    }

    public SpecialUnitContainer GetBlockTypeByLevel() => GamePlayManager.Instance.GetSpecialUnitContainer();

    static bool IsExplained(Enum type) => ResourceDataSave.Instance.CheckTutorialCompleted(type.ToString());

    /// <summary>"21_40" for level 21.</summary>
    public string GetGroup20Name() => GroupName(20);
    public string GetGroup50Name() => GroupName(50);

    /// <summary>The first node of exactly that name, depth first from the parent itself, inactive ones included.</summary>
    public Node? GetTransformWithNameInChild(Node parent, string name)
    {
        if (parent.Name == name) return parent;
        foreach (var child in parent.Children)
            if (GetTransformWithNameInChild(child, name) is { } found) return found;
        return null;
    }

    string GroupName(int size)
    {
        int before = (Level - 1) / size * size;
        return $"{before + 1}_{before + size}";
    }
}
