using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The laid out lines as what the graphics card draws: runs of glyphs, and pictures between them.</summary>
sealed class TextInk(ShapedText text) : IDisposable
{
    readonly record struct Stroke(SKTextBlob? Glyphs, TextSpan Look, SKPoint At, SKRect Picture);

    const float Slant = -0.2f;
    [ThreadStatic] static SKFont? font;
    [ThreadStatic] static SKTextBlobBuilder? builder;

    readonly List<Stroke> strokes = [];
    SKShader? gradient;

    /// <param name="start">The left end of the line the letters stand on.</param>
    public void Add(TextLine line, SKPoint start)
    {
        float pen = 0f;
        Add(text.Glyphs[line.Start..line.End], start, ref pen);
        Add(text.Glyphs[line.Dots], start, ref pen);
    }

    public void Color(TextGradient? colors, float width, float size) =>
        gradient = colors?.ToShader(new SKRect(0, -TextLines.CapHeight * size, width, 0));

    public void Draw(SKCanvas canvas, TextStyle style, SKColor color, float alpha)
    {
        // The edges lie behind the letters too. They fade faster, or they would darken letters that let them through.
        float edgeAlpha = alpha * alpha;
        float outline = style.Outline.Alpha > 0 ? style.OutlineWidth : 0;
        if (style.Shadow.Alpha > 0) DrawEdges(canvas, style.Shadow.Fade(edgeAlpha), style.ShadowOffset, outline);
        if (outline > 0) DrawEdges(canvas, style.Outline.Fade(edgeAlpha), default, outline);
        foreach (var stroke in strokes)
            if (stroke.Glyphs is null) style.Sprites[stroke.Look.Sprite].Draw(canvas, stroke.Picture, Brush.Picture(alpha));
            else DrawLetters(canvas, stroke, color, alpha);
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
        foreach (var (glyphs, look, at, _) in strokes)
            if (glyphs is not null)
                canvas.DrawText(glyphs, at.X + offset.X * look.Size, at.Y + offset.Y * look.Size,
                    Brush.Stroke(color, width * look.Size, SKPaintStyle.StrokeAndFill));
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

    void Add(ReadOnlySpan<Glyph> glyphs, SKPoint start, ref float pen)
    {
        while (!glyphs.IsEmpty)
        {
            var run = text.RunOf(glyphs[0]);
            int count = 1;
            while (count < glyphs.Length && glyphs[count].Run == glyphs[0].Run) count++;

            if (run.Look.Sprite < 0) strokes.Add(new Stroke(ToBlob(glyphs[..count], run, ref pen), run.Look, start, default));
            else if (glyphs[0].Advance > 0)
            {
                float height = run.Look.Size * TextLines.PictureHeight;
                float top = start.Y - (run.Look.Size * TextLines.CapHeight + height) / 2;
                float margin = run.Look.Size * TextLines.PictureMargin;
                var room = SKRect.Create(start.X + pen + margin, top, glyphs[0].Advance - margin * 2, height);
                strokes.Add(new Stroke(null, run.Look, start, room));
                pen += glyphs[0].Advance;
            }
            glyphs = glyphs[count..];
        }
    }

    static SKTextBlob? ToBlob(ReadOnlySpan<Glyph> glyphs, GlyphRun run, ref float pen)
    {
        font ??= new SKFont { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        font.Typeface = run.Face.Typeface;
        font.Size = run.Look.Size;
        font.SkewX = run.Look.Italic ? Slant : 0;
        font.Embolden = run.Face.Typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;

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
        return builder.Build();
    }
}
