/*
 * Keeps laid out lines as a list of strokes that can be drawn again and again. Add takes one line
 * at a time, cuts it into runs and stores each as a text blob, or as a rectangle for a picture or
 * box. Draw goes through that list for the shadow, then for the outline and last for the letters,
 * pictures and boxes themselves, with the gradient set by Color. Dispose frees the blobs and the
 * gradient and empties the list.
 */
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The laid out lines as what the graphics card draws: runs of glyphs, and pictures and boxes between them.</summary>
sealed class TextInk(ShapedText text) : IDisposable
{
    /// <summary>
    /// Glyphs is null for a picture or box, whose place is then in Picture; only letters are drawn
    /// from At.
    /// </summary>
    readonly record struct Stroke(SKTextBlob? Glyphs, TextSpan Look, SKPoint At, SKRect Picture);

    const float Slant = -0.2f, BoxLine = 0.1f;
    /// <summary>
    /// One font and one builder per thread serve all instances. ToBlob creates them at first use,
    /// as an initializer would run on one thread only.
    /// </summary>
    [ThreadStatic] static SKFont? font;
    [ThreadStatic] static SKTextBlobBuilder? builder;

    readonly List<Stroke> strokes = [];
    SKShader? gradient;

    /// <summary>
    /// The area is measured from a line's start on its baseline: at size 40 the colours run from
    /// -28.56, the top of the capitals, down to 0.
    /// </summary>
    public void Color(TextGradient? colors, float width, float size) =>
        gradient = colors?.ToShader(new SKRect(0, -TextLines.CapHeight * size, width, 0));

    public void Draw(SKCanvas canvas, TextStyle style, SKColor color, float alpha)
    {
        // Outline and shadow are drawn behind the letters as well, and show through them in a fading text. They fade faster, so as not to darken it.
        float edgeAlpha = alpha * alpha;
        float outline = style.Outline.Alpha > 0 ? style.OutlineWidth : 0;
        if (style.Shadow.Alpha > 0) DrawEdges(canvas, style.Shadow.Fade(edgeAlpha), style.ShadowOffset, outline);
        if (outline > 0) DrawEdges(canvas, style.Outline.Fade(edgeAlpha), default, outline);
        foreach (var stroke in strokes)
            if (stroke.Glyphs is not null) DrawLetters(canvas, stroke, color, alpha);
            else if (stroke.Look.Sprite >= 0) style.Sprites[stroke.Look.Sprite].Draw(canvas, stroke.Picture, Brush.Picture(alpha));
            else canvas.DrawRect(stroke.Picture, Brush.Stroke((stroke.Look.Color ?? color).Fade(alpha), BoxLine * stroke.Look.Size));
    }

    public void Dispose()
    {
        foreach (var stroke in strokes) stroke.Glyphs?.Dispose();
        strokes.Clear();
        gradient?.Dispose();
        gradient = null;
    }

    void DrawEdges(SKCanvas canvas, SKColor color, SKPoint offset, float width)
    {
        // Offset and width grow with each stroke's own font size: a width of 0.18 at size 40 is
        // 7.2. Pictures get no edge.
        foreach (var (glyphs, look, at, box) in strokes)
            if (glyphs is not null)
                canvas.DrawText(glyphs, at.X + offset.X * look.Size, at.Y + offset.Y * look.Size,
                    Brush.Stroke(color, width * look.Size, SKPaintStyle.StrokeAndFill));
            else if (look.Sprite < 0) canvas.DrawRect(box, Brush.Stroke(color, (BoxLine + width) * look.Size));
    }

    void DrawLetters(SKCanvas canvas, in Stroke stroke, SKColor color, float alpha)
    {
        var at = stroke.At;
        if (gradient is null || stroke.Look.Color is not null)
        {
            canvas.DrawText(stroke.Glyphs, at.X, at.Y, Brush.Fill((stroke.Look.Color ?? color).Fade(alpha)));
            return;
        }
        // the gradient is that of one line, so each line is drawn from its own start
        canvas.Translate(at);
        canvas.DrawText(stroke.Glyphs, 0, 0, Brush.Fill(SKColors.White.Fade(alpha), gradient));
        canvas.Translate(-at.X, -at.Y);
    }

    /// <param name="start">The left end of the line the letters stand on.</param>
    public void Add(ReadOnlySpan<Glyph> glyphs, SKPoint start)
    {
        // The pen runs on through all runs of the line and goes into the glyphs' places, so each
        // stroke can keep the line's start as its position, which the gradient relies on.
        float pen = 0f;
        while (!glyphs.IsEmpty)
        {
            var run = text.RunOf(glyphs[0]);
            int count = 1;
            while (count < glyphs.Length && glyphs[count].Run == glyphs[0].Run) count++;

            if (run.Face is not null) strokes.Add(new Stroke(ToBlob(glyphs[..count], run.Face, run.Look, ref pen), run.Look, start, default));
            else if (glyphs[0].Advance > 0)
            {
                bool isBox = run.Look.Sprite < 0;
                // Half of a box's stroke falls outside its rectangle, so a rectangle lower by one
                // BoxLine ends up as high as the capitals.
                float height = run.Look.Size * (isBox ? TextLines.CapHeight - BoxLine : TextLines.PictureHeight);
                // Centred on the middle of the capitals: at size 40 a picture is 48 high and
                // starts 38.28 above the baseline.
                float top = start.Y - (run.Look.Size * TextLines.CapHeight + height) / 2;
                float margin = run.Look.Size * (isBox ? 1.4f * BoxLine : TextLines.PictureMargin);
                var room = SKRect.Create(start.X + pen + margin, top, glyphs[0].Advance - margin * 2, height);
                strokes.Add(new Stroke(null, run.Look, start, room));
                pen += glyphs[0].Advance;
            }
            glyphs = glyphs[count..];
        }
    }

    static SKTextBlob? ToBlob(ReadOnlySpan<Glyph> glyphs, FontFace face, TextSpan look, ref float pen)
    {
        font ??= new SKFont { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        font.Typeface = face.Typeface;
        font.Size = look.Size;
        font.SkewX = look.Italic ? Slant : 0;
        font.Embolden = face.Typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;

        // Short runs stay on the stack; the limit keeps a long one from overflowing it.
        Span<ushort> ids = glyphs.Length <= 256 ? stackalloc ushort[glyphs.Length] : new ushort[glyphs.Length];
        Span<SKPoint> places = glyphs.Length <= 256 ? stackalloc SKPoint[glyphs.Length] : new SKPoint[glyphs.Length];
        for (int i = 0; i < glyphs.Length; i++)
        {
            ids[i] = glyphs[i].Id;
            places[i] = new SKPoint(pen + glyphs[i].X, glyphs[i].Y);
            pen += glyphs[i].Advance;
        }
        builder ??= new SKTextBlobBuilder();
        builder.AddPositionedRun(ids, font, places);
        // Build also empties the builder, so the next run starts afresh.
        return builder.Build();
    }
}
