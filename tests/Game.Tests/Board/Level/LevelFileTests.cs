/*
 * Checks how level data turns into a board: the event that may change a loaded level, the slot a
 * single grill serves from, gaps on the belt, and the limit on places. Each test starts a
 * PlayedBoard first and then works through its managers or its pointer. The levels come from
 * LevelSketch texts, except for the one that is read from a configured file.
 */
namespace Tavolix.Board;

public class LevelFileTests
{
    [Fact]
    public void An_event_may_change_a_level_that_comes_from_a_file()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -", "0 - -"));
        int heard = 0;
        FactoryManager.OnCreatLevelData += level =>
        {
            heard++;
            level.GrillDataArray = level.GrillDataArray[..1];
        };
        string file = LevelGlobalConfig.Instance.GetLevelConfig(1).levelDataTextAsset;
        Assert.Single(FactoryManager.Instance.CreateLevel(file)!.GrillArray);
        // A level handed over as data raises no event, so the count stays at the one from the
        // file.
        FactoryManager.Instance.CreateLevel(LevelSketch.Of("0 0 0"));
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_small_grill_offers_its_food_one_by_one_wherever_the_file_has_put_it()
    {
        using var played = new PlayedBoard(LevelSketch.Of("- 0 -/- 0 0", "- - -").With(0, grill => grill.GrillType = GrillType.Single));
        for (int i = 0; i < 3; i++)
        {
            // The text puts the food in slots 1 and 2, yet slot 0 hands it out each time; the
            // pause lets the next piece come up.
            played.Drag(played.Slot(0, 0), played.Slot(1, i));
            played.Run.Seconds(1.5);
        }
        Assert.Equal(1, played.Game.SkewerCurrentResolveAmount.Value);
    }

    [Fact]
    public void A_gap_in_the_stock_of_a_belt_is_no_skewer()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -").WithConveyor("- 0 -"));
        var places = new PoolBuffer(Level.MaxPlaces);
        Assert.Equal((1, 0), (played.Board.GetAllConveyorSkewersIDNonAlloc(ref places), places.Id[0]));
    }

    [Theory]
    [InlineData(170, true), InlineData(171, false)]
    public void A_level_with_more_places_than_the_board_can_list_is_refused(int layers, bool fits)
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 -"));
        Assert.Equal(fits, LevelSketch.Of(string.Join('/', Enumerable.Repeat("0", layers))).Tidied().FindFault() is null);
    }
}
