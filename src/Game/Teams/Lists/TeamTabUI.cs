namespace Tavolix.Teams;

/// <summary>The three panels of the screen that lists teams.</summary>
public sealed class TeamTabUI : SlidingTabs
{
    const int JoinText = 1017, SearchText = 4010, CreateText = 4011;

    public Tab Join { get; private set; } = null!;
    public Tab Search { get; private set; } = null!;
    public Tab Create { get; private set; } = null!;

    /// <summary>The panels are empty.</summary>
    public static TeamTabUI Build(Place parent, float width, float height)
    {
        var tabs = Build<TeamTabUI>(parent, width, height);
        tabs.Join = tabs.Add(JoinText);
        tabs.Search = tabs.Add(SearchText);
        tabs.Create = tabs.Add(CreateText);
        return tabs;
    }
}
