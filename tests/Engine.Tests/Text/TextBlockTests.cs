/*
 * Checks how marked-up text becomes plain text with spans, and how a TextBlock breaks, shrinks,
 * cuts, aligns and draws it. Most tests set a block's text and room, then read its measured
 * properties, which are expected to follow later changes of the room. Expected widths come from
 * WidthOf or a second block in the same style rather than from fixed numbers, so they hold for
 * whatever font is in use. Only the alignment test draws, and InkOf finds the painted pixels for
 * it.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class TextBlockTests
{
    static readonly TextStyle style = new() { Size = 40 };

    /// <summary>
    /// Describe turns each span into start:size plus the looks that are set, so one string compares
    /// the whole list. A span lasts until the next one starts:
    /// "&lt;b&gt;a&lt;/b&gt;&lt;I&gt;c&lt;/I&gt;" leaves a plain one at 2, past the last letter.
    /// The percentage is taken of the 40 passed in, so 150% gives 60. Markup writes a colour's
    /// alpha last, SKColor prints it first. Tags that can't be read stay in the text as they are.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain", "0:40")]
    [InlineData("a<color=#8CDF48>b", "ab", "0:40 1:40:#ff8cdf48")]
    [InlineData("<color=#11223344>a</color>b", "ab", "0:40:#44112233 1:40")]
    [InlineData("<color=#111111><color=#222222>a</color>b</color>c", "abc", "0:40:#ff222222 1:40:#ff111111 2:40")]
    [InlineData("<size=20>a</size><size=150%>b", "ab", "0:20 1:60")]
    [InlineData("<b>a</b><I>c</I>", "ac", "0:40:bold 1:40:italic 2:40")]
    [InlineData("600 <sprite=10>x<br>y", "600 \uFFFCx\ny", "0:40 4:40:sprite10 5:40 7:40")]
    [InlineData("1 < 2 <u>x</u> <color=#12> <size=big> <sprite=-1>", "1 < 2 <u>x</u> <color=#12> <size=big> <sprite=-1>", "0:40")]
    public void Markup_becomes_text_and_looks(string source, string text, string looks)
    {
        var spans = new List<TextSpan>();
        Assert.Equal(text, TextMarkup.Parse(source, 40, spans));
        Assert.Equal(looks, string.Join(' ', spans.Select(Describe)));

        static string Describe(TextSpan span) => $"{span.Start}:{span.Size}"
            + (span.Color is { } color ? $":{color}" : "") + (span.Bold ? ":bold" : "") + (span.Italic ? ":italic" : "")
            + (span.Sprite >= 0 ? $":sprite{span.Sprite}" : "");
    }

    /// <summary>
    /// The ruler block measures the words in room, and that width becomes the limit for the text. A
    /// line is 52 high at size 40, so three lines prefer 156. A newline at the end opens one more
    /// line, and an empty text still counts as one.
    /// </summary>
    [Theory]
    [InlineData("one two three", "one two", 2)]
    [InlineData("one two three", "one two three", 1)]   // the measured width is enough
    [InlineData("one\ntwo\n", "one two", 3)]
    [InlineData("threeonetwo", "three", 3)]             // a word without room is torn, not lost
    [InlineData("串焼きは美味しい", "串焼きは", 2)]
    [InlineData("", "one", 1)]
    public void Lines_break_between_words(string text, string room, int lines)
    {
        using var ruler = new TextBlock { Style = style, Text = room };
        using var block = new TextBlock { Style = style, Text = text, MaxWidth = ruler.PreferredWidth };
        Assert.Equal(lines, block.LineCount);
        Assert.Equal(lines * 52, block.PreferredHeight, 0.1);
    }

    /// <summary>
    /// Both rows need two lines, as the room holds five of the six words. Left fills the first line
    /// and leaves one word over (5 + 1), while Center splits them 3 + 3. Width is that of the
    /// longest line, which tells the two apart.
    /// </summary>
    [Theory]
    [InlineData(HorizontalAlign.Center, "one one one")]
    [InlineData(HorizontalAlign.Left, "one one one one one")]
    public void Centred_lines_share_their_words_evenly(HorizontalAlign align, string longestLine)
    {
        using var block =
            new TextBlock { Style = style, Text = "one one one one one one", MaxWidth = WidthOf("one one one one one"), Horizontal = align };
        Assert.Equal(2, block.LineCount);
        Assert.Equal(WidthOf(longestLine), block.Width, 0.1);
    }

    /// <summary>
    /// The bar marks the caret's index and is taken out before measuring. leftOfIt holds the
    /// letters that should be drawn to the left of the caret, so its width is the expected
    /// distance. In a Hebrew word these are the letters after the index: at its start the whole
    /// word lies to the left, at its end nothing.
    /// </summary>
    [Theory]
    [InlineData("ab|cd", "ab")]
    [InlineData("|שלום", "שלום")]
    [InlineData("של|ום", "ום")]
    [InlineData("שלום|", "")]
    [InlineData("say של|ום now", "say ום")]
    [InlineData("say שלום n|ow", "say שלום n")]
    [InlineData("שלום 1|2 עולם", " עולם1")]     // a number runs from the left, also among such letters
    public void The_caret_follows_the_way_that_letters_run(string text, string leftOfIt)
    {
        using var ruler = new CaretRuler();
        Assert.Equal(WidthOf(leftOfIt), ruler.DistanceTo(text.IndexOf('|'), text.Replace("|", ""), style), 1.5);
    }

    static float WidthOf(string text)
    {
        using var block = new TextBlock { Style = style, Text = text };
        return block.PreferredWidth;
    }

    [Fact]
    public void A_text_shrinks_only_as_far_as_it_must()
    {
        using var block =
            new TextBlock { Style = style with { Outline = SKColors.Black }, Text = "Unbelievable skewers", Wrap = false, MinSize = 10 };
        Assert.Equal(40, block.DrawnSize);
        // Half the width needs about half the size, so 40 comes down to just under 20.
        block.MaxWidth = block.PreferredWidth / 2;
        Assert.InRange(block.DrawnSize, 19.5f, 20);
        Assert.InRange(block.Width, 0, block.MaxWidth + 0.1f);
        // MinSize wins over the room: the size stops at 10 even where the text is still too wide.
        block.MaxWidth = 20;
        Assert.Equal(10, block.DrawnSize);

        // with lines to spare it wraps first, and never tears a word that a smaller size keeps whole
        block.Wrap = true;
        block.MaxWidth = 200;
        block.MaxHeight = 200;
        Assert.Equal(2, block.LineCount);
        Assert.InRange(block.DrawnSize, 20, 39);
    }

    /// <summary>
    /// At 52 a line, 110 holds two lines (104) but not three (156), and 400 holds the four that the
    /// text needs. Going back to 110 must give the very same cut, so the text may not be lost when
    /// it is shortened.
    /// </summary>
    [Fact]
    public void A_cut_text_ends_with_dots_inside_its_room()
    {
        using var block = new TextBlock { Style = style, Text = "one two three four five six", MaxWidth = 200, MaxHeight = 110, Ellipsis = true };
        Assert.Equal(2, block.LineCount);
        Assert.InRange(block.Width, 100, 200);
        float cut = block.Width;
        block.MaxHeight = 400;
        Assert.Equal(4, block.LineCount);
        block.MaxHeight = 110;
        Assert.Equal(cut, block.Width);
    }

    /// <summary>
    /// x and y are the free space before the block: 200 - 52 leaves 148 at the bottom and 74 in the
    /// middle. The block's own share of its width is taken off x, so Right starts at 300 - Width.
    /// The ink of an H should lie around 26, half of the line's height.
    /// </summary>
    [Theory]
    [InlineData(HorizontalAlign.Left, VerticalAlign.Top, 0, 0)]
    [InlineData(HorizontalAlign.Center, VerticalAlign.Middle, 150, 74)]
    [InlineData(HorizontalAlign.Right, VerticalAlign.Bottom, 300, 148)]
    public void The_ink_is_where_the_alignment_says(HorizontalAlign horizontal, VerticalAlign vertical, float x, float y)
    {
        using var block = new TextBlock { Style = style, Text = "H", Horizontal = horizontal, Vertical = vertical, MaxWidth = 300, MaxHeight = 200 };
        var ink = InkOf(block);
        var (left, top) = (x - x / 300 * block.Width, y);
        Assert.InRange(ink.MidX, left + block.Width / 2 - 1, left + block.Width / 2 + 1);
        Assert.InRange(ink.MidY, top + 25, top + 27);
    }

    static SKRectI InkOf(TextBlock block)
    {
        using var bitmap = new SKBitmap(300, 200);
        using (var canvas = new SKCanvas(bitmap)) block.Draw(canvas, 0, 0);
        var ink = SKRectI.Empty;
        // Pixels less than half covered are left out, so soft edges don't widen the result. The
        // first hit replaces the empty rectangle, as a union with that would stretch the ink to
        // the corner at 0,0.
        for (int y = 0; y < bitmap.Height; y++)
            for (int x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y).Alpha > 127)
                    ink = ink.IsEmpty ? SKRectI.Create(x, y, 1, 1) : SKRectI.Union(ink, SKRectI.Create(x, y, 1, 1));
        return ink;
    }
}
