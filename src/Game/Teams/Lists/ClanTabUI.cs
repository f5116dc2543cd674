namespace Tavolix.Teams;

/// <summary>The best teams of the world, and of the player's country. Each list fetches when it becomes active.</summary>
public sealed class ClanTabUI : SlidingTabs
{
    const int WorldText = 4412, CountryText = 4413;

    /// <summary>Fills its parent, which is as wide as a home page.</summary>
    public static ClanTabUI Build(Place parent)
    {
        var tabs = Build<ClanTabUI>(parent, TabPage.Width, 0).Fill();
        ListTeamUI.Build(tabs.Add(WorldText).Panel, TeamTopType.World);
        ListTeamUI.Build(tabs.Add(CountryText).Panel, TeamTopType.Country);
        return tabs;
    }
}
