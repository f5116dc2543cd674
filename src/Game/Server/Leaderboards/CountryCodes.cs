namespace Tavolix.Server;

/// <summary>
/// Guesses the player's country from the device's language. The boards and the weekly contest each have their table, and they
/// differ: a Catalan plays for Spain in the contest, and on the boards for the United States like everybody unknown.
/// </summary>
public static class CountryCodes
{
    const string Shared = "ar:SA be:BY bg:BG cs:CZ da:DK de:DE el:GR es:ES et:EE fi:FI fr:FR he:IL hu:HU id:ID is:IS it:IT ja:JP ko:KR "
        + "lt:LT lv:LV nb:NO nl:NL nn:NO no:NO pl:PL pt:PT ro:RO ru:RU sk:SK sl:SI sr:RS sv:SE th:TH tr:TR uk:UA vi:VN zh:CN zh-TW:TW zh-Hant:TW";

    static readonly Dictionary<string, string> boards = Table(Shared
        + " sq:AL hy:AM az:AZ bn:BD dz:BT bo:CN ab:GE ka:GE hr:HR hi:IN ky:KG km:KH kk:KZ lo:LA si:LK mk:MK my:MM mn:MN ms:MY ne:NP ur:PK"
        + " tg:TJ tk:TM crh:UA uz:UZ ady:RU av:RU ba:RU bua:RU ce:RU cv:RU dar:RU myv:RU inh:RU kbd:RU krc:RU lbe:RU lez:RU chm:RU mdf:RU"
        + " nog:RU os:RU sah:RU tab:RU tt:RU udm:RU vep:RU vot:RU");

    static readonly Dictionary<string, string> contest = Table(Shared + " af:ZA eu:ES ca:ES fo:FO hr:RS bs:RS sh:RS");

    /// <returns>In upper case.</returns>
    public static string ForBoards(string language) => boards.GetValueOrDefault(language, "US");

    /// <returns>In lower case.</returns>
    public static string ForContest(string language) => contest.GetValueOrDefault(language, "US").ToLowerInvariant();

    static Dictionary<string, string> Table(string pairs) => pairs.Split(' ').ToDictionary(pair => pair[..^3], pair => pair[^2..]);
}
