/*
 * Restyles the button's shape at creation and on every LookChanged, switching between its first
 * style and a greyed copy.
 */
namespace Tavolix.UiKit;

/// <summary>Greys a button that is switched off.</summary>
public sealed class ButtonLook : Component
{
    Button button = null!;
    Shape body = null!;
    ShapeStyle on = null!;

    protected override void OnCreated()
    {
        button = Get<Button>()!;
        body = Get<Shape>()!;
        // Must be read before the first Follow, which may overwrite it.
        on = body.Style;
        button.LookChanged += Follow;
        Follow();
    }

    protected override void OnDestroyed() => button.LookChanged -= Follow;

    void Follow() => body.Style = button.IsInteractable ? on : on with { Top = Look.Off.Top, Bottom = Look.Off.Bottom };
}
