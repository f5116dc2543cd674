/*
 * Checks what the boosters do to small boards that are written as text. Each string is a grill,
 * with a slash before the next layer behind; a dash is an empty place, f stands for ice and l for
 * a chain. PlayedBoard makes the board, and the boosters find it through static instances and
 * events, so it has to exist before they are used. Results are read from GamePlayEvent.OnDelivery
 * or from the places that GetAllSkewersNonAlloc fills in, of which only as many count as it
 * returns. Where chance plays a part, a test repeats the swap or goes through many seeds.
 */
namespace Tavolix.Board;

public class BoosterTests
{
    /// <summary>The kind that a pack takes from a board, or -1 for none.</summary>
    [Theory]
    [InlineData("0 1 2/1 - 2", "1 0 2", 1)]             // what lies open comes first, then layer by layer
    [InlineData("0 0 1", "1 - -", -1)]
    [InlineData("key key key", "3 stone stone/stone 3 3", 3)] // keys and stones stay
    [InlineData("4f 4f 4f", "- - -", 4)]                // ice is no matter
    public void A_pack_takes_the_first_set(string first, string second, int kind) =>
        Assert.Equal(kind, KindDelivered([first, second], () => GameGlobalEvent.OnUseBoosterAutoDelivery!()));

    /// <summary>In these boards the kinds become complete in the order 2, 3, 4 and so on, and then 0 and 1.</summary>
    [Theory]
    [InlineData(5, 1)]  // of fewer, the last
    [InlineData(6, 1)]
    [InlineData(7, 0)]
    [InlineData(8, 7)]
    public void A_pack_to_start_with_takes_the_sixth_set(int sets, int kind)
    {
        // Each kind lies on three neighbouring grills, counted in a ring. With 8 sets the grills
        // are "0 1 2", "1 2 3" up to "7 0 1", and the kinds become complete as 2, 3, 4, 5, 6, 7,
        // 0, 1, so the sixth is 7. With 5 sets there is no sixth, and the last is 1.
        string[] grills = Enumerable.Range(0, sets).Select(id => $"{id} {(id + 1) % sets} {(id + 2) % sets}").ToArray();
        Assert.Equal(kind, KindDelivered(grills, () => GameGlobalEvent.OnUseBoosterExtraDelivery!()));
    }

    [Theory]
    [InlineData("0 0 1/2 2 2", 2, true)]
    [InlineData("0 0 1/2 2 2", 0, false)]
    public void The_player_can_point_at_a_kind(string grill, int kind, bool isDelivered)
    {
        // Kind 2 has three skewers, though they lie in the second layer, and can be had. Kind 0
        // has only two, so pointing at it delivers nothing.
        int delivered = KindDelivered([grill, "- 1 1"], () =>
        {
            var places = new PoolBuffer(Level.MaxPlaces);
            int count = GamePlayManager.Instance.CurrentLevel!.GetAllSkewersNonAlloc(ref places);
            // Cut to the count first, and asked with a question mark because a place can be
            // without a skewer.
            BoosterManager.Instance.SelectSkewerDelivery(places.Skewer.Take(count).First(skewer => skewer?.SkewerID == kind)!);
        });
        Assert.Equal(isDelivered ? kind : -1, delivered);
    }

    [Fact]
    public void A_swap_keeps_kinds_and_what_is_chained()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0l 1 2/0 3 4", "0 1 2/3 4 5", "1 2 3/4 5 5"));
        // Held as an object, not as a place, so that a change of its kind shows as well as a move
        // of another kind into its slot.
        var chained = played.Slot(0, 0).Skewer!;
        int[] before = Ids(played);
        for (int i = 0; i < 10; i++)
        {
            BoosterManager.Instance.TryShuffleSkewers();
            // Sorted, the kinds must be the same after each swap: none lost, none added, only
            // their order may differ.
            Assert.Equal(before.Order(), Ids(played).Order());
            Assert.Equal(0, chained.SkewerID);
        }
        Assert.NotEqual(before, Ids(played));
    }

    [Fact]
    public void A_swap_never_locks_the_key_into_its_own_grill()
    {
        using var played =
            new PlayedBoard(LevelSketch.Of("key 0 1", "0 1 2/0 1 2", "2 - -").With(1, grill => grill.GrillStartState = GrillState.LockByKey));
        var places = new PoolBuffer(Level.MaxPlaces);
        for (int i = 0; i < 50; i++)
        {
            BoosterManager.Instance.TryShuffleSkewers();
            // The count is worked out last, and doing so fills the buffer whose Id array was
            // already passed. This relies on the arrays being filled in place. The count also
            // keeps the search out of the unused rest.
            int key = Array.IndexOf(places.Id, GameStaticData.KeySkewerIndex, 0, played.Board.GetAllSkewersNonAlloc(ref places));
            Assert.NotSame(played.Board.GrillArray[1], places.Holder[key].GrillOwner);
        }
    }

    /// <summary>The chained skewer waits for two of its kind, the closed grill for the key: neither may wait behind the other.</summary>
    [Fact]
    public void A_swap_hides_nothing_that_a_chain_or_a_lid_waits_for()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0l 1 2/1 2 3/3 1 2", "3 1 2/1 3 2", "0 key 3", "0 1 2")
            .With(1, grill => grill.GrillStartState = GrillState.LockByKey));
        var places = new PoolBuffer(Level.MaxPlaces);
        for (int i = 0; i < 50; i++)
        {
            BoosterManager.Instance.TryShuffleSkewers();
            int count = played.Board.GetAllSkewersNonAlloc(ref places);
            // Out of reach are all places of the closed grill and, in the chained one's grill,
            // those behind the front. The front itself is left out, since the chained 0 lies there
            // and would break the rule on its own.
            var hidden = places.Id.Take(count).Zip(places.Holder).Where(place => place.Second.GrillOwner == played.Board.GrillArray[1]
                || place.Second.GrillOwner == played.Board.GrillArray[0] && place.Second.Depth >= 0);
            Assert.DoesNotContain(hidden, place => place.First is 0 or GameStaticData.KeySkewerIndex);
        }
    }

    /// <summary>Nothing can be moved there. The second grill is the only one that does not fill up again.</summary>
    [Theory]
    [InlineData("3 4 5/0 1 -", 1)]
    [InlineData("3 4l 5/0 1 -", 1, 0)]  // the other two of the chained one's kind may be where they cannot be had
    [InlineData("3 4f 5/0 1 -", 0)]     // ice keeps it from serving
    public void A_swap_on_a_full_board_serves_a_set_where_that_makes_room(string second, params int[] grills)
    {
        // The swap draws from the random source given to the board, so twenty seeds stand for
        // twenty different swaps.
        for (int seed = 0; seed < 20; seed++)
        {
            using var played = new PlayedBoard(LevelSketch.Of("0 1 2/3 4 5", second, "0 1f 2/3 4 5", "2")
                .With(3, grill => grill.GrillType = GrillType.Single), chance: new Random(seed));
            var served = new List<DeliveryInfo>();
            GamePlayEvent.OnDelivery += served.Add;
            // Makes sure that the board is full; with a free slot the swap would not have to make
            // room.
            Assert.Equal(0, played.Board.GetEmptyGrillSlotCount());
            BoosterManager.Instance.UseBoosterShuffle();
            played.Run.Seconds(1);
            // A set does not say which grill it comes from, so the grill is recognised by the
            // position where the delivery starts. One set from any of the listed grills is enough.
            Assert.Contains(served, set => grills.Any(grill => set.StartPosition == played.Board.GrillArray[grill].Node.Position + Grill.ToSet));
        }
    }

    [Fact]
    public void A_swap_on_a_full_board_serves_no_dish_mild_that_a_guest_wants_with_chilli()
    {
        for (int seed = 0; seed < 30; seed++)
        {
            var level = LevelSketch.Of("0 1 2/3 4 5", "3 4 5/0 1 -", "0 1 2/3 4 5").With(1, grill => grill.GrillType = GrillType.Spicy);
            level.ActiveGrillSpicy = true;
            using var played = new PlayedBoard(level, chance: new Random(seed));
            DeliveryManager.Instance.TryActivateCustomer();
            // The order must be open before the swap, which otherwise could not take the guest's
            // wish into account.
            Assert.True(played.Run.Until(() => DeliveryManager.Instance.CurrentDeliveryCharacter is { HasOpenOrder: true }, 10));
            var order = ((DeliveryCharacter)DeliveryManager.Instance.CurrentDeliveryCharacter!).OrderData[0];
            var served = new List<DeliveryInfo>();
            GamePlayEvent.OnDelivery += served.Add;
            BoosterManager.Instance.UseBoosterShuffle();
            played.Run.Seconds(1);
            // Without this, a swap that serves nothing would pass the check below.
            Assert.NotEmpty(served);
            // Other kinds may be served either way; only the ordered kind must match in chilli.
            Assert.DoesNotContain(served, set => set.SkewerID == order.SkewerID && set.IsSpicy != order.IsSpicy);
        }
    }

    [Fact]
    public void A_wand_sees_only_what_lies_open()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0f stone 1/2f stone -", "0 0 1"));
        // Two: the frozen 0 and the stone in front. The frozen 2 and the stone behind them do not
        // count, which is also why no use is left at the end.
        Assert.Equal(2, BoosterManager.Instance.GetSkewerCanBreakInGrill(out var breakable));
        // Ice breaks off and leaves the skewer, while a stone leaves an empty slot.
        foreach (var skewer in breakable.Take(2)) BoosterManager.Instance.BreakSkewer(skewer);
        Assert.False(played.Slot(0, 0).Skewer!.IsFrozen);
        Assert.False(played.Slot(0, 1).HasSkewer());
        Assert.False(BoosterManager.Instance.CanUseBoosterBreak());
    }

    [Fact]
    public void A_stone_that_breaks_in_the_hand_is_gone()
    {
        using var played = new PlayedBoard(LevelSketch.Of("0 stone 1", "0 - -"));
        // The tap takes the stone into the hand, so it breaks while lying in no slot. The tap on
        // the free slot must then put nothing down.
        played.Tap(played.Slot(0, 1));
        BoosterManager.Instance.BreakSkewer(InputManager.Instance.CurrentSkewerSelect!);
        played.Tap(played.Slot(1, 1));
        Assert.False(played.Slot(1, 1).HasSkewer());
    }

    static int[] Ids(PlayedBoard played)
    {
        var places = new PoolBuffer(Level.MaxPlaces);
        // The range copies just the filled part, so the result does not change with later swaps.
        return places.Id[..played.Board.GetAllSkewersNonAlloc(ref places)];
    }

    /// <summary>
    /// Plays the board, uses the booster and returns the kind delivered, the last one if there were
    /// several. No frame runs in between, so the delivery has to be announced during the call
    /// itself.
    /// </summary>
    static int KindDelivered(string[] grills, Action use)
    {
        using var played = new PlayedBoard(LevelSketch.Of(grills));
        int kind = -1;
        GamePlayEvent.OnDelivery += delivery => kind = delivery.SkewerID;
        use();
        return kind;
    }
}
