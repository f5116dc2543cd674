namespace Tavolix.Server;

/// <summary>The Leaderboard page of the home screen. What stands on it looks after itself.</summary>
public sealed class ModalLeaderBoard : Modal, IUITabLifecycleEvent
{
    const int Title = 1101;

    public void Initialize() { }
    public void OnTabEnter() { }
    public void OnTabExit() { }

    [Template(nameof(ModalLeaderBoard))]
    static ModalLeaderBoard Build() => TabPage.Build<ModalLeaderBoard>(Title, "gold", out _);
}
