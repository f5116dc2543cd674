/*
 * Looks for a moment at which a killed game would lose a reward or pay it twice. FilesDuring plays
 * a claim and keeps each new content of the preferences file; StartedFrom then starts a fresh game
 * on a copy of each one and reads what the player has. The readers go through static instances,
 * which belong to the newest game, so whatever is needed from the played run must be read before
 * the first copy is started. The two dictionaries hold the claims and deals that the theories run
 * through.
 */
using Tavolix.Stage;
using QuestType = Tavolix.PlayerState.MoonCake.QuestType;

namespace Tavolix.Events;

/// <summary>The game is started from each state that its file goes through during a claim, as if it had been killed in that frame.</summary>
public class KilledGameTests
{
    /// <summary>
    /// Used both to read the played game's file and to name the copy, so the new game finds it in
    /// its own folder.
    /// </summary>
    const string FileName = "preferences.json";

    static BattlePassManager Pass => BattlePassManager.Instance;
    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;
    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;
    static MoonCakeManager Festival => MoonCakeManager.Instance;
    static R3.ReactiveProperty<int> PanIndex => VovadeZazuzazoDataSave.Instance.currentRewardIndex;
    /// <summary>
    /// The first pan that costs money. FindIndex would give -1 if there were none.
    /// </summary>
    static int PaidPan => VovadeZazuzazoManager.Pans.FindIndex(pan => pan.isIAP);
    static int Cakes => (int)ResourceDataSave.Instance.GetReactiveValue(CurrencyType.MoonCake).Value;

    /// <summary>
    /// Each entry leads the game up to its claim and returns the claim itself as an action not yet
    /// run, so that the recording can begin before the press.
    /// </summary>
    static readonly Dictionary<string, Func<GameRun, Action>> claims = new()
    {
        ["pass"] = run => Press(run, "tap BattlePassBtn; wait 1", () => run.World.Find<BattlePassElement>()!.FreeBattlePassElement.buttonReceive!),
        ["pan"] = run => Press(run, "tap VovadeZazuzazoBtn", () => run.World.Find<ElementVovadeZazuzazo>()!.receiveItemBtn),
        ["ladder"] = run =>
        {
            // Has to come before the popup is opened, so that milestone 0 is already reached when
            // its button is looked up.
            Ladder.SetWinPoint(1);
            return Press(run, "tap Ladder; wait 4", () => run.World.Find<PopupDavovuzOradDetail>()!.Foot.Find("Milestone 0")!
                .Get<DavovuzOradCellUI>()!.btnClaim);
        },
        ["offer"] = run =>
        {
            // A store answers from a task, after the frame's saving.
            InGameIAPController.EventPurchaseIAPProduct = (_, paid) => Answer(paid).Forget();
            return Press(run, "tap EventOfferButton", () => HomeRun.Modal!.Node.GetInChildren<EventOfferPack>()!.ButtonPurchase);
        },
        ["hunt"] = _ => static () =>
        {
            // The progress is added inside the returned action, so the files written while it is
            // counted are recorded along with those of the payment.
            Hunt.AddProgress(Hunt.CalculatePreviousRequirementSum(3));
            ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        },
    };

    /// <summary>What makes a deal possible, the taps that strike it, and the two things that it changes.</summary>
    static readonly Dictionary<string, (Action Prepare, string Script, Func<(int Noted, int Goods)> Read)> deals = new()
    {
        ["premium pass"] = (static () => { }, "tap BattlePassBtn; tap Get Premium; tap btnBuy; tap BtnBuy",
            static () => (IsBought(PackageName.vantrypass), BattlePassDataSave.Instance.BattlePassPremium ? 1 : 0)),
        ["paid pan"] = (static () => PanIndex.Value = PaidPan, "tap VovadeZazuzazoBtn; tap receiveItemBtn; tap BtnBuy",
            static () => (PanIndex.Value + IsBought(VovadeZazuzazoManager.Pans[PaidPan].packageName), HomeRun.Coins)),
        ["cake quest"] = (static () => Festival.TryAddQuestProgress(QuestType.CompleteLevel, 3), "tap MoonCakeMenuButton; tap ButtonClaim",
            static () => (MoonCakeDataSave.Instance.QuestDataSaveArray.Count(quest => quest.IsClaimed), Cakes)),
        ["cake gift"] = (static () => { }, "tap MoonCakeMenuButton; tap Tab1; wait 0.5; tap ButtonClaim",
            static () => (Festival.IsDailyGiftClaimed(1) ? 1 : 0, Cakes)),
        ["cake advert"] = (static () => { }, "tap MoonCakeMenuButton; tap Tab2; wait 1; tap Free; tap BtnYes; wait 6; tap BtnClaim",
            static () => (MoonCakeDataSave.Instance.TryGetExchangeGiftData(1, out var made) ? made.CurrentExchange : 0, Cakes)),
    };

    [Theory]
    [InlineData("premium pass")]
    [InlineData("paid pan")]
    [InlineData("cake quest")]
    [InlineData("cake gift")]
    [InlineData("cake advert")]
    public void A_deal_is_stored_whole_or_not_at_all(string deal)
    {
        using var run = FestivalRun.Start(level: 40);
        var (prepare, script, read) = deals[deal];
        prepare();
        // Stores what the preparation has changed and gives it two frames to reach the file.
        // Otherwise the first recorded change could be the preparation's own, not the deal's.
        InGameDataManager.Instance.InGameData.SaveAllData();
        run.Hand.Frames(2);
        var before = read();
        var files = FilesDuring(run, () => run.Play($"{script}; wait 2"));
        var after = read();
        // Both values must have risen, or a script that struck no deal would leave nothing to
        // check.
        Assert.True(after.Noted > before.Noted && after.Goods > before.Goods, $"{before} has become {after}");
        // Files from before the deal may lead the list and are skipped; from then on only the
        // finished state may appear. If Noted goes from 0 to 1, a file that reads 1 with the old
        // goods fails, and so does a later return to the state before. SkipWhile is needed for
        // that last case, since a filter would hide it.
        Assert.Equal([after], files.Select(file => StartedFrom(run, file, read)).SkipWhile(state => state == before).Distinct());
    }

    /// <summary>
    /// The seconds say how long each claim is recorded, and must cover its whole payment.
    /// </summary>
    [Theory]
    [InlineData("pass", 1)]
    [InlineData("pan", 2)]
    [InlineData("ladder", 2)]
    [InlineData("offer", 2)]
    [InlineData("hunt", 14)]
    public void Whatever_counts_as_claimed_has_been_paid_once(string claim, double seconds)
    {
        using var run = FestivalRun.Start(level: 40);
        var begin = claims[claim](run);
        // The coins that no claim accounts for. A claim noted and paid moves both terms alike, so
        // the difference holds still; one noted but unpaid lowers it by the prize, and one paid
        // twice raises it by as much.
        int own = HomeRun.Coins - ClaimedCoins();
        // Adding the delegates runs the press first and then lets the frames pass, all within the
        // recording.
        var files = FilesDuring(run, begin + (() => run.Hand.Seconds(seconds)));
        // Without coins among the prizes the difference could not change, and the next assert
        // would prove nothing.
        Assert.True(ClaimedCoins() > 0);
        Assert.Equal([own], files.Select(file => StartedFrom(run, file, static () => HomeRun.Coins - ClaimedCoins())).Distinct());
    }

    [Fact]
    public void The_last_win_of_a_race_pays_the_levels_coins_its_prize_and_Halloweens_once()
    {
        using var run = FestivalRun.Start(30);
        var (race, halloween) = (VurIdaManager.Instance, HalloweenDataSave.Instance);
        UserProfileDataSave.Instance.GameRated = true;
        race.StartEvent();
        race.AddProgress(6);
        halloween.MilestoneCurrent = 2;
        // Three points short of the goal of 100. The expected (3, 2) means that this win, on a
        // streak of 1, brings 5 points.
        halloween.CurrentPoint = 97;
        halloween.WinStreakCurrent = 1;
        halloween.WinStreakNext = 1;
        halloween.SaveData();
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        // Worked out before the win, because Saved.Goal must still be that of milestone 2; after
        // the win it would be the next one's.
        int won = HomeRun.Coins + (int)DefaultGlobalConfig.Instance.WinGameReward + race.GoldOnComplete
            + HalloweenProgress.Saved.Goal.Reward[0].IntValue;

        var files = FilesDuring(run, () =>
        {
            GamePlayManager.Instance.GameComplete();
            run.Play("until BtnNextWithAds; wait 1.5; tap BtnNext; until ButtonSkip; tap ButtonSkip; wait 1.5; tap Claim; wait 10");
        });

        var outcomes = files.Select(file =>
            StartedFrom(run, file, static () => (HomeRun.Coins, HalloweenProgress.Saved, VurIdaManager.Instance.IsTodayClaimed)));
        // A single outcome for all files, even those written before the player has tapped
        // anything: the first change must already hold enough for a restart to pay the rest.
        Assert.Equal([(won, new(3, 2), true)], outcomes.Distinct());
    }

    [Fact]
    public void An_exchange_takes_the_cakes_and_gives_its_reward_together()
    {
        using var run = FestivalRun.Start(30);
        // The exchange costs 18, so 40 cakes pay for two: 40 to 22 to 4.
        PlayerResourceManager.Instance.SetResourceValue(CurrencyType.MoonCake, 40);
        run.Play("tap MoonCakeMenuButton; wait 1; tap Tab2; wait 1");
        List<MoonCakeExchangeGiftElement> booths = [];
        HomeRun.Modal!.Node.GetAllInChildren(booths);
        var booth = booths.Single(static offer => offer.ExchangeGiftConfig.ExchangeId == 5);
        int swaps = Holdings().Swaps;

        var files = FilesDuring(run, () =>
        {
            for (int i = 0; i < 2; i++)
            {
                run.Click(booth.ButtonExchange);
                run.Hand.Seconds(2);
                run.TakeReward();
                run.Hand.Seconds(2);
            }
        });

        // Read while the played game is still the current one, before any copy is started.
        Assert.False(booth.ButtonExchange.IsInteractable);
        // Only whole exchanges may be found in the files. A pair such as 22 cakes with the old
        // number of swaps would mean that the price was stored without its reward.
        Assert.Equal([(22, swaps + 1), (4, swaps + 2)], files.Select(file => StartedFrom(run, file, Holdings)).Distinct());

        static (int Cakes, int Swaps) Holdings() => (Cakes, (int)ResourceDataSave.Instance.GetReactiveValue(BoosterType.Swap).Value);
    }

    [Fact]
    public void The_weeks_prize_comes_once_whenever_its_claim_is_cut_short()
    {
        using var servers = new LocalServers();
        using var ann = new Teams.TeamPlayer(servers, "Ann").Play("tap ButtonLeaderboard; wait 1; tap Join; tap ButtonHome");
        WeeklyContestManager.Instance!.SendScoreWeeklyRace(1);
        // 168 hours are one week, so the contest in which the score was sent is over when the game
        // comes back.
        ann.Play("wait 1; skip 168; restart").GoHome();
        int coins = ann.Play("tap ButtonLeaderboard; until Claim; wait 1").Coins;
        var files = FilesDuring(ann.Run, () => ann.Play("tap Claim; wait 5"));
        // Has to come before the copies are started, since it reads the coins of the game that was
        // played.
        Assert.Equal(coins + 500, ann.Coins);
        Assert.Equal([coins + 500], files.Select(file => StartedFrom(ann.Run, file, static () => HomeRun.Coins)).Distinct());
    }

    static int IsBought(PackageName package) => ResourceDataSave.Instance.CheckPackPurchased(package) ? 1 : 0;

    /// <summary>
    /// Adds up the coins of all that the current game's saves mark as claimed, in five sources at
    /// once, so that one reader serves each claim. The pans count by index: at an index of 2 the
    /// first two are claimed. Rewards other than money are left out, because the sum is compared
    /// with coins.
    /// </summary>
    static int ClaimedCoins()
    {
        var offer = ShopGlobalConfig.Instance.GetShopPackageDataConfig(PackageName.halloweenpack1)!;
        List<GameResource>[] prizes =
        [
            .. BattlePassManager.Steps.Select(step => step.freeBattlePassDetail).Where(Pass.IsClaimed).Select(cell => cell.rewards),
            .. VovadeZazuzazoManager.Pans.Take(VovadeZazuzazoDataSave.Instance.currentRewardIndex.Value).Select(pan => pan.rewards),
            .. Hunt.RodudiVoduDataConfigs.Where((_, index) => Hunt.HuntSave.IsClaimed(index)).Select(stage => stage.rewards),
            .. Ladder.DavovuzOradSaveModel.claimIDs.Select(id => Ladder.Milestones[id].Prize()),
            EventOfferManager.Instance.IsBuySuccess ? [.. offer.GameResources] : [],
        ];
        return prizes.SelectMany(prize => prize).Where(reward => reward.GetSpecificType() is CurrencyType.Money).Sum(reward => reward.IntValue);
    }

    /// <summary>The file after each frame that has changed it.</summary>
    static List<string> FilesDuring(GameRun run, Action play)
    {
        // The content at the start is only there to compare with and is cut off on return, so the
        // list is empty if nothing has changed.
        List<string> files = [Stored()];
        run.Hand.AfterFrame += Look;
        play();
        run.Hand.AfterFrame -= Look;
        return files[1..];

        // Between two frames: within one, what it has changed so far would be written with the frame before.
        void Look()
        {
            string file = Stored();
            // Compares with the last entry only, so a file that goes back to an earlier content is
            // listed again.
            if (file != files[^1]) files.Add(file);
        }

        string Stored()
        {
            run.World.Preferences.Dispose();   // only waits for the frame's write
            return File.ReadAllText(Path.Combine(run.Folder, FileName));
        }
    }

    /// <summary>
    /// Plays on a copy in a new folder, so the played run's own file stays as it was. Clock and
    /// server are the killed run's, so no new day or week begins and the server remembers what it
    /// was told. AtHome gives the game time to pay what is outstanding and takes an open reward;
    /// the value is read before the game is disposed of.
    /// </summary>
    static T StartedFrom<T>(GameRun killed, string file, Func<T> read)
    {
        string copy = Directory.CreateDirectory(Path.Combine(killed.Folder, Path.GetRandomFileName())).FullName;
        File.WriteAllText(Path.Combine(copy, FileName), file);
        using var next = new GameRun(new Options { DataFolder = copy, Online = true, Clock = killed.Clock, Server = killed.Options.Server }).AtHome();
        return read();
    }

    /// <summary>
    /// The button is passed as a function because it can only be found once the script has opened
    /// its window. It is looked up here, and only its click is left to the caller.
    /// </summary>
    static Action Press(GameRun run, string script, Func<Button> button)
    {
        run.Play(script);
        return button().Click;
    }

    static async Task Answer(Action paid)
    {
        await Wait.Frame();
        paid();
    }
}
