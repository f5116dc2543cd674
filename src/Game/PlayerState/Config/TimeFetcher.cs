using System.Globalization;

namespace Tavolix.PlayerState;

/// <summary>Asks a public service for the time where the player is.</summary>
public sealed class TimeFetcher : Singleton<TimeFetcher>
{
    static readonly TimeSpan limit = TimeSpan.FromSeconds(10);

    /// <summary>Answers with the time as text, such as "2025-08-14T15:30:00+07:00". Without one nobody is asked.</summary>
    public string timeServerUrl = "";
    public DateTime internetTime;
    /// <summary>Day of the month; 0 when the service could not be reached.</summary>
    public int currentDay;
    public string internetTimeString = "";

    protected override void OnFirstRun()
    {
        if (timeServerUrl != "") Fetch().Forget();
    }

    async Task Fetch()
    {
        var reply = await Http.Shared.Get(timeServerUrl, limit, Life);
        if (reply.IsSuccess && DateTimeOffset.TryParse(reply.Body.Trim('"', ' ', '\n'), CultureInfo.InvariantCulture, out var time))
        {
            internetTime = time.DateTime;
            currentDay = internetTime.Day;
            internetTimeString = internetTime.ToString(CultureInfo.InvariantCulture);
            Log.Info($"Current day from internet: {currentDay}");
            return;
        }
        currentDay = 0;
        Log.Warning($"Failed to fetch time: {reply.Error ?? "no time in the answer"}");
    }
}
