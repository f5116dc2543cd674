/*
 * Tests the way between levels and proposals, the short layouts of letters that sketch a level row
 * by row. EditorProposalReader draws the letters from a level, and LevelDesignCsvGenerate puts
 * them into a spreadsheet line with other figures. EditorSkewerSelect makes proposals from the
 * levels that a given function returns, writes them as text, reads that text back and replaces
 * single ones from the remote sheet. It also translates between food ids and pictures.
 */
using Tavolix.Levels.Design;

namespace Tavolix.Levels;

public class ProposalTests
{
    /// <summary>
    /// The grills stand in three rows by their y, at 3, 0 and -3. Each holds two pieces of kind 4
    /// and an empty place, marked by -1.
    /// </summary>
    static LevelData Level()
    {
        GrillData Grill(float x, float y, GrillType type, GrillState state) => new()
        {
            GrillPosition = new(x, y, 0),
            GrillType = type, GrillStartState = state,
            LayerDataArray = [new() { SkewerDataArray = [new() { SkewerID = 4, IsPacked = true }, new() { SkewerID = 4 }, new() { SkewerID = -1 }] }],
        };
        return new()
        {
            LevelSize = new(2, 3),
            GrillDataArray =
            [
                Grill(-2, 3, GrillType.Normal, GrillState.Open), Grill(2, 3, GrillType.Switchable, GrillState.LockBySwitch),
                Grill(-2, 0, GrillType.Normal, GrillState.LockByKey), Grill(2, 0, GrillType.Spicy, GrillState.Open),
                Grill(0, -3, GrillType.Single, GrillState.Open),
            ],
            ConveyorData =
                new() { HasConveyor = true, ConveyorLayerData = new() { SkewerDataArray = [new() { SkewerID = 4 }, new() { SkewerID = 200 }] } },
            ShipperActive = [3, 9], CustomerActive = [5],
        };
    }

    [Fact]
    public void A_level_becomes_letters_and_a_line()
    {
        // The grill locked by a key gives no letter, which leaves its row with C alone. A single
        // grill takes a row of its own, written as three letters.
        Assert.Equal(["B E", "C", "I I I"], EditorProposalReader.GetProposalLayout(Level()));
        Assert.Equal("7\t=\"B E \"&CHAR(10)&\"C \"&CHAR(10)&\"P \"&CHAR(10)&\"I I I \"\t4\t12\t5\t0\t3,9\t5",
            LevelDesignCsvGenerate.GetLevelData(7, Level()));
    }

    [Fact]
    public void Proposals_come_from_levels_and_from_the_spreadsheet()
    {
        var proposals = new EditorSkewerSelect(new(level => level == 2 ? Level() : null));
        proposals.Generate(3);
        // Levels 1 and 3 do not exist for the given function, so they get the standard layout of
        // four full rows and the difficulty None.
        Assert.Equal(["B B B|B B B|B B B|B B B None", "B E|C|I I I ", "B B B|B B B|B B B|B B B None"],
            proposals.ProposalLevelDataList.levels.Select(proposal => $"{string.Join('|', proposal.ProposalLayout)} {proposal.Difficulty}"));

        using var world = new EmptyWorld();
        Http.Shared = new Http(new Answering(_ => """[{"Level":1,"ProposalCode":"B B \n\nP "}]"""));
        ASheetTable.ServiceAddress = "http://sheets.invalid/";
        var read = new EditorSkewerSelect(new(_ => null));
        // Starts from the text that the first selector wrote, so that afterwards one proposal can
        // come from the sheet and the other from the text.
        read.Initialize(proposals.ProposalText());
        world.Finish(read.CheckProposalData(1));
        // The sheet's layout is split at line breaks and loses the blanks at the ends of its
        // lines, but the empty line stays as a row.
        Assert.Equal(["B B", "", "P"], read.GetProposalLevelData(1)!.ProposalLayout);
        Assert.Equal(["B E", "C", "I I I"], read.GetProposalLevelData(2)!.ProposalLayout);
        // The sheet answers with level 1 only, so asking it for level 2 fails instead of quietly
        // keeping the proposal from the text.
        Assert.Throws<InvalidOperationException>(() => world.Finish(read.CheckProposalData(2)));
    }

    [Fact]
    public void Each_row_of_a_level_as_people_write_it_stands_by_itself() => Assert.Equal(["B C", "B B B", "P", "I I I"],
        EditorProposalReader.GetProposalLayout(LevelSource.Read("""
            { "seconds": 9, "belt": { "at": [0, -7], "food": "1" },
              "grills": [{ "at": [-2, 3] }, { "at": [2, 3], "kind": "Spicy" }, { "at": [-2, 0] }, { "at": [0, 0] }, { "at": [2, 0] },
                { "at": [0, -3], "kind": "Single" }] }
            """).ToData()));

    /// <summary>
    /// An id is an index into SkewerArray, except that 200 leads to KeySprite. Ids outside the
    /// array, here 2 and -1, give null, and an unknown picture gives -1.
    /// </summary>
    [Theory]
    [InlineData(1, "fish"), InlineData(200, "key"), InlineData(2, null), InlineData(-1, null)]
    public void Ids_and_pictures_lead_to_each_other(int id, string? picture)
    {
        var choice = new EditorSkewerSelect(new(_ => null)) { SkewerArray = ["corn", "fish"], KeySprite = "key" };
        Assert.Equal(picture, choice.TryGetSkewerObject(id));
        Assert.Equal(picture is null ? -1 : id, choice.TryGetSkewerIndex(picture ?? "unknown"));
    }
}
