namespace Tavolix.PlayerState;

/// <summary>All texts of the game, by number and language. What a language lacks is shown in English.</summary>
public sealed class LanguageGlobalConfig : ConfigAsset<LanguageGlobalConfig>
{
    const string Fallback = nameof(SystemLanguage.English);

    readonly HashSet<int> unknown = [];

    /// <summary>The document and tab that <see cref="FetchLanguageData"/> reads.</summary>
    public string linkSheetId = "";
    public string sheet = "Language";
    /// <summary>The languages that players can choose.</summary>
    public List<SystemLanguage> listLanguage = [SystemLanguage.English];
    /// <summary>Those that were asked for so far.</summary>
    public List<LanguageContainer> languageContainers = [];

    public SystemLanguage GetLanguage(SystemLanguage language) => listLanguage.Contains(language) ? language : SystemLanguage.English;

    public LanguageContainer GetLanguageContainer(string language)
    {
        var named = Enum.Parse<SystemLanguage>(language);
        foreach (var known in languageContainers)
            if (known.language == named) return known;
        var loaded = LanguageContainer.Load(named);
        languageContainers.Add(loaded);
        return loaded;
    }

    public TextData FetchTextData(string language, int textId) => GetLanguageContainer(language).GetTextData(textId);

    /// <summary>A number that not even English has gives an empty text and one error in the log. 0 stands for no text.</summary>
    public TextData GetTextData(string language, int textId)
    {
        if (FetchTextData(language, textId) is { textValue.Length: > 0 } text) return text;
        text = FetchTextData(Fallback, textId);
        if (text.textValue == "" && textId != 0 && unknown.Add(textId)) Log.Error($"There is no text {textId}");
        return text;
    }

    /// <param name="root">The text in English.</param>
    public TextData GetTextData(string language, string root) => GetTextData(language, GetLanguageContainer(Fallback).GetTextId(root));

    public TextData GetCurrentTextData(int textId) => GetTextData(SettingDataSave.Instance.GetLanguage().Value, textId);

    public FontChain? GetTextFont(string language) => GetLanguageContainer(language).font;

    public FontChain? GetCurrentFont() => GetTextFont(SettingDataSave.Instance.GetLanguage().Value);

    /// <summary>For designers: lays the sheet's texts over those of the files, for this run.</summary>
    public async Task FetchLanguageData()
    {
        linkSheetId = DefaultGlobalConfig.LinkSheet;
        ImportTexts(await ASheetTable.GetDataTable(linkSheetId, sheet) ?? []);
    }

    /// <summary>Rows have an "Id" and a column for each language. Empty cells change nothing.</summary>
    public void ImportTexts(IEnumerable<Dictionary<string, string>> rows)
    {
        foreach (var row in rows.Where(row => row.GetValueOrDefault("Id") is not (null or "" or "-1")))
        {
            foreach (string language in listLanguage.Select(language => $"{language}"))
            {
                if (row.GetValueOrDefault(language) is { Length: > 0 } cell) FetchTextData(language, row["Id"].ConvertToInt()).textValue = cell;
            }
        }
    }
}
