using System.Runtime.InteropServices;

namespace Tavolix.Engine;

/// <summary>One line: its glyphs without the spaces at its end, and the dots that follow when it was shortened.</summary>
readonly record struct TextLine(int Start, int End, float Width, float Size, Range Dots = default);

/// <summary>Breaks shaped text into lines.</summary>
sealed class TextLines(ShapedText text)
{
    /// <summary>Shares of the font size. A line's middle is the middle of its capitals, so that labels sit right in their buttons.</summary>
    public const float LineHeight = 1.3f, CapHeight = 0.714f, PictureHeight = 1.2f, PictureMargin = 0.07f;

    // A width that went through a few transforms and back still holds the text it was measured from.
    public const float Tolerance = 0.05f;

    [ThreadStatic] static List<Glyph>? ordered;

    readonly List<TextLine> lines = [];

    public int Count => lines.Count;
    public TextLine this[int index] => lines[index];
    public bool IsShortened { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <returns>Whether every word stayed whole.</returns>
    public bool Break(float width, TextStyle style)
    {
        var glyphs = text.Glyphs;
        bool whole = true;
        lines.Clear();
        IsShortened = false;
        for (int start = 0; ;)
        {
            int end = EndOfLine(glyphs, start, width, ref whole);
            lines.Add(Measure(glyphs, start, end, style));
            if (end == glyphs.Length) break;
            start = glyphs[end].Char == '\n' ? end + 1 : end;
        }
        Sum(style);
        return whole;
    }

    /// <summary>Narrows the lines as far as their number allows, so that no word is left alone on the last.</summary>
    public void Balance(TextStyle style)
    {
        int count = Count;
        float height = Height;
        float low = Width / 2;
        float high = Width;
        for (int step = 0; step < 6; step++)
        {
            float middle = (low + high) / 2;
            if (Break(middle, style) && Count == count && Height <= height) high = middle;
            else low = middle;
        }
        Break(high, style);
    }

    /// <summary>Drops what does not fit and ends each shortened line with three dots.</summary>
    public void Shorten(float width, float height, TextStyle style)
    {
        int fitting = 1;
        for (float sum = HeightOf(lines[0], style); fitting < lines.Count; fitting++)
            if ((sum += HeightOf(lines[fitting], style)) > height + Tolerance) break;
        bool more = fitting < lines.Count;
        lines.RemoveRange(fitting, lines.Count - fitting);
        for (int i = 0; i < lines.Count; i++)
            if (lines[i].Width > width + Tolerance || (more && i == lines.Count - 1))
                lines[i] = Shorten(lines[i], width, style);
        Sum(style);
    }

    /// <summary>A line's glyphs as they are drawn; good until the next call.</summary>
    public ReadOnlySpan<Glyph> FromLeftToRight(TextLine line)
    {
        (ordered ??= []).Clear();
        ordered.AddRange(text.Glyphs[line.Start..line.End]);
        ordered.AddRange(text.Glyphs[line.Dots]);
        var glyphs = CollectionsMarshal.AsSpan(ordered);
        TextDirection.Reorder(glyphs, text);
        return glyphs;
    }

    public static float HeightOf(TextLine line, TextStyle style) => line.Size * LineHeight * style.LineSpacing;

    TextLine Shorten(TextLine line, float width, TextStyle style)
    {
        IsShortened = true;
        if (line.End == line.Start) return line;
        var dots = text.AddEllipsis(text.Glyphs[line.End - 1]);
        var glyphs = text.Glyphs;
        float dotsWidth = 0f;
        foreach (var dot in glyphs[dots]) dotsWidth += dot.Advance;

        while (line.End > line.Start && line.Width + dotsWidth > width + Tolerance)
            line = Measure(glyphs, line.Start, line.End - 1, style);
        return line with { Width = line.Width + dotsWidth, Dots = dots };
    }

    static int EndOfLine(ReadOnlySpan<Glyph> glyphs, int start, float width, ref bool whole)
    {
        float pen = 0f;
        int chance = start;
        for (int i = start; i < glyphs.Length; i++)
        {
            if (glyphs[i].Char == '\n') return i;
            if (i > start && glyphs[i].Starts && MayPart(glyphs[i - 1].Char, glyphs[i].Char)) chance = i;
            pen += glyphs[i].Advance;
            if (pen <= width + Tolerance || i == start || !glyphs[i].Starts || IsSpace(glyphs[i].Char)) continue;
            if (chance > start) return chance;
            whole = false;
            return i;
        }
        return glyphs.Length;
    }

    TextLine Measure(ReadOnlySpan<Glyph> glyphs, int start, int end, TextStyle style)
    {
        while (end > start && (IsSpace(glyphs[end - 1].Char) || (end < glyphs.Length && !glyphs[end].Starts))) end--;
        float width = 0, size = 0;
        foreach (var glyph in glyphs[start..end])
        {
            width += glyph.Advance;
            size = Math.Max(size, text.RunOf(glyph).Look.Size);
        }
        return new TextLine(start, end, width, size > 0 ? size : style.Size);
    }

    void Sum(TextStyle style)
    {
        Width = Height = 0;
        foreach (var line in lines)
        {
            Width = Math.Max(Width, line.Width);
            Height += HeightOf(line, style);
        }
    }

    static bool IsSpace(char c) => c != '\u00A0' && char.IsWhiteSpace(c);

    static bool MayPart(char before, char after) =>
        !IsSpace(after) && (IsSpace(before) || before == '-' || ((IsIdeograph(before) || IsIdeograph(after)) && !char.IsPunctuation(after)));

    // Kana and Chinese characters, which are written without spaces between words. Korean has spaces, so its letters do not count.
    static bool IsIdeograph(char c) => c is >= '\u3040' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF';
}
