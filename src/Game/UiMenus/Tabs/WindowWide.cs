namespace Tavolix.UiMenus;

/// <summary>Keeps its rectangle as wide as the window, which may reach beyond the canvas's column.</summary>
public sealed class WindowWide : Component
{
    /// <summary>In canvas units.</summary>
    public static float Width => World.Current.Screen.Width / World.Current.Camera.PixelsPerCanvasUnit;

    /// <summary>Added to the window's width.</summary>
    public float Beyond { get; init; }
    public float MaxWidth { get; init; } = float.PositiveInfinity;

    protected override void OnEnabled() => OnFrame();
    protected override void OnFrame() => Node.Rect.Width = Math.Min(Width + Beyond, MaxWidth);
}

public static class WindowWideExtension
{
    public static T AsWideAsWindow<T>(this T it, float beyond = 0, float atMost = float.PositiveInfinity) where T : IAlive
    {
        (it as Node ?? (it as Component)!.Node).Add(new WindowWide { Beyond = beyond, MaxWidth = atMost });
        return it;
    }
}
