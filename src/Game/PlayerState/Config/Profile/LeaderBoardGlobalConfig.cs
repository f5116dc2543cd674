/*
 * Draws list positions at random and turns a position back into a name.
 */
namespace Tavolix.PlayerState;

/// <summary>First and last names for made-up players of a leaderboard.</summary>
public sealed class LeaderBoardGlobalConfig : ConfigAsset<LeaderBoardGlobalConfig>
{
    public List<string> strName = [];
    public List<string> strLastName = [];

    /// <summary>
    /// Reordering the list changes which name an index gives; an index outside it throws.
    /// </summary>
    public string GetName(int index) => strName[index];
    public string GetLastName(int index) => strLastName[index];
    public int GetNameIndex() => RandomSource.Shared.Range(0, strName.Count);
    public int GetLastNameIndex() => RandomSource.Shared.Range(0, strLastName.Count);
}
