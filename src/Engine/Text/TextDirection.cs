using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Tavolix.Engine;

/// <summary>
/// Finds which characters run from right to left, by Unicode's bidirectional rules without explicit embeddings. A character's
/// level is odd where it does, and rises by one for each stretch that is nested in one of the other direction.
/// </summary>
static class TextDirection
{
    enum Kind : byte { Neutral, Left, Right, Number }

    /// <summary>Fills in a level for each character, and returns that of the whole text.</summary>
    public static byte Resolve(string text, List<byte> levels)
    {
        levels.Clear();
        Kind[] kinds = text.AsSpan().ContainsAnyInRange('\u0590', '\uFEFC') ? Classify(text) : [];
        if (!kinds.Contains(Kind.Right))
        {
            CollectionsMarshal.SetCount(levels, text.Length);
            CollectionsMarshal.AsSpan(levels).Clear();
            return 0;
        }

        // Not the first letter decides, as the standard has it: an English sentence that begins with a Hebrew name is still English.
        var whole = kinds.Count(kind => kind == Kind.Right) > 2 * kinds.Count(kind => kind == Kind.Left) ? Kind.Right : Kind.Left;
        ResolveNumbers(text, kinds, whole);
        ResolveNeutrals(text, kinds, whole);
        foreach (var kind in kinds) levels.Add((byte)(kind == Kind.Right ? 1 : kind == Kind.Left && whole == Kind.Left ? 0 : 2));
        return (byte)(whole == Kind.Right ? 1 : 0);
    }

    /// <summary>Brings the glyphs of one line from reading order into the order from left to right.</summary>
    public static void Reorder(Span<Glyph> glyphs, ShapedText text)
    {
        for (int level = 2; level > 0; level--)
            for (int start = 0, end; start < glyphs.Length; start = end + 1)
            {
                for (end = start; end < glyphs.Length && text.RunOf(glyphs[end]).Level >= level;) end++;
                glyphs[start..end].Reverse();
            }
    }

    static Kind[] Classify(string text)
    {
        var kinds = new Kind[text.Length];
        int at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            var kind = Rune.GetUnicodeCategory(rune) == UnicodeCategory.NonSpacingMark && at > 0 ? kinds[at - 1]
                : Rune.IsDigit(rune) ? Kind.Number
                : !Rune.IsLetter(rune) ? Kind.Neutral
                : rune.Value is >= 0x0590 and <= 0x08FF or >= 0xFB1D and <= 0xFDFF or >= 0xFE70 and <= 0xFEFC ? Kind.Right : Kind.Left;
            kinds.AsSpan(at, rune.Utf16SequenceLength).Fill(kind);
            at += rune.Utf16SequenceLength;
        }
        return kinds;
    }

    // "12:30" and "5%" stay in one piece, and a number after Latin letters simply belongs to them.
    static void ResolveNumbers(string text, Kind[] kinds, Kind letters)
    {
        for (int i = 1; i < kinds.Length; i++)
            if (kinds[i - 1] == Kind.Number && (text[i] == '%' || ".,:/+-".Contains(text[i]) && kinds.ElementAtOrDefault(i + 1) == Kind.Number))
                kinds[i] = Kind.Number;
        for (int i = 0; i < kinds.Length; i++)
            if (kinds[i] is Kind.Left or Kind.Right) letters = kinds[i];
            else if (kinds[i] == Kind.Number && letters == Kind.Left) kinds[i] = Kind.Left;
    }

    // Spaces and signs follow their neighbours where these agree, and else the whole text.
    static void ResolveNeutrals(string text, Kind[] kinds, Kind whole)
    {
        for (int start = 0, end; start < kinds.Length; start = end + 1)
        {
            for (end = start; end < kinds.Length && kinds[end] == Kind.Neutral;) end++;
            var span = kinds.AsSpan(start..end);
            span.Fill(SideAt(start - 1) == SideAt(end) && !text.AsSpan(start..end).Contains('\n') ? SideAt(end) : whole);
        }

        Kind SideAt(int index) => index < 0 || index >= kinds.Length ? whole : kinds[index] == Kind.Left ? Kind.Left : Kind.Right;
    }
}
