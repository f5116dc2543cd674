namespace Tavolix.Server;

static class ServerTexts
{
    /// <summary>For a prize that was not claimed in time.</summary>
    public const int TooLate = 4246;

    /// <summary>An English message in the player's language; as it is when the game's texts do not hold it.</summary>
    public static string Translate(string english) =>
        LanguageGlobalConfig.Instance.GetTextData(SettingDataSave.Instance.GetLanguage(), english).textValue is { Length: > 0 } text ? text : english;
}
