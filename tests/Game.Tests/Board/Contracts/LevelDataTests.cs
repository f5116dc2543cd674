/*
 * Checks what a LevelData works out about itself: whether its food adds up to sets of three, how
 * many sets it holds and whether a shipper comes too late, and also the exact text it is stored
 * as. The levels come from LevelOf, which puts the ids into one layer of one grill, so the counts
 * matter here and not where a skewer stands.
 */
namespace Tavolix.Board;

public class LevelDataTests
{
    /// <summary>
    /// Ids 200, 201 and -1 count neither as food nor as errors. In the second row 9 occurs four
    /// times and is reported as the group (9, 4), while the ten pieces of food still give 10 / 3 =
    /// 3 sets, rounded down.
    /// </summary>
    [Theory]
    [InlineData(true, 3, 5, 5, 5, 5, 5, 5, 9, 9, 9, 200, 201, -1)]
    [InlineData(false, 3, 5, 5, 5, 5, 5, 5, 9, 9, 9, 9)]
    [InlineData(true, 0, 200, 200, 201, -1)]
    public void Food_comes_in_threes(bool isValid, int sets, params int[] ids)
    {
        var level = LevelOf(ids);
        Assert.Equal(isValid, level.IsValid(out var errors));
        Assert.Equal(isValid ? [] : [(9, 4)], errors.Select(error => (error.Key, error.Count())));
        Assert.Equal(sets, level.GetAllSkewerCount());
    }

    /// <summary>
    /// 36 skewers make 12 sets, and 12 - 5 = 7 is the last call still in time, so 8 is late. A
    /// value of -1 is not late either.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(7, false)]
    [InlineData(8, true)]
    public void A_shipper_called_in_the_last_five_sets_is_too_late(int calledAfter, bool isLate)
    {
        var level = LevelOf([.. Enumerable.Repeat(1, 36)]);
        level.ShipperActive = [calledAfter];
        Assert.Equal(isLate, level.IsShipperIsCloseToEndLevel());
    }

    /// <summary>Levels are stored by these names in this order.</summary>
    [Fact]
    public void The_stored_form_stays()
    {
        var level = LevelOf([4]);
        level.GrillDataArray[0].GrillPosition = new(1.5f, 2, 0);
        // The state is stored as its number, here 13, so renumbering GrillState would change what
        // stored levels mean.
        level.GrillDataArray[0].GrillStartState = GrillState.LockByCount;
        string text = FieldJson.Write(level);
        Assert.Equal("""
            {"<LevelSize>k__BackingField":{"x":0,"y":0},"<GrillDataArray>k__BackingField":[{"<GrillPosition>k__BackingField":{"x":1.5,"y":2,"z":0},
            "<GrillType>k__BackingField":0,"<GrillStartState>k__BackingField":13,"<OrderUnlockID>k__BackingField":0,"<OrderUnlockCount>k__BackingField":0,
            "<LayerDataArray>k__BackingField":[{"<SkewerDataArray>k__BackingField":[{"<SkewerID>k__BackingField":4,"<IsPacked>k__BackingField":false,
            "<IsFrozen>k__BackingField":false,"<IsLocked>k__BackingField":false}]}]}],"<ConveyorData>k__BackingField":{"<HasConveyor>k__BackingField":false,
            "<ConveyorPosition>k__BackingField":{"x":0,"y":0,"z":0},"<ConveyorLayerData>k__BackingField":{"<SkewerDataArray>k__BackingField":[]}},
            "<ShipperActive>k__BackingField":[],"<CustomerActive>k__BackingField":[],"<ActiveGrillSpicy>k__BackingField":false}
            """.ReplaceLineEndings(""), text);
        Assert.Equal(text, FieldJson.Write(FieldJson.Read<LevelData>(text)!));
    }

    static LevelData LevelOf(int[] ids) => new() { GrillDataArray = [new GrillData { LayerDataArray = [GrillBoard.Layer(ids)] }] };
}
