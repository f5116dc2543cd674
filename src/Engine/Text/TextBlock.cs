using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// A text ready to be drawn, on one line or many. It is laid out when something it depends on has changed, and then only drawn:
/// as glyphs, which the graphics card holds anyway, never as a picture of the text.
/// </summary>
public sealed class TextBlock : IDisposable
{
    readonly ShapedText shaped = new();
    readonly TextLines lines;
    readonly TextInk ink;
    float scale = 1, unwrappedWidth, fullHeight;
    int glyphCount;
    bool isShaped, isArranged;

    public TextBlock()
    {
        lines = new TextLines(shaped);
        ink = new TextInk(shaped);
    }

    public string Text { get; set => Change(ref field, value, reshape: true); } = "";
    public TextStyle Style { get; set => Change(ref field, value, reshape: true); } = new();

    /// <summary>Overrides the style's colour. It may change in every frame without a new layout.</summary>
    public SKColor? Color { get; set; }

    /// <summary>Whether tags such as &lt;color=#FF0000&gt; count, or are text like any other (names that players chose).</summary>
    public bool Rich { get; set => Change(ref field, value, reshape: true); } = true;

    /// <summary>The room for the text. Without it the text spreads from the point it is drawn at, to the side its alignment says.</summary>
    public float MaxWidth { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public float MaxHeight { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public HorizontalAlign Horizontal { get; set => Change(ref field, value); } = HorizontalAlign.Center;
    public VerticalAlign Vertical { get; set => Change(ref field, value); } = VerticalAlign.Middle;
    public bool Wrap { get; set => Change(ref field, value); } = true;

    /// <summary>The font size down to which a text shrinks that has too little room. 0: it keeps its size.</summary>
    public float MinSize { get; set => Change(ref field, value); }

    /// <summary>Whether a text that still has too little room is cut and ends with "…".</summary>
    public bool Ellipsis { get; set => Change(ref field, value); }

    public int LineCount => Arranged().lines.Count;
    /// <summary>Whether the text was shortened with "…".</summary>
    public bool IsCut => Arranged().lines.IsShortened;
    public float Width => (Arranged().lines.Width + 2 * Edge) * scale;
    public float Height => Arranged().lines.Height * scale;

    /// <summary>The font size it is drawn at: that of its style, or less when it had to shrink.</summary>
    public float DrawnSize => Arranged().scale * Style.Size;

    /// <summary>The width it would take at full size with no line wrapped.</summary>
    public float PreferredWidth
    {
        get
        {
            Shape();
            return unwrappedWidth + 2 * Edge;
        }
    }

    /// <summary>The height it takes at full size within <see cref="MaxWidth"/>.</summary>
    public float PreferredHeight => Arranged().fullHeight;

    /// <param name="x">Left edge of its room (see <see cref="MaxWidth"/>).</param>
    /// <param name="y">Upper edge of its room.</param>
    public void Draw(SKCanvas canvas, float x, float y, float alpha = 1)
    {
        Arranged();
        if (alpha <= 0) return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        ink.Draw(canvas, Style, Color ?? Style.Color, alpha);
        canvas.Restore();
    }

    public void Dispose()
    {
        ink.Dispose();
        isArranged = false;
    }

    // The outline reaches this far out of the letters, and has to fit in the room as well.
    float Edge => Style.Outline.Alpha > 0 ? Style.OutlineWidth * Style.Size / 2 : 0;

    void Change<T>(ref T field, T value, bool reshape = false)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isArranged = false;
        if (reshape) isShaped = false;
    }

    void Shape()
    {
        if (isShaped) return;
        shaped.Shape(Text, Rich, Style);
        glyphCount = shaped.Glyphs.Length;
        unwrappedWidth = 0;
        float pen = 0f;
        foreach (var glyph in shaped.Glyphs)
        {
            pen = glyph.Char == '\n' ? 0 : pen + glyph.Advance;
            unwrappedWidth = Math.Max(unwrappedWidth, pen);
        }
        isShaped = true;
    }

    TextBlock Arranged()
    {
        if (isArranged) return this;
        Dispose();
        Shape();
        shaped.RemoveFrom(glyphCount);
        Fit();
        Place();
        isArranged = true;
        return this;
    }

    // All glyphs are measured at full size. A text that has to shrink is laid out in a larger room instead, and then drawn scaled down.
    void Fit()
    {
        scale = 1;
        bool fits = FitsAt(1);
        fullHeight = lines.Height;
        if (!fits && MinSize > 0 && MinSize < Style.Size)
        {
            var (low, high) = (MinSize / Style.Size, 1f);
            for (int step = 0; step < 7; step++)
            {
                float middle = (low + high) / 2;
                if (FitsAt(middle)) low = middle;
                else high = middle;
            }
            scale = low;
            FitsAt(scale);
        }
        if (Wrap && Horizontal == HorizontalAlign.Center && lines.Count > 1 && FitsAt(scale)) lines.Balance(Style);
        if (Ellipsis) lines.Shorten(MaxWidth / scale - 2 * Edge, MaxHeight / scale, Style);
    }

    bool FitsAt(float scale)
    {
        float width = MaxWidth / scale - 2 * Edge;
        bool whole = lines.Break(Wrap ? width : float.PositiveInfinity, Style);
        return whole && lines.Width <= width + TextLines.Tolerance && lines.Height <= MaxHeight / scale + TextLines.Tolerance;
    }

    void Place()
    {
        var room = new SKSize(float.IsFinite(MaxWidth) ? MaxWidth / scale : 0, float.IsFinite(MaxHeight) ? MaxHeight / scale : 0);
        float top = (room.Height - lines.Height) * (int)Vertical / 2;

        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            float height = TextLines.HeightOf(line, Style);
            var start = new SKPoint(StartOf(line.Width), top + (height + TextLines.CapHeight * line.Size) / 2);
            ink.Add(lines.FromLeftToRight(line), start);
            top += height;
        }
        ink.Color(Style.Gradient, lines.Width, Style.Size);

        float StartOf(float width) => (room.Width - width) * (int)Horizontal / 2 + Edge * (1 - (int)Horizontal);
    }
}
