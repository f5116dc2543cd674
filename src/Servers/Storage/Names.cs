namespace Tavolix.Servers;

static class Names
{
    /// <summary>The form in which names are compared and searched. SQLite's own folding of case knows only ASCII.</summary>
    public static string Fold(string name) => name.ToUpperInvariant();
}
