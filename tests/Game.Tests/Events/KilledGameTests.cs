using Tavolix.Stage;

namespace Tavolix.Events;

/// <summary>The game is started from each state that its file goes through during a claim, as if it had been killed in that frame.</summary>
public class KilledGameTests
{
    const string FileName = "preferences.json";

    static BattlePassManager Pass => BattlePassManager.Instance;
    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;
    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;

    static readonly Dictionary<string, Func<GameRun, Action>> claims = new()
    {
        ["pass"] = run => Press(run, "tap BattlePassBtn; wait 1", () => run.World.Find<BattlePassElement>()!.FreeBattlePassElement.buttonReceive!),
        ["pan"] = run => Press(run, "tap VovadeZazuzazoBtn", () => run.World.Find<ElementVovadeZazuzazo>()!.receiveItemBtn),
        ["ladder"] = run =>
        {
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
            Hunt.AddProgress(Hunt.CalculatePreviousRequirementSum(3));
            ModalLevelSelectContext.Events.ShowLevelUpdateInfo!();
        },
    };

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
        int own = HomeRun.Coins - ClaimedCoins();
        begin();
        var files = FilesDuring(run, seconds);
        Assert.True(ClaimedCoins() > 0);

        foreach (var (index, file) in files.Index())
        {
            string copy = Directory.CreateDirectory(Path.Combine(run.Folder, $"copy {index}")).FullName;
            File.WriteAllText(Path.Combine(copy, FileName), file);
            using var next = new GameRun(new Options { DataFolder = copy, Online = true, Clock = run.Clock }).AtHome();
            Assert.Equal(own + ClaimedCoins(), HomeRun.Coins);
        }
    }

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

    static HashSet<string> FilesDuring(GameRun run, double seconds)
    {
        HashSet<string> files = [];
        for (int frame = 0; frame < seconds / Driver.FrameSeconds; frame++)
        {
            run.Hand.Frames();
            run.World.Preferences.Dispose();   // only waits for the frame's write
            files.Add(File.ReadAllText(Path.Combine(run.Folder, FileName)));
        }
        return files;
    }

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
