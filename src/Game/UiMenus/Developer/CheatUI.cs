namespace Tavolix.UiMenus;

/// <summary>Takes the screens out of the picture, for recordings, and keeps the one button that brings them back.</summary>
public sealed class CheatUI : Component
{
    static readonly PerWorld<Action<bool>?> onToggleUI = new(() => null);

    /// <summary>Nobody listens unless the game was started for a developer, so no player is left before an empty screen.</summary>
    public static ref Action<bool>? OnToggleUIEvent => ref onToggleUI.Value;

    public required Button ToggleUIBtn { get; init; }
    public required FPSDisplay FrameTime { get; init; }
    public bool IsShowing { get; private set; } = true;

    public static void Build(Node scene)
    {
        if (!CheatObject.IsAllowed) return;
        var overlay = new Node(nameof(CheatUI), scene);
        Layers.AddCanvas(overlay, Layers.Overlay);
        var button = Kit.IconButton(overlay, Look.Quiet, "search", 90).TopRight(20, 20).Hidden();
        var label = Kit.Text(overlay, "", Look.Small with { Size = Camera.CanvasHeight * 2 / 100 }).Leftwards().Size(1060, 50).Top(0);
        overlay.Add(new CheatUI { ToggleUIBtn = button, FrameTime = label.Hidden().Add<FPSDisplay>() });
    }

    protected override void OnCreated()
    {
        ToggleUIBtn.Clicked += ToggleUI;
        OnToggleUIEvent += OnToggleUI;
    }

    protected override void OnDestroyed() => OnToggleUIEvent -= OnToggleUI;

    public void ToggleUI()
    {
        IsShowing = !IsShowing;
        GameWindows.Screens.Node.GetOrAdd<Group>().Alpha = IsShowing ? 1 : 0;
        ToggleUIBtn.Node.IsActive = !IsShowing;
    }

    void OnToggleUI(bool show)
    {
        if (show) ToggleUI();
        else ToggleUIBtn.Node.IsActive = !IsShowing;
    }
}

/// <summary>Writes the smoothed frame time into the label on its node.</summary>
public sealed class FPSDisplay : Component
{
    float deltaTime;

    protected override void OnFrame()
    {
        deltaTime += (Time.UnscaledDelta - deltaTime) * 0.1f;
        Get<Label>()!.Text = FormattableString.Invariant($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
    }
}
