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

/// <summary>The list of proposals: from a file, from the levels that stand, and from the designers' spreadsheet.</summary>
sealed class Proposals(Func<int, LevelData?> standing)
{
    public ProposalLevelDataList List { get; private set; } = new();

    public void Read(string json) => List = FieldJson.Read<ProposalLevelDataList>(json) ?? new();
    public string Write() => FieldJson.Write(List);

    public ProposalLevelData? Find(int level) => List.levels.FirstOrDefault(proposal => proposal.Level == level)
        ?? (standing(level) is { } data ? new() { Level = level, ProposalLayout = LayoutCode.Layout(data) } : null);

    /// <summary>One proposal for each level up to there; where nothing is known, a plain board.</summary>
    public void Generate(int max) => List = new()
    {
        levels = [.. Enumerable.Range(1, max).Select(level => Find(level)
            ?? new() { Level = level, Difficulty = "None", ProposalLayout = ["B B B", "B B B", "B B B", "B B B"] })],
    };

    /// <summary>Takes over the layouts of the spreadsheet. Ends with an exception when it has no row for a level.</summary>
    public async Task CheckProposalData(int maxLevel)
    {
        var rows = await ASheetTable.GetDataTable(DefaultGlobalConfig.LinkSheet, "LevelProposal")
            ?? throw new InvalidOperationException("The spreadsheet did not answer");
        for (int level = 1; level <= maxLevel; level++)
        {
            var proposal = List.levels.FirstOrDefault(known => known.Level == level);
            if (proposal is null)
            {
                proposal = new() { Level = level };
                List.levels = [.. List.levels.Append(proposal).OrderBy(known => known.Level)];
            }
            string number = $"{level}";
            proposal.ProposalLayout = rows.First(row => row["Level"] == number)["ProposalCode"].Split('\n', StringSplitOptions.TrimEntries);
        }
    }
}
