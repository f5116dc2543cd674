namespace Tavolix.Server;

/// <summary>The Leaderboard page of the home screen. Its panel is active only while it can be seen, so nothing is fetched unseen.</summary>
public sealed class ModalLeaderBoard : Modal, IUITabLifecycleEvent
{
    const int Title = 1101;

    Node panel = null!;

    public void Initialize() { }
    public void OnTabEnter() { }
    public void OnTabExit() { }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        UITab.FollowVisibility(this, isSeen => panel.IsActive = isSeen);
    }

    [Template(nameof(ModalLeaderBoard))]
    static ModalLeaderBoard Build()
    {
        var page = TabPage.Build<ModalLeaderBoard>(Title, "gold", out var content);
        page.panel = LeaderboardHomeUI.Build(content).Node;
        return page;
    }
}
