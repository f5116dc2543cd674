using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Text in its node's rectangle, in the interface as in the open world.</summary>
public sealed class Label : Graphic
{
    readonly TextBlock block = new();

    public Label() => BlocksPointer = false;

    public string Text
    {
        get => block.Text;
        set
        {
            if (block.Text == value) return;
            block.Text = value;
            SizeMayChange();
        }
    }

    public TextStyle Style
    {
        get => block.Style;
        set
        {
            block.Style = value;
            SizeMayChange();
        }
    }

    /// <summary>The text's further settings: alignment, wrapping, shrinking, markup.</summary>
    public TextBlock Block => block;

    public float PreferredWidth => block.PreferredWidth;
    public float PreferredHeight
    {
        get
        {
            block.MaxWidth = Node.Rect.Width;
            return block.PreferredHeight;
        }
    }

    /// <summary>Whether the text is too long for its rectangle and ends in "…".</summary>
    public bool IsCut
    {
        get
        {
            (block.MaxWidth, block.MaxHeight) = (Node.Rect.Width, Node.Rect.Height);
            return block.IsCut;
        }
    }

    public override void Draw(Painter painter)
    {
        var area = Node.Rect.Area;
        (block.MaxWidth, block.MaxHeight) = (area.Width, area.Height);
        // White, the default colour of every graphic, stands for the style's own colour.
        var color = Color.WithAlpha(255);
        block.Color = color == SKColors.White ? null : color;
        block.Draw(painter.Canvas, area.Left, area.Top, painter.Alpha * Alpha);
    }

    protected override void OnDestroyed() => block.Dispose();

    void SizeMayChange()
    {
        if (Node is null) return;
        Node.LayoutChanged();
        Node.Parent?.LayoutChanged();
    }
}
