namespace Tavolix.UiKit;

/// <summary>A row of tabs, each with a page beneath it. Only the chosen page is active, so its components hear of it by OnEnabled.</summary>
public sealed class Pages(Row tabRow, SheetContainer sheets) : Component
{
    static readonly SlideAnimation fromLeft = new(SheetAlignment.Left, 0.05f, 0.16f), fromRight = new(SheetAlignment.Right, 0.05f, 0.16f);

    readonly ToggleGroup group = new();
    readonly List<(Toggle Tab, Sheet Sheet)> pages = [];

    public int Current { get; private set; }
    public event Action<int>? Changed;

    /// <summary>The tab of a page, to put a badge on it or to hide it.</summary>
    public Toggle TabAt(int index) => pages[index].Tab;

    /// <summary>Adds a tab and returns its page, to be filled. The first one is shown.</summary>
    public Node Add(int textId)
    {
        int index = pages.Count;
        var tab = Kit.Tab(tabRow, group, textId, height: tabRow.Node.Rect.Height).Share().Named($"Tab{index}");
        var sheet = new Node($"Page{index}", sheets.Node).Add(new Sheet { EnterAnimation = fromRight });
        // A page comes from the side on which its tab stands.
        foreach (var (_, earlier) in pages) earlier.AnimationContainer.Add(WindowTransition.PushEnter, fromLeft, $"^{sheet.Identifier}$");
        pages.Add((tab, sheet));
        sheets.RegisterAsync(sheet).Forget();
        tab.Changed += isOn =>
        {
            if (isOn) Show(index);
        };
        if (index == 0) Show(0, playAnimation: false);
        return sheet.Node;
    }

    public void Show(int index, bool playAnimation = true)
    {
        bool changes = Current != index;
        Current = index;
        if (!sheets.IsInTransition) CatchUp(playAnimation).Forget();
        pages[index].Tab.IsOn = true;
        if (changes) Changed?.Invoke(index);
    }

    // The player may have chosen another tab while a page was coming in.
    async Task CatchUp(bool playAnimation)
    {
        while (sheets.ActiveSheet != pages[Current].Sheet) await sheets.ShowAsync(pages[Current].Sheet.Id, playAnimation);
    }
}
