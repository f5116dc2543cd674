/*
 * Lists the exchange's offers and lets the player take them for a price or an advert. The tab
 * makes the booths from the config on its first run, and Build picks their look by reset type and
 * way of paying. A click goes to MoonCakeManager.ExchangeGift. UpdateUI shows how many exchanges
 * are left and enables the button, and it runs again when the balance behind the price changes.
 */
using R3;

namespace Tavolix.Events;

/// <summary>One offer of the exchange, in a little booth: the reward, how often it can still be had, and its price.</summary>
public sealed class MoonCakeExchangeGiftElement : MoonCakeRow
{
    public const float Width = 280, Height = 420;
    const int ThisSeason = 416, Today = 417;
    const double AdvertGuardMs = 1500;

    public required MoonCake.ExchangeGiftConfig ExchangeGiftConfig { get; init; }
    public required Label TextExchangeGiftProgress { get; init; }
    public required RewardRing Reward { get; init; }
    public required Button ButtonExchange { get; init; }

    public Task OnClickExchange() => Manager.ExchangeGift(ExchangeGiftConfig);

    /// <summary>
    /// The 1.5 seconds start when the exchange's own task has ended, and they keep the click's task
    /// open for that much longer.
    /// </summary>
    public async Task OnClickExchangeByAds()
    {
        await OnClickExchange();
        // Other clicks are dropped while the advert comes.
        await Wait.Ms(AdvertGuardMs, Life);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Func<Task> onClick = MoonCakeManager.IsPaidByAds(ExchangeGiftConfig) ? OnClickExchangeByAds : OnClickExchange;
        ButtonExchange.SetOnClickDestination(onClick).RegisterTo(Life);
        Reward.showRewardDetailBtn.SetOnClickDestination(Reward.ShowRewardDetail).RegisterTo(Life);
        // A cost without a specific type gets no subscription. For the others, a new balance can
        // put the offer within reach or out of it, so the button has to be checked again.
        if (ExchangeGiftConfig.Cost.GetSpecificType() is { } price)
            ResourceDataSave.Instance.GetReactiveValue(price).ReactiveProperty.Subscribe(_ => UpdateUI()).RegisterTo(Life);
    }

    protected override void UpdateUI()
    {
        // Two left of three reads 2/3. With none left the colour tag comes first and is not
        // closed, so the whole of 0/3 turns red. Having some left is not enough for the button,
        // which asks CanExchangeGift.
        int left = MoonCakeManager.ExchangesLeft(ExchangeGiftConfig);
        TextExchangeGiftProgress.Text = $"{(left == 0 ? "<color=#F34A24>" : "")}{left}/{ExchangeGiftConfig.MaxExchange}";
        ButtonExchange.IsInteractable = Manager.CanExchangeGift(ExchangeGiftConfig.ExchangeId);
    }

    public static void Build(Place grid, MoonCake.ExchangeGiftConfig gift)
    {
        // ResetType 0 gets the plain booth and the Today text, any other value the golden booth
        // and ThisSeason.
        var booth = Kit.Icon(grid, gift.ResetType == 0 ? "mooncake/booth" : "mooncake/booth-gold").Size(Width, Height).Named("Offer");
        var reward = RewardRing.Build(booth, 160, iconSize: 160).Top(88);
        reward.Node.LocalScale = new(1.1f);
        reward.Show(gift.Reward, gift.IsSpecialReward ? gift.SpecialRewardIcon : null);
        Kit.Text(booth, gift.ResetType == 0 ? Today : ThisSeason, Look.Small with { Size = 30 }).Size(190, 44).Top(30);

        bool byAds = MoonCakeManager.IsPaidByAds(gift);
        string price = byAds ? Kit.Text(Words.Free) : SlotReward.TextOf(gift.Cost);
        // The button is made with the advert's icon, which the next line replaces with the cost's
        // picture if the offer has a price.
        var buy = Kit.Button(booth, byAds ? Look.Second : Look.Go, price, "ad", width: 220, height: 100).Bottom(22);
        if (!byAds) buy.Icon().Picture = UIItemInfo.GetItemSprite(gift.Cost);
        booth.Node.Add(new MoonCakeExchangeGiftElement
        {
            ExchangeGiftConfig = gift,
            TextExchangeGiftProgress = Kit.Text(booth, "", Look.SmallText).Size(200, 44).Top(248),
            Reward = reward,
            ButtonExchange = buy,
        });
    }
}

/// <summary>The exchange's offers, three booths to a line.</summary>
public sealed class MoonCakeExchangeGiftTab(ScrollView list) : Component
{
    protected override void OnFirstRun()
    {
        // As with the lanterns, three booths of 280 and two gaps of 8 take 856 of the page's
        // width.
        foreach (var gifts in MoonCakeGlobalConfig.Instance.MoonCakeExchangeGift.ExchangeGiftConfigArray.Chunk(3))
        {
            var row = Kit.Row(list.Content, Node.Rect.Width, MoonCakeExchangeGiftElement.Height, spacing: 8);
            foreach (var gift in gifts) MoonCakeExchangeGiftElement.Build(row, gift);
        }
    }

    /// <summary>
    /// The list's size is read from the page here, but the rows' width only on the first run, so
    /// the page needs its size before this call.
    /// </summary>
    public static void Build(Node page) => page.Add(new MoonCakeExchangeGiftTab(Kit.List(page, page.Rect.Width, page.Rect.Height, spacing: 14)));
}
