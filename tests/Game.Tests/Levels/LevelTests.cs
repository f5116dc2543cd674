/*
 * Tests the levels from three sides: the shipped files against the design rules, small boards
 * written as text against the rehearsal, and whole games played through the real board. Shipped
 * levels need an EmptyWorld that points at the content folder, because the configuration is read
 * through it. Rules.Broken judges a level without playing it, Rehearsal.Play plays it in the head,
 * and Solver plays it through the pointer. Sketches and level files share one notation: a slash
 * parts the layers of a grill, a number is a kind of food and a dash is an empty place.
 */
using System.Text.Json;
using Tavolix.Levels.Design;
using Tavolix.Levels.Play;
using Tavolix.Stage;

namespace Tavolix.Levels;

public class LevelTests
{
    [Fact]
    public void Every_level_is_there_and_keeps_the_rules()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        var list = LevelGlobalConfig.Instance;
        // Compares the numbers in order, so a gap, a duplicate or a level out of place fails as
        // well as a wrong count.
        Assert.Equal(Enumerable.Range(1, list.LevelMax), list.LevelConfigs.Select(config => config.level));
        foreach (var config in list.LevelConfigs)
        {
            // The faults are turned into text with the level number, because Assert.Empty prints
            // what it finds and would otherwise not say which level is at fault.
            Assert.Empty(Rules.Broken(FactoryManager.ReadLevel(config.levelDataTextAsset)!, config.level)
                .Select(fault => $"{config.level}: {fault}"));
            Assert.InRange(config.GetTime(), 60, 300);
        }
    }

    /// <summary>A shuffle scatters every kind over all layers, so among many kinds the gift would end the level that presents it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_level_that_gives_the_first_shuffle_can_be_won_after_it(int seed)
    {
        // The save is changed before launch, so the game starts on the very level that unlocks the
        // shuffle and presents it there.
        using var run = new GameRun(new Options { Seed = seed }, () => UserProfileDataSave.Instance.Level.Value
            = ItemGlobalConfig.Instance.GetBoosterData(BoosterType.Swap)!.UnlockLevel).Started();
        run.Play("dismiss; tap BtnPlay; tap Got it!; wait 3; tap BoosterSelectors[1]; wait 3");
        // The presented shuffle has to be spent before the level is played to its end; otherwise
        // the win would say nothing about a shuffled board.
        Assert.Equal(0, ResourceDataSave.Instance.GetReactiveValue(BoosterType.Swap).Value);
        run.Play("win");
    }

    [Theory]
    [InlineData(25), InlineData(78), InlineData(260)]
    public void A_shuffle_at_the_beginning_leaves_a_way_on(int level)
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        string file = LevelGlobalConfig.Instance.GetLevelConfig(level).levelDataTextAsset;
        // Hands over a way to read the level instead of a level, so that DeadEnds can read it anew
        // whenever it needs an unshuffled board. Some dead ends are tolerated, up to MostDeadEnds.
        Assert.InRange(OpeningShuffle.DeadEnds(() => FactoryManager.ReadLevel(file)!), 0, OpeningShuffle.MostDeadEnds);
    }

    /// <summary>Each piece is explained on the level that the tuning names, so it has to be there and not before.</summary>
    [Fact]
    public void New_pieces_come_when_they_are_introduced()
    {
        using var world = new EmptyWorld(content: ContentFolder.Find());
        // The block type stands on both sides only so that a failure names the piece.
        foreach (var block in ItemGlobalConfig.Instance.BlockDatas)
            Assert.Equal((block.blockType, block.unlockLevel),
                (block.blockType, LevelGlobalConfig.Instance.GetFirstLevelHasFeature(block.blockType)));
    }

    /// <summary>
    /// The faults are compared whole and in order, so a case also shows which rules its board
    /// keeps. In the second case kind 1 occurs four times, and the extra piece is the fourth in its
    /// layer, which breaks two rules at once. With a lid of 2 sets and a visit at 1, the guests
    /// arrive while the lid still needs a set.
    /// </summary>
    [Theory]
    [InlineData("0 0 1 / 2", "", "", "not in threes: 0, 1, 2", "fewer than three kinds")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2 1", "", "", "not in threes: 1", "a layer is too long")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "key", "", "a key is missing")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "0 sets", "", "a lid counts to nothing")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "food 3", "", "a lid waits for food that is not there")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "ad", "", "food lies under an advert")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "clock", "", "only switchable grills open by the clock")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "", "1", "a rider comes too late", "a customer comes too late")]
    [InlineData("0 0 0 / 1 1 1 / 2 2 2", "2 sets", "1", "a rider comes too late", "a customer comes too late",
        "a guest comes while a lid still counts")]
    [InlineData("0 0 0 / 1 1 1", "", "", "fewer than three kinds")]
    [InlineData("0 0 0f / 1 1 1 / 2 2 2", "", "", "a shuffle could leave too few sets to melt the ice")]
    public void A_broken_rule_is_named(string food, string lid, string visit, params string[] faults)
    {
        // An empty text means no visits. One number serves customers and riders alike, which is
        // why their faults appear in pairs.
        int[] visits = int.TryParse(visit, out int after) ? [after] : [];
        var level = new LevelSource
        { Seconds = 60, Customers = visits, Riders = visits, Grills = [new GrillSource { At = [0, 0], Food = food, Lid = lid }] };
        Assert.Equal(faults, Rules.Broken(level.ToData(), 10));
    }

    /// <summary>
    /// The slips are an unknown lid, a food that is no number and a misspelt member. Reading and
    /// converting are both inside the checked call, so either step may be the one to refuse.
    /// </summary>
    [Theory]
    [InlineData("""{ "seconds": 60, "grills": [{ "at": [0, 0], "lid": "luck", "food": "0 0 0" }] }""")]
    [InlineData("""{ "seconds": 60, "grills": [{ "at": [0, 0], "food": "0 x 0" }] }""")]
    [InlineData("""{ "seconds": 60, "gril": [] }""")]
    public void A_slip_in_a_file_is_no_level(string text) => Assert.Throws<JsonException>(() => LevelSource.Read(text).ToData());

    /// <summary>
    /// Every kind occurs exactly three times on each board, so a lost board is lost for want of
    /// moves, not of food. In the first, the 0 of the second grill completes the first grill, the
    /// lone 1 then fills the place it left, and the 2s below meet in the same way.
    /// </summary>
    [Theory]
    [InlineData(true, "0 0 -", "0 1 1 / 2 2 -", "1 - - / 2 - -")]
    [InlineData(false, "0 0 1", "1 2 2", "3 3 1", "0 2 3")]       // no place is free
    [InlineData(false, "0l 1 2", "0l 1 2", "0 1 2")]               // chained apart
    [InlineData(true, "0f 0 0", "1 1 2 / 3 3 4", "1 2 2 / 3 4 4", "- - -")]
    public void The_head_knows_which_boards_can_be_won(bool canBeWon, params string[] grills) =>
        Assert.Equal(canBeWon, Rehearsal.Play(LevelSketch.Of(grills), seed: 0).IsWon);

    /// <summary>The only set in sight after the first lies under a lid, which opens at once or only for the very last set.</summary>
    [Theory]
    [InlineData(1, true), InlineData(31, false)]
    public void A_guest_who_wishes_for_what_is_out_of_reach_loses_the_rehearsal(int setsToOpen, bool isWon)
    {
        // Kind 0 makes one set, kinds 2 to 31 make thirty, and kind 1 makes the last: 32 in all. A
        // lid that needs 31 sets therefore opens when only kind 1 is left. The pieces of kinds 2
        // to 31 lie one to a layer, so no whole set of them is in sight.
        var level = LevelSketch.Of("0 0 0" + string.Concat(Enumerable.Range(2, 30).Select(kind => $"/{kind} - -/{kind} - -/{kind} - -")), "1 - -",
            "1 1 -")
            .With(2, grill => grill.GrillStartState = GrillState.LockByCount)
            .With(2, grill => grill.OrderUnlockCount = setsToOpen);
        // Without a guest both lids allow a win, so a loss below is the guest's doing. The same
        // level is rehearsed twice and must not be used up by the first time.
        Assert.True(Rehearsal.Play(level, seed: 0).IsWon);
        level.ShipperActive = [1];
        Assert.Equal(isWon, Rehearsal.Play(level, seed: 0).IsWon);
    }

    /// <summary>
    /// The first two boards hold the same three pieces, so the single second alone turns eight wins
    /// into eight losses.
    /// </summary>
    [Theory]
    [InlineData("""{ "seconds": 60, "grills": [{ "at": [0, 0], "food": "0 0 -" }, { "at": [4, 0], "food": "0 - -" }] }""", true, "won 8 of 8")]
    [InlineData("""{ "seconds": 1, "grills": [{ "at": [0, 0], "food": "0 0 -" }, { "at": [4, 0], "food": "0 - -" }] }""", false, "8 to the clock")]
    [InlineData("""{ "seconds": 60, "gril": [] }""", false, "'gril'")]
    [InlineData(null, false, "level-001.json")]
    public void The_check_says_what_is_wrong_with_a_level(string? file, bool isSound, string said)
    {
        var content = Directory.CreateTempSubdirectory("tavolix-levels-");
        try
        {
            content.CreateSubdirectory("levels");
            // Without a file the folder stays empty, and the message has to name the file that was
            // looked for.
            if (file is not null) File.WriteAllText(LevelFile.Path(content.FullName, 1), file);
            var output = new StringWriter();
            Assert.Equal(isSound, new LevelCommands(content.FullName, output).Check([1]));
            Assert.Contains(said, output.ToString());
        }
        finally { content.Delete(recursive: true); }
    }

    /// <summary>Two ways of the same rules: what was planned in the head comes true on the real board.</summary>
    [Theory]
    [InlineData(1), InlineData(10), InlineData(48)]
    public void The_patient_player_wins_through_the_pointer(int level) =>
        Assert.Equal(0, Solver.SolveAll(level, level, new Options()));

    /// <summary>Customers come to the first, riders to the second.</summary>
    [Theory]
    [InlineData(4), InlineData(28)]
    public void A_hasty_player_wins_too_on_a_slow_machine(int level) =>
        Assert.Equal(0, Solver.SolveAll(level, level, new Options { Haste = true, FrameSteps = [1 / 30f], PointerStep = 1 / 125f }));
}
