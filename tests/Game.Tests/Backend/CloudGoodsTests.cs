/*
 * Plays several devices of one player against one local server and checks that purchases and looks
 * reach them all, whichever save wins. Launch starts a device, with deviceOf naming the one whose
 * player it shares, and Press and Play work its screens. The game's data sits behind static
 * instances that belong to the world entered last. A test must therefore enter a device's world
 * before it reads Goods or calls the game directly.
 */
using static Tavolix.Backend.CloudRun;

namespace Tavolix.Backend;

/// <summary>What was bought for good, and looks, on two devices of one player.</summary>
public class CloudGoodsTests
{
    /// <summary>
    /// The same index serves for the avatar and the frame. A new player must not own either, or the
    /// checks for false would fail.
    /// </summary>
    const int Look = 11;

    static UserDataManager Cloud => UserDataManager.Instance;

    static (bool HasNoAds, bool HasPremium, bool HasAvatar, bool HasFrame) Goods =>
        (InGameAdsController.IsRemoveAds, BattlePassDataSave.Instance.BattlePassPremium,
            ProfileDataSave.Instance.AvatarDatas.Exists(static avatar => avatar.AvatarIndex == Look && avatar.IsUnlocked),
            ProfileDataSave.Instance.FrameDatas.Exists(static frame => frame.FrameIndex == Look && frame.IsUnlocked));

    [Fact]
    public void What_one_device_buys_the_other_has_at_its_next_look_at_the_cloud_and_no_win_there_takes_it_away()
    {
        using var servers = new LocalServers();
        using var first = Launch(servers, level: 20);
        Press(first, "SaveDataBtn", "Saved in the cloud!");
        using var second = Launch(servers, level: 20, deviceOf: first);
        second.Play("tap BattlePassBtn; wait 1; expect Get Premium; tap BtnExit");
        Buy(first, PackageName.removeads);
        BuyPremium(first);

        second.World.Enter();
        // The first device has bought both by now, but the second has not looked at the cloud
        // since, so it still knows nothing of them.
        Assert.Equal((false, false, false, false), Goods);
        // Both saves are at level 20, so there is nothing to choose between; the goods have to
        // arrive even so.
        Press(second, "SyncDataBtn", "up to date");
        Assert.Equal((true, true, false, false), Goods);
        second.Play("key Escape; tap BattlePassBtn; wait 1; absent Get Premium; key Escape; tap BtnPlay; wait 1; tap PlayBtn; wait 4; win");

        using var third = Launch(servers, deviceOf: first);
        third.Play("until ModalSyncData; expect Level 21");
        // The goods count as soon as the cloud has been read, before the player has chosen a save.
        Assert.True(Goods.HasNoAds);
        third.Play("wait 1; tap CloudButton; tap RestartButton; restart");
        DismissOffers(third);
        Assert.Equal((true, true, false, false), Goods);
    }

    [Theory]
    [InlineData("LocalButton")]
    [InlineData("CloudButton; tap RestartButton; restart")]
    public void Whichever_save_is_kept_both_devices_have_all_goods(string choice)
    {
        using var servers = new LocalServers();
        using var ahead = Launch(servers, level: 22);
        Press(ahead, "SaveDataBtn", "Saved in the cloud!");
        using var behind = Launch(servers, level: 20, deviceOf: ahead);
        Buy(behind, PackageName.removeads);
        Add(behind, SpecialResourceType.AvatarProfile);
        ahead.World.Enter();
        Add(ahead, SpecialResourceType.FrameProfile);
        BuyPremium(ahead);
        // The device ahead bought only the frame and the premium pass. The other two came from the
        // device behind, through the goods shared in the cloud.
        Assert.Equal((true, true, true, true), Goods);

        Press(behind, "SyncDataBtn", "ModalSyncData");
        // The choice is pasted after the word tap, so a longer one carries its own further
        // commands.
        behind.Play($"wait 1; tap {choice}");
        DismissOffers(behind);
        Assert.Equal((true, true, true, true), Goods);
        // A second start shows that the goods were stored on the device and not only held in
        // memory.
        behind.Play("restart");
        DismissOffers(behind);
        Assert.Equal((true, true, true, true), Goods);
    }

    [Fact]
    public void A_copy_that_cannot_be_looked_at_is_not_replaced()
    {
        using var servers = new LocalServers();
        using var run = Launch(servers, level: 20);
        var line = new BadLine();
        // The line is cut only after the launch, which needs the real server.
        Http.Shared = new Http(line);
        Assert.Equal(CloudOutcome.Unreachable, run.Finish(Cloud.UploadUserDataToServer(true, false)));
        // A single GET and nothing after it: as the copy could not be read, no upload may follow
        // that would overwrite goods in it.
        Assert.Equal([HttpMethod.Get], line.Asked);
    }

    sealed class BadLine : HttpMessageHandler
    {
        public List<HttpMethod> Asked { get; } = [];

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            Asked.Add(request.Method);
            throw new HttpRequestException("Cut off");
        }
    }

    static void Buy(GameRun run, PackageName package)
    {
        run.World.Enter();
        InGameIAPController.Instance.OnBuyIAP($"{package}", static () => { }, null);
        run.Play("tap BtnBuy; wait 1");
    }

    static void BuyPremium(GameRun run)
    {
        DismissOffers(run);
        // The two names differ only in their first letter: btnBuy belongs to the premium window,
        // and BtnBuy is the button that Buy taps to confirm a purchase.
        run.Play("tap BattlePassBtn; wait 1; tap Get Premium; tap btnBuy; tap BtnBuy; wait 2; key Escape");
    }

    static void Add(GameRun run, SpecialResourceType look)
    {
        run.World.Enter();
        // The parameter look is the kind of thing, and the constant Look is its index.
        ResourceDataSave.Instance.AddResourceValue(look, Look);
        run.Finish(Cloud.ShareGoods());   // what the game has begun itself takes time on another thread, which its clock does not wait for
    }
}
