/*
 * Tests the lookups that event tables offer on top of their plain data: milestones and hunt stages
 * reached by points, texts with English to fall back on, mails and gifts for returning players.
 * The tables of milestones, hunts, mails and return gifts are built in code, while the texts come
 * from small files. Only the texts and the mails need an EmptyWorld, the mails because claiming
 * one changes the player's save.
 */
namespace Tavolix.PlayerState;

public class EventTableTests
{
    /// <summary>
    /// Each milestone needs its own points on top of those before it. Of 25 points the first takes
    /// 10, which leaves 15 of the 20 for the second; exactly 30 finish two and start the third at
    /// 0. Beyond the sum of 60 the last milestone stays, shown as full.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 10)]
    [InlineData(9, 1, 9, 10)]
    [InlineData(25, 2, 15, 20)]
    [InlineData(30, 3, 0, 30)]
    [InlineData(600, 3, 30, 30)]
    public void Points_fill_one_milestone_after_the_other(int points, int milestone, int current, int needed)
    {
        var config = new HalloweenGlobalConfig
        {
            HalloweenRewardConfig =
            [new() { Milestone = 1, Point = 10 }, new() { Milestone = 2, Point = 20 }, new() { Milestone = 3, Point = 30 }]
        };

        Assert.True(config.TryGetRewardInProgress(points, out int currentPoint, out int maxPoint, out var reward));

        Assert.Equal((milestone, current, needed), (reward!.Milestone, currentPoint, maxPoint));
    }

    [Fact]
    public void A_hunts_stages_add_up()
    {
        var config = new RodudiVoduGlobalConfig
        { rodudiVoduDataConfigs = [new() { rodudiVoduRequire = 5 }, new() { rodudiVoduRequire = 10 }, new() { rodudiVoduRequire = 15 }] };
        // The stages need 5, then 5 + 10 = 15, then 30 points in total, so 16 reach the first two.
        var hunt = new RodudiVoduSave { totalProgress = new(16) };

        Assert.Equal(2, config.GetAvailableRewardsCount(hunt));
        hunt.ClaimReward(0);
        // Stage 0 is claimed, stage 2 is not reached, and index 3 lies beyond the list, which
        // gives false and no exception.
        Assert.Equal((false, true, false, false), (config.IsHuntRewardAvailable(hunt, 0), config.IsHuntRewardAvailable(hunt, 1),
            config.IsHuntRewardAvailable(hunt, 2), config.IsHuntRewardAvailable(hunt, 3)));
    }

    [Fact]
    public void A_text_missing_in_a_language_is_shown_in_English()
    {
        using var world = new EmptyWorld()
            .With("texts/English.json", """{ "12": "Play", "13": "Level" }""")
            .With("texts/German.json", """{ "12": "Spielen", "13": "" }""");
        var texts = LanguageGlobalConfig.Instance;

        // An empty text counts as absent, so German 13 falls back to English, and so does Thai,
        // which has no file. An id unknown in both languages gives an empty text. The fourth
        // lookup finds the German text by its English wording.
        Assert.Equal(["Spielen", "Level", "", "Spielen", "Play"],
            [texts.GetTextData("German", 12).textValue, texts.GetTextData("German", 13).textValue, texts.GetTextData("German", 99).textValue,
             texts.GetTextData("German", "Play").textValue, texts.GetTextData("Thai", 12).textValue]);

        texts.listLanguage = [SystemLanguage.English, SystemLanguage.German];
        // An empty cell leaves the text as it was, so English 13 remains Level. The row without an
        // id belongs to no text and must do no harm.
        texts.ImportTexts([new() { ["Id"] = "13", ["English"] = "", ["German"] = "Stufe" }, new() { ["Id"] = "", ["German"] = "Notiz" }]);
        Assert.Equal(("Stufe", "Level"), (texts.GetTextData("German", 13).textValue, texts.GetTextData("English", 13).textValue));
    }

    /// <summary>A player at level 55 opens the box twice.</summary>
    [Theory]
    [InlineData("AllUser", "Money", "30", 30, 55)]
    [InlineData("", "Money", "30", 30, 55)]          // theirs: they have no id yet
    [InlineData("somebody", "Money", "30", 0, 55)]
    [InlineData("AllUser", "Money", "a lot", 0, 55)]
    [InlineData("AllUser", "Money", "-30", 0, 55)]
    [InlineData("AllUser", "money", "30", 0, 55)]
    [InlineData("AllUser", "Level", "40", 0, 55)]
    [InlineData("AllUser", "Level", "60", 0, 60)]
    public void A_mail_is_taken_once_by_whom_it_is_for(string user, string gift, string value, float coins, int level)
    {
        using var world = new EmptyWorld();
        // Names of gifts are matched by case, and an unknown one is the only case here that logs
        // an error. A value that is negative or no number gives nothing without a word.
        if (gift == "money") world.ExpectError("Gift type money is not recognized");
        // A level gift only ever raises the level: from 55, a gift of 40 changes nothing and one
        // of 60 leads to 60.
        UserProfileDataSave.Instance.Level.Value = 55;
        var box = new MailBoxGlobalConfig();
        box.AddMails([new() { ["MailId"] = "7", ["UserId"] = user, ["Gift"] = gift, ["Value"] = value }]);

        box.ClaimGift();
        // Must add nothing: 30 coins stay 30, not 60.
        box.ClaimGift();

        Assert.Equal((coins, level),
            (ResourceDataSave.Instance.GetGameResource(CurrencyType.Money).Value.Value, UserProfileDataSave.Instance.Level.Value));
    }

    /// <summary>
    /// The highest threshold that was reached decides. Ten days pass both 3 and 7 and earn the 20
    /// of the latter, five days earn 10, and two days find no gift.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(5, 10)]
    [InlineData(10, 20)]
    public void The_longest_absence_counts(int days, float coins)
    {
        var config = new ReturnGiftGlobalConfig
        {
            ReturnGiftConfigArray = [new() { DayOffline = 3, Rewards = [new(CurrencyType.Money, 10)] },
                new() { DayOffline = 7, Rewards = [new(CurrencyType.Money, 20)] }],
        };

        Assert.Equal(coins, config.TryGetReturnGiftConfigByDayOffline(days, out var gift) ? gift.Rewards[0].Value.Value : 0);
    }
}
