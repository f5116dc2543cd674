/*
 * Checks the counters for lives and coins by building them by hand in a WindowWorld and comparing
 * their labels with the saved amounts. Lives may show one more than is held, endless time or a
 * countdown; coins may lag behind the wallet until their flight has ended.
 */
namespace Tavolix.UiMenus;

public class CurrencyTests
{
    static ResourceDataSave Held => ResourceDataSave.Instance;

    [Theory]
    [InlineData(4, false, 0, "5", true, "4m10s")]       // one more while lives are missing: that of the level being played
    [InlineData(4, true, 0, "4", true, "4m10s")]
    [InlineData(5, false, 0, "5", false, null)]
    [InlineData(3, true, 65, "1h5m", false, null)]
    public void Lives_show_how_many_and_when_the_next_one_comes(
        float lives, bool showsHeld, int endlessMinutes, string text, bool canAdd, string? next)
    {
        using var test = new WindowWorld();
        DateTimeManager.SyncWithLocal(DateTimeManager.UtcNow);
        Held.SetResourceValue(CurrencyType.Life, lives);
        // Sets the last free life so far back that 4m10s are left. With an interval of 30 minutes,
        // it would have come 25m50s ago.
        var sinceLast = TimeSpan.FromMinutes(DefaultGlobalConfig.Instance.DefaultTimeFillHeart) - new TimeSpan(0, 4, 10);
        Held.LastAutoLifeAdd = Foundation.DataTimeHelper.DateTimeToString(DateTimeManager.UtcNow - sinceLast);
        // Minutes become seconds here: 65 give 3900, shown as 1h5m.
        if (endlessMinutes > 0) PlayerResourceManager.Instance.AddInfiniteLife(endlessMinutes * 60);

        var counter = new UICurrenctLife { currencyType = CurrencyType.Life, showRerealLife = showsHeld };
        var chip = Kit.Chip(new Node("place"), "heart", plus: true);
        counter.txtResource = chip.Label();
        counter.imgIcon = chip.Icon();
        counter.btnAdd = chip.Button();
        counter.TimeRemain = new Node("time");
        counter.TimeRemainCount = Kit.Text(counter.TimeRemain);
        // The counter joins the node last, when its label, icon, button and countdown are all set.
        chip.Node.Add(counter);
        test.Run.Frames(2);
        Assert.Equal((text, canAdd, next is not null), (counter.txtResource.Text, counter.btnAdd.Node.IsActive, counter.TimeRemain.IsActive));
        if (next is not null) Assert.Equal(next, counter.TimeRemainCount.Text);
    }

    [Theory]
    [InlineData(true, "100")]
    [InlineData(false, "140")]      // nothing would bring them in
    public void Won_coins_are_counted_when_they_arrive(bool fliesIn, string before)
    {
        using var test = new WindowWorld();
        Held.SetResourceValue(CurrencyType.Money, 100);
        var counter = CoinCounter(fliesIn);
        test.Run.Frames(2);
        // Announced before the wallet grows, so the counter can hold back the 40: it shows 140
        // less 40. Without a flight it shows the full 140 at once.
        UICurrencyCoin.AddCoinFakeUnclaim(40);
        PlayerResourceManager.Instance.AddResourceValue(CurrencyType.Money, 40);
        Assert.Equal(before, counter.txtResource.Text);

        UICurrencyCoin.ClaimFakeCoin?.Invoke();
        test.Run.Seconds(0.5);
        Assert.Equal(before, counter.txtResource.Text);     // still in the air
        test.Run.Seconds(2);
        Assert.Equal("140", counter.txtResource.Text);
        // Also holds when there is no particle, since null is not true.
        Assert.NotEqual(true, counter.coinParticle?.Node.IsActive);
        if (fliesIn) Assert.Equal(0, UICurrencyCoin.CoinFakeUnclaim);
    }

    /// <summary>
    /// Only with a CoinFlight, hidden at first, can the counter let coins fly in; without it the
    /// field stays null.
    /// </summary>
    static UICurrencyCoin CoinCounter(bool fliesIn)
    {
        var chip = Kit.Chip(new Node("place"), "coin");
        var counter = new UICurrencyCoin { txtResource = chip.Label(), imgIcon = chip.Icon() };
        if (fliesIn) counter.coinParticle = Kit.Area(chip, 10, 10).Hidden().Add<CoinFlight>();
        chip.Node.Add(counter);
        return counter;
    }
}
