namespace Tavolix.UiMenus;

/// <summary>Keeps one coin counter in sight: that of the foremost window that brings one, else the home screen's own.</summary>
public sealed class CoinCounter : Component
{
    static readonly PerWorld<List<CoinCounter>> ofWindows = new(() => []);

    bool isOfWindow;

    public required Group Chip { get; init; }

    /// <summary>For a page of the home screen.</summary>
    public static Shape OnPage(Place page, bool plus, float width = 290) => Build(page, plus, width, isOfWindow: false);

    /// <summary>For a window in which coins are spent. It finds its place by itself.</summary>
    public static Shape OnWindow(Place window, bool plus = false) => Build(window, plus, 290, isOfWindow: true);

    /// <summary>Where the level page has its counter.</summary>
    public static Shape PlaceAtHome(Shape chip) => chip.Size(290, 76).TopLeft(580, 40);

    static Shape Build(Place parent, bool plus, float width, bool isOfWindow)
    {
        var chip = Kit.Chip(parent, "coin", plus: plus, width: width);
        chip.Node.Add(new UICurrencyCoin { txtResource = chip.Label(), imgIcon = chip.Icon(), btnAdd = plus ? chip.Button() : null });
        chip.Node.Add(new CoinCounter { Chip = chip.Add<Group>(), isOfWindow = isOfWindow });
        return chip;
    }

    protected override void OnEnabled()
    {
        if (!isOfWindow) return;
        ofWindows.Value.Add(this);
        var chip = Get<Shape>()!;
        // In a level it is as large as the settings button, which it covers.
        bool isInLevel = GameManager.Instance.InGame;
        if (isInLevel) chip.Size(280, 108).TopRight(Get<UICurrencyCoin>()!.btnAdd is null ? 26 : 40, 22);
        else PlaceAtHome(chip);
        chip.Icon().Node.LocalScale = new(isInLevel ? 1.26f : 1);
    }

    protected override void OnDisabled() => ofWindows.Value.Remove(this);

    protected override void OnFrame() => Chip.Alpha = ofWindows.Value is [.., var foremost] && foremost != this ? 0 : 1;
}
