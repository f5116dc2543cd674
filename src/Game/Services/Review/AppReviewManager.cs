namespace Tavolix.Services;

/// <summary>Leads to the page where players review the game. There is none yet.</summary>
public sealed class AppReviewManager : Singleton<AppReviewManager>
{
    public void AllInOneFlowClick() => Log.Info("There is no store to review the game in");
}
