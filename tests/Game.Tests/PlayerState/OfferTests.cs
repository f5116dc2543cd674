/*
 * Checks which offer stands after the game was closed for a while. Each row starts the first
 * offer, may buy it, restarts the world at a moved clock and initializes the manager again, which
 * then keeps the offer, follows its OfferNext list or finds none.
 */
namespace Tavolix.PlayerState;

public class OfferTests
{
    static OfferManager Offers => OfferManager.Instance;

    /// <summary>
    /// "thanks" follows a purchase. "again" follows an offer that wasn't bought, after a delay that
    /// counts from the end of the first: 24 + 48 = 72 hours, so at 71.9 there is no offer.
    /// </summary>
    static OfferScriptableObject[] Chain() =>
    [
        new()
        {
            OfferName = "first", DurationInHours = 24, OfferNext =
            [
                new() { OfferName = "thanks", Condition = [new LastOfferSuccessCondition { IsLastOfferSuccess = true }] },
                new() { OfferName = "again", Condition = [new LastOfferSuccessCondition(), new DelayTimeCondition { DelayInHours = 48 }] },
            ],
        },
        new() { OfferName = "thanks", DurationInHours = 24 },
        new() { OfferName = "again", DurationInHours = 24 },
    ];

    /// <summary>The game is opened again so many hours after the first offer began.</summary>
    [Theory]
    [InlineData(24, false, "first")]
    [InlineData(25, false, null)]      // nothing fits yet
    [InlineData(71.9, false, null)]
    [InlineData(72, false, "again")]
    [InlineData(-9000, false, "first")]   // it began while the clock was ahead
    [InlineData(24, true, "first")]
    [InlineData(25, true, "thanks")]
    [InlineData(100, true, "thanks")]
    public void The_next_offer_follows_when_its_conditions_hold(double hours, bool isBought, string? expected)
    {
        using var world = new EmptyWorld();
        OfferGlobalConfig.Instance.Offers = Chain();
        Offers.Initialize();
        // Buying doesn't end the offer early: 24 hours later it is still "first", and "thanks"
        // comes at 25.
        if (isBought) Offers.OfferSuccess(Offers.CurrentOffer!);

        world.Restart();
        OfferGlobalConfig.Instance.Offers = Chain();
        world.Clock.Now = world.Clock.Now.AddHours(hours);
        Offers.Initialize();
        Assert.Equal(expected, Offers.CurrentOffer?.OfferName);
        Assert.Equal(expected is not null, Offers.IsInitialize);
        // What follows concerns an offer that has just begun. It has its full 24 hours even if the
        // game was opened 100 hours later, and the purchase of the one before it no longer counts.
        if (expected is null or "first") return;
        Assert.False(Offers.IsLastOfferSuccess);
        Assert.Equal(TimeSpan.FromHours(24), Offers.TimeToExpireOfferPack);
    }
}
