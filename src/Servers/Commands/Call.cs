using System.Globalization;

namespace Tavolix.Servers;

/// <summary>One game command inside its transaction.</summary>
/// <param name="Sender">A registered player; 0 for the commands that have no sender.</param>
sealed record Call(Sql Db, Fields Body, long Now, long Sender)
{
    /// <summary>No list in a reply is longer.</summary>
    public const int MostRows = 200;

    /// <summary>The rank of who is not on a board. The game would keep a 0 as a rank.</summary>
    public const int Unranked = -1;

    /// <summary>The data of a reply that has nothing to tell.</summary>
    public static readonly object Done = new { };

    /// <summary>The points of one won level.</summary>
    public long Points => Body.Number("sc", min: 1, max: 5);

    public (long Skip, long Limit) Page(string skipKey = "sk", string limitKey = "lm") =>
        (Body.OptionalNumber(skipKey) ?? 0, Math.Min(Body.OptionalNumber(limitKey) ?? MostRows, MostRows));

    /// <summary>Player ids travel as text. What is no id gives 0, which nobody has.</summary>
    public static long PlayerId(string text) => text is not ['0', ..] && text.All(char.IsAsciiDigit)
        && long.TryParse(text, CultureInfo.InvariantCulture, out long id) ? id : 0;
}
