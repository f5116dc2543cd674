/*
 * Follows a language and an optional country through two steps: Window.LanguageOf makes one
 * language tag of them, and CountryCodes.ForBoards makes a country of that tag, so "pt" with "BR"
 * ends at "PT".
 */
using Tavolix.Server;

namespace Tavolix.Desktop;

public class WindowTests
{
    [Theory]
    [InlineData("de", "AT", "de", "DE")]
    [InlineData("pt", "BR", "pt", "PT")]
    [InlineData("en", "GB", "en", "US")]
    [InlineData("zh", "CN", "zh", "CN")]
    [InlineData("zh", null, "zh", "CN")]
    [InlineData("zh", "TW", "zh-Hant", "TW")]
    [InlineData("zh", "Hant-HK", "zh-Hant", "TW")]
    [InlineData(null, null, "", "US")]
    public void Only_of_Chinese_does_the_country_count(string? language, string? country, string expected, string board)
    {
        string passedOn = Window.LanguageOf(language, country);
        Assert.Equal((expected, board), (passedOn, CountryCodes.ForBoards(passedOn)));
    }
}
