namespace Tavolix.Services;

/// <summary>
/// The advert network under all controllers. It lives in the game, advertises the game's own features and earns nothing. Like a
/// remote one it answers in a later frame, never inside the call.
/// </summary>
public sealed class AdvertNetwork : Singleton<AdvertNetwork>
{
    public const string Name = "Tavolix";
    public const double Revenue = 0;
    /// <summary>A personalised advert is for a feature that opens within so many levels, or is open.</summary>
    const int LevelsAhead = 5;

    int turn;

    public void Start(Action started) => Answer(started);

    /// <param name="done">Gets null for a unit id that names no creative.</param>
    public void Load(string unitId, Action<Creative?> done) => Answer(() =>
    {
        var creative = AdvertNetworkConfig.Instance.Creatives.GetValueOrDefault(unitId) is { Spots.Count: > 0 } known ? known : null;
        if (creative is null) Log.Warning($"The advert unit \"{unitId}\" names no creative");
        done(creative);
    });

    /// <summary>The creative's next spot, once the player has been asked for consent. Without it the player's level is not looked at.</summary>
    public async Task<Spot> NextSpot(Creative creative)
    {
        await Wait.Frame(Life);
        var fitting = await AdConsent.Ask() ? creative.Spots.FindAll(spot => spot.Level <= UserProfileDataSave.Instance.Level + LevelsAhead) : [];
        var spots = fitting.Count > 0 ? fitting : creative.Spots;
        var spot = spots[turn % spots.Count];
        turn++;
        return spot;
    }

    void Answer(Action answer)
    {
        Later().Forget();

        async Task Later()
        {
            await Wait.Frame(Life);
            answer();
        }
    }
}
