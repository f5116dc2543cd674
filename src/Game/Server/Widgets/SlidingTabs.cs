/*
 * Keeps a list of tabs, each a button with its own panel, and shows one panel at a time except
 * during an animated switch, when two overlap. Build makes the empty row, Add fills it, and clicks
 * end up in ShowTab. That marks the new button at once, raises Switching, and either tweens both
 * panels or goes straight to Arrive, where the current index changes.
 */
namespace Tavolix.Server;

/// <summary>A row of tabs over panels that slide and fade into each other. Clicks are ignored while they do.</summary>
public class SlidingTabs : Component
{
    public const float AnimDuration = 0.5f, SlideDistance = 100;

    readonly List<Tab> tabs = [];
    Row row = null!;
    ShapeStyle chosen = null!;

    public bool isAnimating { get; private set; }
    /// <summary>Changes when a switch has ended.</summary>
    public int currentTabIndex { get; private set; }

    /// <summary>A switch to this tab begins.</summary>
    public event Action<int>? Switching;

    /// <summary>Without tabs yet. Within other tabs they are lower and blue, so that the two rows are told apart.</summary>
    public static T Build<T>(Place parent, float width, float height) where T : SlidingTabs, new()
    {
        var area = Kit.Area(parent, width, height).Named(typeof(T).Name);
        var (tabHeight, chosen) = parent.Node.GetInParents<SlidingTabs>() is null ? (110, Look.Reward) : (84, Look.Second);
        return area.Add(new T { row = Kit.Row(area, width, tabHeight, spacing: 16).Top(0).FillWidth(), chosen = chosen });
    }

    /// <summary>Adds a tab with an empty panel beneath it. The first one is shown.</summary>
    public Tab Add(int textId)
    {
        int index = tabs.Count;
        float height = row.Node.Rect.Height;
        var button = Kit.BareButton(row, Look.Quiet, 260, height).Share().Named($"Tab{index}");
        var indicator = Kit.Body(button, 0, 0, chosen.ForHeight(height) with { Shadow = default }).Fill();
        var label = Kit.Text(button, textId, Look.Number with { Size = Math.Min(height * 0.46f, Look.Number.Size) }).Fill(new Edges(20, 6, 20, 16));
        var panel = Kit.Area(this, 0, 0).Fill(new Edges(0, height + 20, 0, 0)).Named($"Panel{index}");
        panel.IsActive = index == currentTabIndex;
        button.Clicked += () => OnTabButtonClicked(index);
        tabs.Add(new(button, indicator.Node, label, panel, panel.Add<Group>()));
        // Runs after the tab is in the list, as it goes through the list to set up the new button,
        // indicator and label too.
        Mark(currentTabIndex);
        return tabs[index];
    }

    public void OnTabButtonClicked(int tabIndex)
    {
        if (tabIndex != currentTabIndex) ShowTab(tabIndex, animate: true);
    }

    public void ShowTab(int tabIndex, bool animate)
    {
        if (isAnimating) return;
        Mark(tabIndex);
        var (leaving, coming) = (tabs[currentTabIndex], tabs[tabIndex]);
        float side = tabIndex > currentTabIndex ? SlideDistance : -SlideDistance;
        isAnimating = animate && tabIndex != currentTabIndex;
        // Listeners run while currentTabIndex still names the old tab. In an animated switch
        // isAnimating is already set, so a ShowTab call from a listener returns at once.
        Switching?.Invoke(tabIndex);
        if (isAnimating)
        {
            // Poses both before the coming panel is activated, so that it does not appear at its
            // resting place first.
            Slide(0);
            coming.Panel.IsActive = true;
            Tween.Run(0f, 1f, AnimDuration, Slide, Ease.OutQuad, owner: this, onDone: Arrive);
        }
        else Arrive();

        void Slide(float share)
        {
            // Going to a higher index, side is 100: at a share of 0.25 the leaving panel is at -25
            // with alpha 0.75, the coming one at 75 with alpha 0.25.
            leaving.Pose(-side * share, 1 - share);
            coming.Pose(side * (1 - share), share);
        }

        void Arrive()
        {
            // The leaving panel goes first because both are the same tab when the current one is
            // shown again; the later lines then leave it visible and active.
            leaving.Pose(0, 0);
            coming.Pose(0, 1);
            isAnimating = false;
            currentTabIndex = tabIndex;
            leaving.Panel.IsActive = false;
            coming.Panel.IsActive = true;
        }
    }

    void Mark(int current)
    {
        foreach (var (i, tab) in tabs.Index())
        {
            tab.Indicator.IsActive = i == current;
            tab.Button.IsInteractable = i != current;
            tab.Label.Style = (i == current ? Look.Number : Look.Text) with { Size = tab.Label.Style.Size };
        }
    }

    public sealed record Tab(Button Button, Node Indicator, Label Label, Node Panel, Group Fade)
    {
        internal void Pose(float x, float alpha)
        {
            Panel.Rect.Offset = Panel.Rect.Offset with { X = x };
            Fade.Alpha = alpha;
        }
    }
}
