/*
 * Checks how sections of the save order, fill and reset their lists when the config or the day
 * changes. The tests prepare a few entries or config rows, call the section's own method and
 * compare whole sequences, so order counts as much as content. Those that go through a singleton
 * first open an EmptyWorld, then write the config, and only then let the section initialise itself
 * from it.
 */
namespace Tavolix.PlayerState;

public class SectionRuleTests
{
    [Fact]
    public void Owned_items_lead_by_priority_and_the_others_follow_by_number()
    {
        // Unlocked frames come first by falling priority: 8 (9), then 3 and 1 (both 5), where 3
        // stays ahead as it does in the list although its number is higher. Locked ones follow by
        // FrameIndex, so the 99 of frame 4 does not lift it above 2.
        var profile = new ProfileDataSave
        {
            FrameDatas =
            [
                new() { FrameIndex = 3, IsUnlocked = true, priorityLevel = 5 },
                new() { FrameIndex = 8, IsUnlocked = true, priorityLevel = 9 },
                new() { FrameIndex = 4, priorityLevel = 99 },
                new() { FrameIndex = 1, IsUnlocked = true, priorityLevel = 5 },
                new() { FrameIndex = 2 },
            ],
        };
        Assert.Equal([8, 3, 1, 2, 4], profile.SortFrameData());
    }

    [Fact]
    public void New_profile_items_join_and_open_by_level()
    {
        using var world = new EmptyWorld();
        ProfileGlobalConfig.Instance.UserFrameDatas =
            [.. Enumerable.Range(0, 10).Select(i =>
                new ProfileDataDetail { Id = i, requireToUnlock = i < 6 ? RequireToUnlock.None : RequireToUnlock.Level, levelRequire = i * 10 })];
        var profile = ProfileDataSave.Instance;
        // Frames already in the list keep their place and their lock: 0 stays locked although it
        // requires nothing, and 25 stays although no config row names it.
        profile.FrameDatas = [new() { FrameIndex = 0 }, new() { FrameIndex = 25 }];
        profile.AddProfileDataWithLevel(80);
        // At level 80 the frames 6, 7 and 8 (60, 70, 80) open, since reaching the level exactly is
        // enough, while 9 needs 90.
        Assert.Equal([0, 25, 1, 2, 3, 4, 5, 6, 7, 8, 9], profile.FrameDatas.Select(frame => frame.FrameIndex));
        Assert.Equal([0, 25, 9], profile.FrameDatas.Where(frame => !frame.IsUnlocked).Select(frame => frame.FrameIndex));

        // The value given with FrameProfile is the frame's number, not an amount, so 9 opens the
        // last entry.
        ResourceDataSave.Instance.AddResourceValue(SpecialResourceType.FrameProfile, 9);
        Assert.True(profile.FrameDatas[^1].IsUnlocked);
    }

    [Fact]
    public void Fewer_people_are_left_at_each_stage()
    {
        using var world = new EmptyWorld();
        var run = VurIdaDataSave.Instance;
        run.ReInitEvent();
        Assert.Equal(100, run.PeoplePerStage[0]);
        Assert.InRange(run.PeoplePerStage[^1], 9, 14);
        // Sorting alone would let equal neighbours pass; Distinct shortens the expected list then,
        // so each stage must have fewer people than the one before.
        Assert.Equal(run.PeoplePerStage.Distinct().OrderDescending(), run.PeoplePerStage);
    }

    [Fact]
    public void A_new_day_keeps_the_season_s_exchanges()
    {
        using var world = new EmptyWorld();
        var config = MoonCakeGlobalConfig.Instance;
        config.MoonCakeExchangeGift.ExchangeGiftConfigArray = [new() { ExchangeId = 1 }, new() { ExchangeId = 2, ResetType = 1 }];
        config.MoonCakeDailyQuest.QuestConfigArray = [new() { QuestType = MoonCake.QuestType.PlayLevel }];
        var season = MoonCakeDataSave.Instance;
        season.ReInitData();
        season.ExchangeGiftDataSaveArray[0].CurrentExchange = 3;
        season.ExchangeGiftDataSaveArray[1].CurrentExchange = 2;
        // Only the exchange with ResetType 1 goes back to 0; the other keeps its 3.
        season.ReInitDailyData();
        Assert.Equal([0, 2], season.ExchangeGiftDataSaveArray.Select(exchange => exchange.CurrentExchange));

        season.QuestDataSaveArray[0].CurrentProgress = 4;
        config.MoonCakeDailyQuest.QuestConfigArray =
            [new() { QuestType = MoonCake.QuestType.UseBooster }, new() { QuestType = MoonCake.QuestType.PlayLevel }];
        // Progress is matched by QuestType and not by position: PlayLevel moves from index 0 to 1
        // with its 4, and the new UseBooster starts at 0 in front of it.
        season.CheckMissingQuest();
        Assert.Equal([0, 4], season.QuestDataSaveArray.Select(quest => quest.CurrentProgress));
    }
}
