/*
 * Checks how a level ends and what the end sets off: win or missed character, rewards, counters,
 * and the boosters taken at the start. Some tests play the last set through the pointer, others
 * call GameComplete or GameOverByCustomer directly. Results are read from global events and from
 * the saved player data. Handlers are attached after PlayedBoard is built, so they miss whatever
 * its opening second raises.
 */
namespace Tavolix.Board;

public class OutcomeTests
{
    /// <summary>How a level ends in which no set is left, by who still waits for a spicy one.</summary>
    [Theory]
    [InlineData("", "won")]
    [InlineData("shipper", "missed shipper")]
    [InlineData("customer", "missed customer")]
    public void Without_a_set_left_the_waiting_character_decides(string character, string outcome)
    {
        // The three 0s form a set without any help. The 1s stay one move short, so the test
        // decides when the last set leaves.
        var level = LevelSketch.Of("0 0 0", "1 1 -", "1 - -");
        level.ActiveGrillSpicy = true;
        if (character == "shipper") level.ShipperActive = [1];
        if (character == "customer") level.CustomerActive = [1];
        // Filled with ??=, so it keeps the first outcome, and a later event cannot overwrite it.
        string? heard = null;
        using var played = new PlayedBoard(level, chance: new AlwaysLowest());
        GameGlobalEvent.OnWin += () => heard ??= "won";
        GameGlobalEvent.OnLoseByMissedShipper += () => heard ??= "missed shipper";
        GameGlobalEvent.OnLoseByMissedCustomer += () => heard ??= "missed customer";
        played.Run.Seconds(5);
        // Five seconds of waiting alone must end nothing; the outcome has to come from the last
        // set.
        Assert.Null(heard);
        played.Drag(played.Slot(2, 0), played.Slot(1, 2));
        played.Run.Seconds(1);
        Assert.Equal(outcome, heard);
    }

    /// <summary>The last set may leave while the customer is still walking in, or thinks about the next wish.</summary>
    [Theory]
    [InlineData(0.3)]
    [InlineData(3)]
    public void A_wish_that_was_never_spoken_loses_no_level(double secondsBeforeTheLastSet)
    {
        var level = LevelSketch.Of("0 0 0", "1 1 -", "1 - -");
        level.CustomerActive = [1];
        var heard = new List<string>();
        using var played = new PlayedBoard(level);
        GameGlobalEvent.OnWin += () => heard.Add("won");
        GameGlobalEvent.OnLoseByMissedCustomer += () => heard.Add("missed customer");
        // The delay counts from the moment the character exists, not from the start of the level,
        // so 0.3 and 3 seconds fall into different stages of the visit.
        played.Run.Until(() => DeliveryManager.Instance.CurrentDeliveryCharacter is not null, 5);
        played.Run.Seconds(secondsBeforeTheLastSet);
        played.Drag(played.Slot(2, 0), played.Slot(1, 2));
        played.Run.Seconds(8);
        // Single throws if a missed customer is reported besides the win, even seconds later;
        // Distinct lets the same outcome be heard more than once.
        Assert.Equal("won", heard.Distinct().Single());
    }

    /// <summary>Every order is a spicy one.</summary>
    sealed class AlwaysLowest : Random
    {
        /// <summary>
        /// Pins the two overloads with an upper bound; NextDouble and the others keep giving varied
        /// values.
        /// </summary>
        public override int Next(int minValue, int maxValue) => minValue;
        public override int Next(int maxValue) => 0;
    }

    [Fact]
    public void A_fault_on_the_way_keeps_nobody_from_what_a_win_gives()
    {
        using var played = new PlayedBoard(LevelSketch.Of("5 5 -", "5 - -"));
        played.ExpectError("no connection");
        // One life is taken away first, so that the win has room to give one back.
        PlayerResourceManager.Instance.SubResourceValue(CurrencyType.Life, 1);
        // The conversion to float takes the number as it is now; holding the reactive value
        // instead would compare it with itself later.
        float lives = ResourceDataSave.Instance.GetReactiveValue(CurrencyType.Life);
        InGameAnalyticController.EventTrackLevelEnd += (_, _) => throw new InvalidOperationException("no connection");
        played.Game.GameComplete();
        played.Run.Frames(2);
        Assert.Contains(played.Errors, error => error.Contains("no connection"));
        Assert.Equal(lives + 1, ResourceDataSave.Instance.GetReactiveValue(CurrencyType.Life).Value);
        Assert.True(played.Game.IsPauseGame);
    }

    /// <summary>Stars begin with level 15, and a win after a win counts as one at the first try.</summary>
    [Theory]
    [InlineData(14, 0, 0, 0)]
    [InlineData(15, 1, 1, 1)]
    public void A_win_leads_on_and_is_counted(int level, int wonBefore, int stars, int firstTries)
    {
        using var played = new PlayedBoard(LevelSketch.Of("5 5 -", "5 - -"));
        // Level and streak are set after the board is up and before GameComplete, which works from
        // them. From level 15 with one win behind, it leads to level 16, one star and one first
        // try.
        GameManager.Instance.Level.Value = level;
        GameManager.Instance.WinStreak.Value = wonBefore;
        played.Game.GameComplete();
        Assert.Equal((level + 1, stars, firstTries),
            (GameManager.Instance.Level.Value, BattlePassDataSave.Instance.CurrentVantryStar, UserProfileDataSave.Instance.FirstTryWin));
        Assert.Empty(played.Errors);
    }

    [Fact]
    public void A_level_ends_once()
    {
        using var played = new PlayedBoard(LevelSketch.Of("5 5 -", "5 - -"));
        int won = 0;
        GameGlobalEvent.OnLevelComplete += () => won++;
        // The loss comes first, so the win that follows must be ignored and OnLevelComplete stays
        // silent.
        played.Game.GameOverByCustomer();
        played.Game.GameComplete();
        Assert.Equal(0, won);
    }

    [Fact]
    public void A_level_that_cannot_be_read_gives_no_board_and_says_so()
    {
        using var played = new PlayedBoard(LevelSketch.Of("5 5 -", "5 - -"));
        played.ExpectError("no-such-level");
        // Inserted at the front, so that the lookup for level 1 meets this entry before the real
        // one. The board that was in play must be gone afterwards too, not left standing.
        LevelGlobalConfig.Instance.LevelConfigs.Insert(0, new LevelConfig { level = 1, levelDataTextAsset = "no-such-level" });
        Assert.False(played.Game.InitLevel());
        Assert.Null(played.Game.CurrentLevel);
        Assert.NotEmpty(played.Errors);
    }

    /// <summary>What a level starts with, from what the player owns and has chosen.</summary>
    [Theory]
    [InlineData(true, 1, 30, 0)]
    [InlineData(true, 0, 0, 0)]
    [InlineData(false, 1, 0, 1)]
    public void Start_boosters_are_taken_from_the_stock_when_chosen(bool isChosen, int owned, float seconds, int left)
    {
        using var played = new PlayedBoard(LevelSketch.Of("5 5 -", "5 - -"));
        ResourceDataSave.Instance.SetResourceValue(BoosterType.ExtraTime, owned);
        played.Game.UserBoosterStartTime.Value = isChosen;
        float offered = 0;
        int used = 0;
        GameGlobalEvent.OnUseBooster += () => used++;
        // The entry must still be listed while the screen hears of it.
        ScreenInGameContext.Events.ShowExtraBoosterSelected += booster =>
            offered = played.Game.ExtraBooster.Single(extra => extra.boosterType == booster).value;
        played.Game.StartCheckExtraBooster();
        Assert.Equal((seconds, (float)left), (offered, ResourceDataSave.Instance.GetReactiveValue(BoosterType.ExtraTime).Value));
        Assert.Empty(played.Game.ExtraBooster);
        Assert.Equal(seconds > 0 ? 1 : 0, used);
    }
}
