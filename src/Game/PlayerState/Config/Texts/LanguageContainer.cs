using System.Globalization;
using System.Text.Json;

namespace Tavolix.PlayerState;

/// <summary>The texts of one language and the font they are set in.</summary>
public sealed class LanguageContainer(SystemLanguage language)
{
    public SystemLanguage language = language;
    /// <summary>None leaves a label the font it has.</summary>
    public FontChain? font;
    public Dictionary<int, TextData> textData = [];

    /// <summary>Reads content/texts/Language.json; a language without that file has no texts.</summary>
    public static LanguageContainer Load(SystemLanguage language)
    {
        string path = $"texts/{language}.json";
        if (!World.Current.Assets.Exists(path)) return new(language);
        var texts = World.Current.Assets.Require(path,
            static file => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)))!;
        return new(language)
        {
            font = FontChain.Heavy,
            textData = texts.ToDictionary(
                text => int.Parse(text.Key, CultureInfo.InvariantCulture),
                text => new TextData(int.Parse(text.Key, CultureInfo.InvariantCulture), text.Value)),
        };
    }

    /// <summary>Never missing: an unknown id gets an empty text.</summary>
    public TextData GetTextData(int textId) =>
        textData.TryGetValue(textId, out var text) ? text : textData[textId] = new TextData(textId, "");

    /// <summary>0 for a text that is not there.</summary>
    public int GetTextId(string textValue) => textData.Values.FirstOrDefault(text => text.textValue == textValue)?.textId ?? 0;
}

public sealed class TextData(int textId, string textValue)
{
    public int textId = textId;
    public string textValue = textValue;
}
