using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;
using Tavolix.PlayerState;

namespace Tavolix.Levels.Design;

/// <summary>How a level might be laid out, for the designers to talk about.</summary>
public sealed class ProposalLevelData
{
    public int Level;
    public string Difficulty = "";
    public int TotalSkewers;
    public string[] ProposalLayout = [];
    public string SpecialElements = "";
}

public sealed class ProposalLevelDataList
{
    public ProposalLevelData[] levels = [];
}

/// <summary>
/// What designers choose from: the skewers' pictures by id, and a proposal for each level, from a file, from the levels that
/// stand or from their spreadsheet.
/// </summary>
sealed class EditorSkewerSelect(EditorProposalReader reader)
{
    /// <summary>Names of pictures; a food's id is its index.</summary>
    public string[] SkewerArray { get; init; } = [];
    public string KeySprite { get; init; } = "skewers/special-200";
    public string StoneSprite { get; init; } = "skewers/special-201";
    public ProposalLevelDataList ProposalLevelDataList { get; private set; } = new();

    public string? TryGetSkewerObject(int index) => SkewerArray.ElementAtOrDefault(index) ?? TryGetSpecialSkewerObject(index);

    public string? TryGetSpecialSkewerObject(int index) =>
        index == GameStaticData.KeySkewerIndex ? KeySprite : index == GameStaticData.StoneSkewerIndex ? StoneSprite : null;

    public int TryGetSkewerIndex(string sprite) =>
        sprite == KeySprite ? GameStaticData.KeySkewerIndex
        : sprite == StoneSprite ? GameStaticData.StoneSkewerIndex
        : Array.IndexOf(SkewerArray, sprite);

    /// <summary>Every choice for a place, the empty one first.</summary>
    public IEnumerable<(string? Text, int Value)> GetAllSkewerObjects() => SkewerArray.Prepend(null).Select((name, i) => (name, i - 1));

    public void Initialize(string proposalText) => ProposalLevelDataList = FieldJson.Read<ProposalLevelDataList>(proposalText) ?? new();
    public string ProposalText() => FieldJson.Write(ProposalLevelDataList);

    public ProposalLevelData? GetProposalLevelData(int level) => Listed(level) ?? reader.GetProposalLevelData(level);

    ProposalLevelData? Listed(int level) => Array.Find(ProposalLevelDataList.levels, proposal => proposal.Level == level);

    /// <summary>One proposal for each level up to there; where nothing is known, a plain board.</summary>
    public void Generate(int max) => ProposalLevelDataList = new()
    {
        levels = [.. Enumerable.Range(1, max).Select(level => GetProposalLevelData(level)
            ?? new() { Level = level, Difficulty = "None", ProposalLayout = ["B B B", "B B B", "B B B", "B B B"] })],
    };

    /// <summary>Takes over the layouts of the spreadsheet. Ends with an exception when it has no row for a level.</summary>
    public async Task CheckProposalData(int maxLevel)
    {
        var rows = await ASheetTable.GetDataTable(DefaultGlobalConfig.LinkSheet, "LevelProposal")
            ?? throw new InvalidOperationException("The spreadsheet did not answer");
        for (int level = 1; level <= maxLevel; level++)
        {
            var proposal = Listed(level);
            if (proposal is null)
            {
                proposal = new() { Level = level };
                ProposalLevelDataList.levels = [.. ProposalLevelDataList.levels.Append(proposal).OrderBy(known => known.Level)];
            }
            string number = $"{level}";
            proposal.ProposalLayout = rows.First(row => row["Level"] == number)["ProposalCode"].Split('\n', StringSplitOptions.TrimEntries);
        }
    }
}
