/*
 * Plays whole levels through the pointer, once along a fixed line and many times at random. The
 * random runs go through PlayAtRandom, which lets Act do one thing, steps some frames and calls
 * AssertWhole after each of them. When the level ends or 200 actions are done, the pointer is
 * released, the board settles, and AssertAtRest looks at every grill slot. The seeds fix both the
 * world's chance and the player's, so a failing pair of board and seed can be run again.
 */
using System.Numerics;

namespace Tavolix.Board;

public class PlayTests
{
    [Fact]
    public void A_small_level_is_won_through_the_pointer()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 0 1/2 2 -", "1 1 0/2 - -", "- - -"));
        bool isWon = false;
        GameGlobalEvent.OnLevelComplete += () => isWon = true;

        played.Drag(played.Slot(0, 2), played.Slot(2, 0));      // the 1 makes room
        played.Drag(played.Slot(1, 2), played.Slot(0, 2));      // 0 0 0 leaves
        Assert.True(played.Run.Until(() => played.Game.SkewerCurrentResolveAmount == 1, 2));
        played.Tap(played.Slot(2, 0));
        played.Tap(played.Slot(1, 2));                          // 1 1 1 leaves
        // The lower layers have to rise before the last set can be made: two 2s on grill 0 and one
        // on grill 1. The extra second lets the grills open, since a skewer is already in its slot
        // while its grill is still filling.
        Assert.True(played.Run.Until(() => played.Slot(0, 1).HasSkewer() && played.Slot(1, 0).HasSkewer(), 5));
        played.Run.Seconds(1);
        played.Drag(played.Slot(1, 0), played.Slot(0, 2));

        Assert.True(played.Run.Until(() => isWon, 3));
        Assert.Equal(3, played.Game.SkewerCurrentResolveAmount.Value);
        Assert.Empty(played.Errors);
    }

    /// <summary>Whatever the player does, no skewer is lost, doubled or left behind.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Random_play_keeps_the_board_whole(int board)
    {
        for (int seed = 0; seed < 6; seed++) PlayAtRandom(board, seed);
    }

    static void PlayAtRandom(int board, int seed)
    {
        using var played = new PlayedBoard(Boards(board), seed: seed);
        // What an advert opens, it opens at once or slot by slot.
        DefaultGlobalConfig.Instance.AdditionalGrill.additionalGrillType = seed % 2;
        // The level is started again because the board above was built before the setting changed.
        BoardScene.Play(played.Board.LevelData);
        var random = new Random(seed);
        // The handlers stand in for the advert and unlock at once; in the stepwise case one draw
        // in three opens everything.
        GameGlobalEvent.OnClickButtonUnlockGrillAds += (unlock, _, _) => unlock();
        GameGlobalEvent.OnClickButtonUnlockGrillStep += (_, unlockOne, unlockAll, _) => (random.Next(3) == 0 ? unlockAll : unlockOne)();
        for (int action = 0; action < 200 && !played.Game.LevelCompleted; action++)
        {
            Act(played, random);
            // Runs 1 to 20 frames, so the next action often falls into a move, a delivery or a
            // refill that is still going on.
            for (int frame = random.Next(20); frame >= 0; frame--)
            {
                played.Run.Frames();
                AssertWhole(played);
            }
        }
        // The last action may have been a press without a release. A skewer still held would not
        // be in its place, and its block would still be counted.
        played.Run.Release(0, 0);
        played.Run.Seconds(4);
        AssertWhole(played);
        Assert.Equal(0, played.Game.BlockUserActionCount);
        AssertAtRest(played);
    }

    /// <summary>
    /// Adds both visiting characters to each board, so deliveries to them mix with the random play.
    /// </summary>
    static LevelData Boards(int board)
    {
        var level = Board(board);
        level.ShipperActive = [1];
        level.CustomerActive = [3];
        return level;
    }

    /// <summary>
    /// Each numbered kind occurs exactly three times on a board, counting all layers and the belt;
    /// AssertWhole depends on multiples of three. On board 3, for example, one 0 lies on grill 0
    /// and two on the belt. Keep to this when changing a text.
    /// </summary>
    static LevelData Board(int board) => board switch
    {
        0 => LevelSketch.Of("0 0 1/2 2 3/4 4 -", "1 1 0/2 3 3/4 - -", "5 5 -/6 7 6/8 9 10", "5 - -/7 6 7/8 9 10", "- - -/8 9 10"),
        1 => LevelSketch.Of("0f 0 0/1 1 2p/7 7 8", "1 2 2/3f 3 3/7f 8 8", "4 4 -/5l 5 -", "4 - -/5 6 6", "6 stone -"),
        2 => LevelSketch.Of("0 1 2/0 1 2", "0 1 2/3 4 5", "3 4 5/3 4 5", "- - -")
            .With(1, grill => grill.GrillStartState = GrillState.LockByCount)
            .With(1, grill => grill.OrderUnlockCount = 1)
            .WithClosedLid(2)
            .With(3, grill => grill.GrillStartState = GrillState.LockByAds),
        3 => LevelSketch.Of("0 1 2/3 3 -", "1 2 -/key - -", "3 4 4", "4 - -")
            .With(3, grill => grill.GrillStartState = GrillState.LockByKey).WithConveyor("0 0 1 2 5 5 5"),
        _ => LevelSketch.Of("0 1 2/0 1 3f", "2 - -/3p - -/4 - -", "1 0 2/4 4 3", "- 5 -", "5 5 6/6 - 6", "- - -")
            .With(1, grill => grill.GrillType = GrillType.Single)
            .With(2, grill => grill.GrillType = GrillType.Spicy)
            .With(3, grill => grill.GrillType = GrillType.NonDelivery)
            .With(4, grill => grill.GrillStartState = GrillState.LockByOrder)
            .With(4, grill => grill.OrderUnlockID = 0)
            .With(5, grill => grill.GrillStartState = GrillState.LockByAds),
    };

    static void Act(PlayedBoard played, Random random)
    {
        switch (random.Next(100))
        {
            case 0: GameGlobalEvent.OnUseBoosterShuffle?.Invoke(); break;
            case 1: GameGlobalEvent.OnUseBoosterAutoDelivery?.Invoke(); break;
            case 2: GameGlobalEvent.OnUseBoosterExtraDelivery?.Invoke(); break;
            // With nothing to break, the guard fails and the draw of 3 falls through to the plain
            // press below.
            case 3 when BoosterManager.Instance.GetSkewerCanBreakInGrill(out var breakable) > 0:
                BoosterManager.Instance.BreakSkewer(breakable[0]);
                break;
            // Starts the level over in the middle of whatever is running, so leftovers of the old
            // board would show up in the checks.
            case 4: BoardScene.Play(played.Board.LevelData); break;
            case < 40:
                // Presses and releases are also drawn on their own, so two presses can follow each
                // other and a release can come without a press.
                var place = AnyPlace();
                played.World.Input.PointerPressed(place.X, place.Y);
                break;
            case < 50:
                played.World.Input.PointerReleased(AnyPlace().X, AnyPlace().Y);
                break;
            case < 70: played.Run.Tap(AnyPlace().X, AnyPlace().Y); break;
            default: played.Run.Drag(AnyPlace(), AnyPlace(), random.Next(1, 9)); break;
        }

        // Draws anew at each call: with a belt on the board, one time in three a belt slot, else a
        // slot of any grill. The shift of up to 30 pixels makes some touches land beside the
        // middle.
        Vector2 AnyPlace()
        {
            var board = played.Board;
            var slots = board.Conveyor is { } conveyor && random.Next(3) == 0
                ? conveyor.GrillSlots : board.GrillArray[random.Next(board.GrillArray.Length)].GrillSlots;
            return played.PixelsOf(slots[random.Next(slots.Length)]) + new Vector2(random.Next(-30, 30), random.Next(-30, 30));
        }
    }

    static void AssertAtRest(PlayedBoard played)
    {
        if (played.Game.CurrentLevel is not { } board) return;
        // Only grills are checked, since the slots of the belt keep moving.
        foreach (var slot in board.GrillArray.SelectMany(grill => grill.GrillSlots).Where(slot => slot.HasSkewer()))
        {
            var skewer = slot.Skewer!;
            Assert.Same(slot, skewer.OwnerGrillSlot);
            Assert.InRange(Vector3.Distance(slot.SkewerPosition.Position, skewer.Node.Position), 0, 0.001f);
            Assert.Equal(1, skewer.SkewGraphicController.CurrentAlpha);
            Assert.Equal(slot.SkewerPosition.LocalScale.X, skewer.Node.LocalScale.X, 0.001f);
        }
    }

    static void AssertWhole(PlayedBoard played)
    {
        Assert.Empty(played.Errors);
        if (played.Game.CurrentLevel is not { } board) return;
        var places = new PoolBuffer(Level.MaxPlaces);
        // Lower layers count as well. On board 1 kind 1 shows once on top and twice beneath, so
        // counting the top alone would fail the check below.
        int count = board.GetAllSkewersNonAlloc(ref places);
        var skewers = places.Skewer.Take(count).OfType<Skewer>().ToList();
        Assert.Equal(skewers.Count, skewers.Distinct().Count());
        // Sets leave in threes, so a remainder means a skewer was lost or doubled. Special ones
        // such as stones have ids from SpecialSkewerIndex upwards and belong to no set.
        Assert.All(skewers.Where(skewer => skewer.SkewerID < GameStaticData.SpecialSkewerIndex).GroupBy(skewer => skewer.SkewerID),
            kind => Assert.True(kind.Count() % 3 == 0, $"There are {kind.Count()} of kind {kind.Key}"));
    }
}
