/*
 * Shows the festival's daily gifts as lanterns and lets the player claim them.
 * MoonCakeDailyGiftTab makes the rows from the config on its first run, and an element stands for
 * the gift of one day. The manager keeps the state: OnClickClaim changes it there, and UpdateUI
 * reads it back into the seal, the light and the button.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The gift of one day, in a lantern that is lit when its day has come.</summary>
public sealed class MoonCakeDailyGiftElement : MoonCakeRow
{
    public const float Width = 280, Height = 340;
    const int Day = 412;

    public required MoonCake.DailyGiftConfig DailyGiftConfig { get; init; }
    /// <summary>The seal on a gift that has been claimed.</summary>
    public required Node BlockObject { get; init; }
    /// <summary>The light around a gift that waits, and the call below it.</summary>
    public required Node[] HighlightObjects { get; init; }
    public required Image Lantern { get; init; }
    public required Button ButtonClaim { get; init; }

    public Task OnClickClaim()
    {
        // The button's state dates from the last UpdateUI, so the right to claim is asked for
        // again. The day is marked as claimed before the reward is shown, and the click's task
        // lasts until ShowReward is done.
        if (!Manager.CanClaimDailyGift(DailyGiftConfig.Day)) return Task.CompletedTask;
        RewardManager.Instance.AddReward(DailyGiftConfig.Rewards, "mooncake_daily_gift", "daily_gift_claim");
        Manager.ClaimDailyGift(DailyGiftConfig.Day);
        return RewardManager.Instance.ShowReward();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        ButtonClaim.SetOnClickDestination(OnClickClaim).RegisterTo(Life);
    }

    protected override void UpdateUI()
    {
        // This gives three looks: a waiting gift is lit, ringed by light and clickable; a claimed
        // one carries the seal; one that is neither is dark and has no seal. The light follows
        // CanClaimDailyGift, not the date alone.
        bool waits = Manager.CanClaimDailyGift(DailyGiftConfig.Day);
        ButtonClaim.IsInteractable = waits;
        BlockObject.IsActive = Manager.IsDailyGiftClaimed(DailyGiftConfig.Day);
        Lantern.Picture = Kit.Picture(waits ? "mooncake/lantern-lit" : "mooncake/lantern");
        foreach (var highlight in HighlightObjects) highlight.IsActive = waits;
    }

    public static void Build(Place grid, MoonCake.DailyGiftConfig gift)
    {
        // The cell keeps its full size for the row, while a hook without size at its top edge
        // carries the lantern, so that Sway turns it about the point it hangs from.
        var hook = Kit.Area(Kit.Area(grid, Width, Height), 0, 0).Top(0).Named("Gift");
        // Days 1, 2 and 3 get the phases 1.7, 3.4 and 5.1, so neighbours do not swing in step.
        hook.Add(new Sway { Phase = gift.Day * 1.7f, Degrees = 2 });
        var halo = Kit.Icon(hook, "mooncake/halo", 400).Top(-40);
        var lantern = Kit.Icon(hook, "mooncake/lantern").Size(Width, Height).Top(0);
        // The lantern's image is also the claim button, so it has to catch the pointer.
        lantern.BlocksPointer = true;
        Kit.Text(lantern, Day, Look.Small, gift.Day).Size(150, 48).Top(30);
        RewardRing.Build(lantern, 200).At(0, 2).Show(gift.Rewards);

        var call = Kit.Note(lantern, "", Look.Go).Size(190, 60).Bottom(34);
        Kit.Text(call, Words.Claim, Look.Small).Fill(new Edges(16, 0, 16, 2));
        call.Node.Add(new ScaleLoopFollowCurve { Duration = 1.2f, Curve = Curve.Of((0, 1), (0.5f, 1.08f), (1, 1)) });
        hook.Add(new MoonCakeDailyGiftElement
        {
            DailyGiftConfig = gift,
            BlockObject = Kit.Icon(lantern, "mooncake/seal", 110).At(80, -60).Turn(10).Node,
            HighlightObjects = [halo.Node, call.Node],
            Lantern = lantern,
            ButtonClaim = lantern.Add<Button>(),
        });
    }
}

/// <summary>The days' gifts, three lanterns to a cord.</summary>
public sealed class MoonCakeDailyGiftTab(ScrollView list) : Component
{
    protected override void OnFirstRun()
    {
        // Seven gifts would make lines of 3, 3 and 1. Three lanterns of 280 with two gaps of 8
        // take 856, which has to fit the page's width.
        foreach (var gifts in MoonCakeGlobalConfig.Instance.MoonCakeDailyGift.DailyGiftConfigArray.Chunk(3))
        {
            var line = Kit.Area(list.Content, Node.Rect.Width, MoonCakeDailyGiftElement.Height);
            Kit.Icon(line, "mooncake/cord").Size(Node.Rect.Width - 8, 90).Top(-14);
            var row = Kit.Row(line, Node.Rect.Width, MoonCakeDailyGiftElement.Height, spacing: 8);
            foreach (var gift in gifts) MoonCakeDailyGiftElement.Build(row, gift);
        }
    }

    public static void Build(Node page) => page.Add(new MoonCakeDailyGiftTab(Kit.List(page, page.Rect.Width, page.Rect.Height, spacing: 4)));
}
