/*
 * Turns a run of shaped glyphs into a Skia text blob, using a font and builder that each thread
 * keeps and sets anew for every run.
 */
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Makes the drawable form of a run of glyphs.</summary>
static class GlyphInk
{
    /// <summary>
    /// Y grows downwards, so a negative skew leans letters to the right: a point 10 above the
    /// baseline moves by 2.
    /// </summary>
    const float Slant = -0.2f;
    [ThreadStatic] static SKFont? font;
    [ThreadStatic] static SKTextBlobBuilder? builder;

    /// <param name="pen">How far from the line's start the run begins; moves on to its end.</param>
    public static SKTextBlob? Make(ReadOnlySpan<Glyph> glyphs, GlyphRun run, ref float pen)
    {
        font ??= new SKFont { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        font.Typeface = run.Face.Typeface;
        font.Size = run.Look.Size;
        font.SkewX = run.Look.Italic ? Slant : 0;
        // Thickens a face lighter than semi-bold, which a system font may be.
        font.Embolden = run.Face.Typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;

        Span<ushort> ids = glyphs.Length <= 256 ? stackalloc ushort[glyphs.Length] : new ushort[glyphs.Length];
        Span<SKPoint> places = glyphs.Length <= 256 ? stackalloc SKPoint[glyphs.Length] : new SKPoint[glyphs.Length];
        for (var i = 0; i < glyphs.Length; i++)
        {
            ids[i] = glyphs[i].Id;
            // The offset shifts this glyph alone; only advances move the pen.
            places[i] = new SKPoint(pen + glyphs[i].X, glyphs[i].Y);
            pen += glyphs[i].Advance;
        }
        builder ??= new SKTextBlobBuilder();
        builder.AddPositionedRun(ids, font, places);
        // Build also empties the builder for the next run.
        return builder.Build();
    }
}
