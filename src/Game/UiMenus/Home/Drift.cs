namespace Tavolix.UiMenus;

/// <summary>
/// Moves slowly across the window, and in from the other side again. Where it is depends on the time alone, so that the same
/// sky can be shown by one window after another.
/// </summary>
public sealed class Drift : Component
{
    const float Margin = 200;

    /// <summary>Canvas units a second.</summary>
    public float Speed { get; init; } = 14;
    /// <summary>Where on its way it begins, in canvas units.</summary>
    public float Begin { get; init; }

    protected override void OnEnabled() => Move();
    protected override void OnFrame() => Move();

    void Move()
    {
        float width = WindowWide.Width + 2 * Margin;
        float x = (float)((Begin + Speed * Time.Now) % width) - width / 2;
        Node.LocalPosition = Node.LocalPosition with { X = x };
    }
}
