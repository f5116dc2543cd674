namespace Tavolix.Server;

/// <summary>The world's board, the country's and the monthly one. A player who is kept off the first two sees only the third.</summary>
public sealed class RankTabUI : SlidingTabs
{
    public enum TabType { World, Country, Master }

    const int WorldText = 1200, CountryText = 1201, MasterText = 4210;

    Tab world = null!, country = null!;
    bool isLocked;

    public static RankTabUI Build(Place parent)
    {
        var tabs = Build<RankTabUI>(parent, TabPage.Width, 0).Fill();
        (tabs.world, tabs.country) = (tabs.Add(WorldText), tabs.Add(CountryText));
        LeaderboardTabUI.Build(tabs.world.Panel, LeaderBoardType.World);
        LeaderboardTabUI.Build(tabs.country.Panel, LeaderBoardType.Country);
        MasterTabUI.Build(tabs.Add(MasterText).Panel);
        return tabs;
    }

    // Every player counts as locked until their record is loaded, which may be after this tab was opened.
    protected override void OnFrame()
    {
        if (isLocked == LeaderBoardManager.Instance!.leaderBoardSaveModel.lockLeaderBoard || isAnimating) return;
        isLocked = !isLocked;
        world.Button.Node.IsActive = country.Button.Node.IsActive = !isLocked;
        ShowTab((int)(isLocked ? TabType.Master : TabType.World), animate: false);
    }
}
