using System.Runtime.InteropServices;
using System.Text;

namespace Tavolix.Engine;

/// <param name="Char">The first character it stands for.</param>
/// <param name="Starts">False for accents and the like, which never leave the glyph before them.</param>
readonly record struct Glyph(ushort Id, char Char, bool Starts, int Run, float Advance, float X = 0, float Y = 0);

/// <summary>Neighbouring glyphs of one face and one look.</summary>
readonly record struct GlyphRun(FontFace Face, TextSpan Look);

/// <summary>A text as glyphs with their widths, not yet broken into lines.</summary>
sealed class ShapedText
{
    const char Ellipsis = '…';
    [ThreadStatic] static HarfBuzzSharp.Buffer? buffer;

    readonly List<TextSpan> spans = [];
    readonly List<GlyphRun> runs = [];
    readonly List<Glyph> glyphs = [];
    TextStyle style = new();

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

        for (int i = 0; i < spans.Count; i++)
        {
            int end = i + 1 < spans.Count ? spans[i + 1].Start : text.Length;
            if (spans[i].Sprite >= 0) AddPicture(spans[i]);
            else AddLetters(text.AsSpan(spans[i].Start..end), spans[i]);
        }
    }

    /// <summary>The three dots that follow a shortened line, in the look of the glyph before them.</summary>
    public Range AddEllipsis(in Glyph after)
    {
        int start = glyphs.Count;
        AddLetters([Ellipsis], runs[after.Run].Look with { Sprite = -1 });
        return start..glyphs.Count;
    }

    public void RemoveFrom(int index) => glyphs.RemoveRange(index, glyphs.Count - index);

    void AddPicture(TextSpan look)
    {
        float height = look.Size * TextLines.PictureHeight;
        var size = look.Sprite < style.Sprites.Count ? style.Sprites[look.Sprite].Size : default;
        float width = size.Height > 0 ? height * size.Width / size.Height + look.Size * TextLines.PictureMargin * 2 : 0;
        runs.Add(new GlyphRun(style.Font.FaceFor(' '), look));
        glyphs.Add(new Glyph(0, TextMarkup.Picture, true, runs.Count - 1, width));
    }

    void AddLetters(ReadOnlySpan<char> text, TextSpan look)
    {
        var font = look.Bold ? FontChain.Heavy : style.Font;
        FontFace? face = null;
        int start = 0, at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (rune.Value == '\n')
            {
                AddRun(text[start..at], face, look);
                AddRun([], face = font.FaceFor(' '), look);
                glyphs.Add(new Glyph(0, '\n', true, runs.Count - 1, 0));
                start = at + 1;
            }
            else if (face is null || !(Rune.IsWhiteSpace(rune) || IsMark(rune)))
            {
                var next = font.FaceFor(rune.Value);
                if (next != face) AddRun(text[start..at], face, look);
                if (next != face) start = at;
                face = next;
            }
            at += rune.Utf16SequenceLength;
        }
        AddRun(text[start..], face, look);
    }

    void AddRun(ReadOnlySpan<char> text, FontFace? face, TextSpan look)
    {
        if (face is null) return;
        runs.Add(new GlyphRun(face, look));
        if (text.IsEmpty) return;

        buffer ??= new HarfBuzzSharp.Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        face.Shape(buffer);

        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        float unit = look.Size / face.UnitsPerEm;
        for (int i = 0; i < infos.Length; i++)
        {
            bool starts = i == 0 || infos[i].Cluster != infos[i - 1].Cluster;
            float spacing = starts ? style.LetterSpacing * look.Size : 0;
            glyphs.Add(new Glyph((ushort)infos[i].Codepoint, text[(int)infos[i].Cluster], starts, runs.Count - 1,
                places[i].XAdvance * unit + spacing, places[i].XOffset * unit, -places[i].YOffset * unit));
        }
    }

    static bool IsMark(Rune rune) => Rune.GetUnicodeCategory(rune)
        is System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.Format;
}
