using System.Runtime.InteropServices;
using System.Text;

namespace Tavolix.Engine;

/// <param name="Char">The first character it stands for.</param>
/// <param name="Starts">False for accents and the like, which never leave the glyph before them.</param>
readonly record struct Glyph(ushort Id, char Char, bool Starts, int Run, float Advance, float X = 0, float Y = 0);

/// <summary>Neighbouring glyphs of one face, look and direction.</summary>
/// <param name="Face">Missing for an inline picture, and for the box of a character that no font has.</param>
/// <param name="Level">See <see cref="TextDirection"/>.</param>
readonly record struct GlyphRun(FontFace? Face, TextSpan Look, byte Level)
{
    public bool IsRightToLeft => Level % 2 == 1;
}

/// <summary>A text as glyphs with their widths, in reading order and not yet broken into lines.</summary>
sealed class ShapedText
{
    const string Ellipsis = "…";
    /// <summary>The width of the box that stands for a missing character, as a share of the font size.</summary>
    const float BoxWidth = 0.72f;
    [ThreadStatic] static HarfBuzzSharp.Buffer? buffer;

    readonly List<TextSpan> spans = [];
    readonly List<GlyphRun> runs = [];
    readonly List<Glyph> glyphs = [];
    readonly List<byte> levels = [];
    TextStyle style = new();
    byte baseLevel;

    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);
    public GlyphRun RunOf(in Glyph glyph) => runs[glyph.Run];

    public void Shape(string text, bool rich, TextStyle style)
    {
        this.style = style;
        spans.Clear();
        runs.Clear();
        glyphs.Clear();
        if (rich) text = TextMarkup.Parse(text, style.Size, spans);
        else spans.Add(new TextSpan(0, style.Size));
        baseLevel = TextDirection.Resolve(text, levels);

        for (int i = 0; i < spans.Count; i++)
        {
            int end = i + 1 < spans.Count ? spans[i + 1].Start : text.Length;
            if (spans[i].Sprite >= 0) AddPicture(spans[i]);
            else AddLetters(text, end, spans[i]);
        }
    }

    /// <summary>The three dots that follow a shortened line, in the look of the glyph before them.</summary>
    public Range AddEllipsis(in Glyph after)
    {
        int start = glyphs.Count;
        AddRun(Ellipsis, new GlyphRun(style.Font.FaceFor(Ellipsis[0]), runs[after.Run].Look with { Sprite = -1 }, baseLevel));
        return start..glyphs.Count;
    }

    public void RemoveFrom(int index) => glyphs.RemoveRange(index, glyphs.Count - index);

    void AddPicture(TextSpan look)
    {
        float height = look.Size * TextLines.PictureHeight;
        var size = look.Sprite < style.Sprites.Count ? style.Sprites[look.Sprite].Size : default;
        float width = size.Height > 0 ? height * size.Width / size.Height + look.Size * TextLines.PictureMargin * 2 : 0;
        AddSingle(TextMarkup.Picture, width, new GlyphRun(null, look, levels[look.Start]));
    }

    void AddLetters(string text, int end, TextSpan look)
    {
        var font = look.Bold ? FontChain.Heavy : style.Font;
        var run = new GlyphRun(null, look, 0);
        int start = look.Start, at = start;
        foreach (var rune in text.AsSpan(start..end).EnumerateRunes())
        {
            // Spaces and accents stay with the letters before them.
            bool clings = Rune.IsWhiteSpace(rune) || IsMark(rune);
            var next = new GlyphRun(rune.Value == '\n' ? null : clings ? run.Face ?? font.FaceFor(' ') : font.FaceFor(rune.Value), look, levels[at]);
            if (next != run)
            {
                AddRun(text.AsSpan(start..at), run);
                run = next;
                start = at;
            }
            if (run.Face is null) AddSingle(text[at], rune.Value == '\n' ? 0 : BoxWidth * look.Size, run);
            at += rune.Utf16SequenceLength;
        }
        AddRun(text.AsSpan(start..end), run);
    }

    void AddSingle(char character, float width, GlyphRun run)
    {
        runs.Add(run);
        glyphs.Add(new Glyph(0, character, true, runs.Count - 1, width));
    }

    void AddRun(ReadOnlySpan<char> text, GlyphRun run)
    {
        if (run.Face is not { } face) return;
        runs.Add(run);
        buffer ??= new HarfBuzzSharp.Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.Direction = run.IsRightToLeft ? HarfBuzzSharp.Direction.RightToLeft : HarfBuzzSharp.Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        face.Shape(buffer);
        if (run.IsRightToLeft) buffer.Reverse();    // lines break in reading order

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float unit = run.Look.Size / face.UnitsPerEm;
        for (int i = 0; i < infos.Length; i++)
        {
            bool starts = i == 0 || infos[i].Cluster != infos[i - 1].Cluster;
            float spacing = starts ? style.LetterSpacing * run.Look.Size : 0;
            glyphs.Add(new Glyph((ushort)infos[i].Codepoint, text[(int)infos[i].Cluster], starts, runs.Count - 1,
                places[i].XAdvance * unit + spacing, places[i].XOffset * unit, -places[i].YOffset * unit));
        }
    }

    static bool IsMark(Rune rune) => Rune.GetUnicodeCategory(rune)
        is System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.Format;
}
