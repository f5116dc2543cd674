/*
 * Builds buttons from a shaped body, a Button component and a label or icon. The text overloads
 * pass a delegate that writes the label to the private Button, which lays out the inside, while
 * IconButton centres a lone picture. Both paths start from BareButton, which fits the style to the
 * height, so callers pass it unfitted.
 */
namespace Tavolix.UiKit;

public static partial class Kit
{
    const float ButtonWidth = 350, ButtonHeight = 150;

    /// <param name="icon">Stands before the text.</param>
    public static Button Button(Place parent, ShapeStyle style, int textId, string? icon = null,
        float width = ButtonWidth, float height = ButtonHeight) =>
        Button(parent, style, width, height, icon, it => Text(it, textId, ButtonText(style, height)));

    public static Button Button(Place parent, ShapeStyle style, string text, string? icon = null,
        float width = ButtonWidth, float height = ButtonHeight) =>
        Button(parent, style, width, height, icon, it => Text(it, text, ButtonText(style, height)));

    /// <summary>A button with a picture alone.</summary>
    public static Button IconButton(Place parent, ShapeStyle style, string icon, float size = 110)
    {
        var button = BareButton(parent, style, size, size);
        Icon(button, icon, size * 0.66f).At(0, size * 0.04f);
        return button;
    }

    /// <summary>Sits on the upper right corner of a card.</summary>
    public static Button CloseButton(Place card) => IconButton(card, Look.Close, "kit/close").TopRight(-26, -62).Named("Close").OnEscape();

    /// <summary>Opens an explanation.</summary>
    public static Button InfoButton(Place parent, float size = 96) => IconButton(parent, Look.Second with { Form = Form.Capsule }, "kit/info", size);

    /// <summary>An empty button with press animation and click sound, for the caller to fill.</summary>
    public static Button BareButton(Place parent, ShapeStyle style, float width, float height)
    {
        // Body lets the pointer through unless told otherwise, so a button has to ask for
        // blocking.
        var body = Body(parent, width, height, style.ForHeight(height), blocksPointer: true);
        var button = body.Add<Button>();
        body.Add<ButtonBehaviour>();
        body.Add<ButtonLook>();
        return button;
    }

    static Button Button(Place parent, ShapeStyle style, float width, float height, string? icon, Func<Node, Label> write)
    {
        var button = BareButton(parent, style, width, height);
        float margin = height * (icon is null ? 0.24f : 0.16f), lift = height * 0.04f;
        if (icon is null)
        {
            // The larger lower edge lifts the text above the middle: at height 150 the edges are
            // 36, 12, 36 and 24.
            write(button.Node).Fill(new Edges(margin, 2 * lift, margin, 4 * lift));
            return button;
        }
        var line = Row(button, 0, 0, height * 0.08f).Fill(new Edges(margin, 0, margin, 2 * lift));
        float size = height * 0.56f;
        Icon(line, icon, size);
        // The label widens with its text only until the row is full: a 350 by 150 button leaves it
        // 350 - 48 - 84 - 12 = 206.
        write(line.Node).Size(100, height * 0.8f).FitWidth(width - 2 * margin - size - line.Spacing);
        return button;
    }

    /// <summary>
    /// Compares the style as the caller gave it, before ForHeight, so that Quiet is still
    /// recognised. Height 150 gives size 63; below about 71 the size stays 30.
    /// </summary>
    static TextStyle ButtonText(ShapeStyle style, float height) =>
        (style == Look.Quiet ? Look.Text : Look.ButtonText) with { Size = Math.Clamp(height * 0.42f, 30, 92) };
}
