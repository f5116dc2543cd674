namespace Tavolix.Services;

public sealed class AppReviewConfig : ConfigAsset<AppReviewConfig>
{
    /// <summary>The web page on which players review the game; empty while there is none.</summary>
    public string Page = "";
}

/// <summary>Leads to the page where players review the game. What they do there the game never learns.</summary>
public sealed class AppReviewManager : Singleton<AppReviewManager>
{
    const double LaunchDelay = 0.1;

    /// <summary>From the request step; good for one launch.</summary>
    string? page;

    public void AllInOneFlowClick()
    {
        RequestFlowClick();
        LaunchFlowClick();
    }

    public void RequestFlowClick()
    {
        if (AppReviewConfig.Instance.Page is { Length: > 0 } configured) page = configured;
        else Log.Info("There is no page to review the game on");
    }

    public void LaunchFlowClick() => Launch().Forget();

    async Task Launch()
    {
        await Wait.Seconds(LaunchDelay, Life);
        if (page is not null) Node.World.OpenPage(page);
        else ServiceTrace.AppReviewLogger.Log("PlayReviewInfo is null.");
        page = null;
    }
}
