/*
 * Covers text as players may type it: mixed directions, stacked accents, characters without a
 * glyph and broken input. The first tests work below the drawing, where ShapedText turns a string
 * into glyphs and TextLines cuts them into lines. The later ones go through TextBlock and look at
 * pixels, widths or exceptions. Fonts that cannot be opened are tested here as well.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class PlayerTextTests
{
    static readonly TextStyle style = new() { Size = 40 };

    // Capitals stand for Hebrew letters, so that this file reads the same in every editor.
    [Theory]
    [InlineData("plain 123", "plain 123")]
    [InlineData("ABC 123 abc", "123 CBA abc")]
    [InlineData("ABC joined the team.", "CBA joined the team.")]
    [InlineData("ABC DEF!", "!FED CBA")]
    [InlineData("ABCD 12:30 ok EFG", "GFE ok 12:30 DCBA")]
    [InlineData("ABC DEF GHI", "FED CBA|IHG", 150)]     // the first words stay on the first line
    public void Letters_are_drawn_in_their_own_direction(string written, string drawn, float width = 2000)
    {
        // The first letter does not settle a line's direction: "ABC joined the team." runs left to
        // right and "ABCD 12:30 ok EFG" right to left, though both begin in Hebrew. Digits keep
        // their order in both.
        var text = new ShapedText();
        // A becomes U+05D0 and C becomes U+05D2; the code that fills seen turns them back, which
        // works because the other characters used all lie below U+05D0.
        text.Shape(string.Concat(written.Select(c => char.IsUpper(c) ? (char)(c - 'A' + '\u05D0') : c)), rich: false, style);
        var lines = new TextLines(text);
        lines.Break(width, style);
        var seen = Enumerable.Range(0, lines.Count).Select(i => lines.FromLeftToRight(lines[i]).ToArray())
            .Select(glyphs => string.Concat(glyphs.Select(glyph => glyph.Char >= '\u05D0' ? (char)(glyph.Char - '\u05D0' + 'A') : glyph.Char)));
        Assert.Equal(drawn, string.Join('|', seen));
    }

    [Fact]
    public void A_torn_word_keeps_its_accents_on_their_letters()
    {
        var text = new ShapedText();
        // Nine letters with three accents each and no space, so a narrow line has to break inside
        // the word. If a line began with a glyph whose Starts is false, an accent would have been
        // parted from its letter.
        text.Shape(string.Concat(Enumerable.Repeat("e\u0302\u0301\u0323", 9)), rich: false, style);
        var lines = new TextLines(text);
        for (int width = 1; width < 300; width += 7)
        {
            lines.Break(width, style);
            Assert.All(Enumerable.Range(0, lines.Count), i => Assert.True(text.Glyphs[lines[i].Start].Starts));
        }
    }

    [Fact]
    public void A_character_that_no_font_has_is_a_box()
    {
        using var bitmap = new SKBitmap(60, 60);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        using var block = new TextBlock { Style = style, Text = "\U000E0FFF", MaxWidth = 60, MaxHeight = 60 };
        block.Draw(canvas, 0, 0);
        // The two checks together ask for an outline: a filled box would fail this one, an empty
        // picture the next.
        Assert.Equal(0, bitmap.GetPixel(30, 30).Alpha);
        Assert.Contains(bitmap.Pixels, pixel => pixel == SKColors.White);
    }

    [Fact]
    public void A_typeface_without_a_file_is_no_font() => Assert.Null(FontFace.TryOpen(SKTypeface.Empty));

    [Theory]
    [InlineData(null)]
    [InlineData("junk")]
    public void An_own_font_that_cannot_be_read_is_named(string? content)
    {
        using var folder = new TempFolder();
        string path = folder.File("Own.ttf");
        if (content is not null) File.WriteAllText(path, content);
        using var block = new TextBlock { Style = style with { Font = new(path) }, Text = "a" };
        // Setting the style does not throw yet; the font's failure comes out when the width is
        // asked for.
        Assert.StartsWith(path, Assert.Throws<UnusableFileException>(() => block.Width).Message);
    }

    [Fact]
    public void No_mix_of_scripts_controls_and_broken_characters_fails_to_draw()
    {
        string[] parts =
            ["a", " ", "\n", "\t", "\0", "7", "\u05D0", "\u0645", "\u0301", "\u200D", "\u202E", "\uFFFC", "\uD83D", "😀", "串", "<b>", "<sprite=9>"];
        var random = new Random(1);
        using var bitmap = new SKBitmap(8, 8);
        using var canvas = new SKCanvas(bitmap);
        // One block serves all rounds, so each also tests the change from the text before it.
        using var block = new TextBlock { Style = style, MaxWidth = 120, MaxHeight = 110, Ellipsis = true };
        for (int i = 0; i < 2000; i++)
        {
            // Takes 0 to 13 parts, so empty text is among the cases; the fixed seed brings the
            // same mixes in every run.
            block.Text = string.Concat(random.GetItems(parts, i % 14));
            block.Rich = i % 2 == 0;
            block.Draw(canvas, 0, 0);
            // One unit above MaxWidth is let pass.
            Assert.InRange(block.Width, 0, 121);
        }
    }
}
