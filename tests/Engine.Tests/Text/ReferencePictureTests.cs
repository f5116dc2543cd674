/*
 * Paints three scenes, a game window, a sheet of texts and a sheet of shapes, and has
 * ReferencePicture.Check hold each against a stored PNG. Check finds that PNG beside this source
 * file, so the pictures must move along with it. Shared styles at the top feed the scenes, and the
 * helpers at the end paint one shape, text or boxed text per call. A change to a style, a
 * coordinate or the drawing order can therefore fail several pictures, which then have to be
 * looked at again. The comparison runs on Linux; elsewhere the scenes are just drawn and saved.
 */
using SkiaSharp;

namespace Tavolix.Engine.Tests;

public class ReferencePictureTests
{
    /// <summary>
    /// Static fields are set from top to bottom, so the colours must stay above the styles that use
    /// them. Further down they would still be fully transparent when the styles copy them.
    /// </summary>
    static readonly SKColor brown = SKColor.Parse("#4a1f12");
    static readonly SKColor shadow = SKColor.Parse("#2b0f1c").WithAlpha(71);
    static readonly TextStyle title = new() { Outline = brown };
    static readonly ShapeStyle button = new()
    {
        Form = new RoundForm(56), Top = SKColor.Parse("#9be15a"), Bottom = SKColor.Parse("#3fa535"),
        Outline = brown, Shine = SKColors.White.WithAlpha(140), Shadow = shadow, Depth = 12,
    };
    /// <summary>
    /// Takes form, outline, shine, shadow and depth from button, so a change there shows in the
    /// blue and gold shapes too, and button must be set first.
    /// </summary>
    static readonly ShapeStyle blue = button with { Top = SKColor.Parse("#7cd0ff"), Bottom = SKColor.Parse("#2c86dd") };
    static readonly ShapeStyle gold = button with { Top = SKColor.Parse("#ffd65a"), Bottom = SKColor.Parse("#f59a23") };
    static readonly ShapeStyle panel = new()
    {
        Form = new RoundForm(70), Top = SKColor.Parse("#fffaf0"), Bottom = SKColor.Parse("#ffe7c2"), Outline = brown, Shadow = shadow,
    };
    /// <summary>
    /// Top and bottom are the same colour, which makes this a flat fill instead of a gradient.
    /// </summary>
    static readonly ShapeStyle field = new()
    {
        Form = new RoundForm(44), Top = SKColor.Parse("#f6d3a0"), Bottom = SKColor.Parse("#f6d3a0"),
        Outline = SKColor.Parse("#dca567"), OutlineWidth = 5,
    };
    static readonly ShapeStyle ribbon = new()
    {
        Form = new RibbonForm(), Top = SKColor.Parse("#ff7a5c"), Bottom = SKColor.Parse("#d9302c"), Outline = brown,
    };

    [Fact]
    public void A_window_looks_as_it_should() => ReferencePicture.Check("window", 540, 640, canvas =>
    {
        // Coordinates below are half pixels, and the view begins 220 units down: the 540 by 640
        // picture shows x from 0 to 1080 and y from 220 to 1500. The panel's top at 560 lands on
        // pixel row (560 - 220) / 2 = 170.
        canvas.Scale(0.5f);
        canvas.Translate(0, -220);
        canvas.Clear(SKColor.Parse("#3d2a4a"));
        // Later shapes cover earlier ones, so the order runs from back to front: panel, field,
        // ribbon, then the title on it.
        Paint(canvas, panel, 110, 560, 860, 860);
        Paint(canvas, field, 150, 700, 780, 420);
        Paint(canvas, ribbon, 120, 470, 840, 140);
        Write(canvas, title with { Size = 92 }, "Well done!", 540, 524);
        var star = gold with { Form = new StarForm(), OutlineWidth = 6, ShineWidth = 9, Shadow = SKColors.Empty, Depth = 0 };
        Paint(canvas, star, 446, 240, 188, 188);
        // The star turns about its own middle: 258 + 144 / 2 = 330 and 308 + 144 / 2 = 380.
        // Without the matching Restore everything painted after it would be tilted as well.
        canvas.Save();
        canvas.RotateDegrees(-14, 330, 380);
        Paint(canvas, star, 258, 308, 144, 144);
        canvas.Restore();
        canvas.Save();
        canvas.RotateDegrees(14, 750, 380);
        Paint(canvas, star, 678, 308, 144, 144);
        canvas.Restore();

        Paint(canvas, gold with { Form = Form.Capsule, Shadow = SKColors.Empty }, 262, 782, 136, 136);
        Write(canvas, title with { Size = 68 }, "+40", 330, 976);
        Write(canvas, title with { Size = 68 }, "+1", 540, 976);
        Write(canvas, title with { Size = 68 }, "+3", 750, 976);

        var well = new ShapeStyle
        { Form = Form.Capsule, Top = SKColor.Parse("#47295c"), Bottom = SKColor.Parse("#47295c"), Outline = brown, OutlineWidth = 6 };
        using var bar = new BarPainter(well,
            button with { Form = Form.Capsule, Outline = SKColors.Empty, Shadow = SKColors.Empty, ShineWidth = 5, Depth = 0 }, 6);
        // The filled part is 32 / 50 = 0.64, to agree with the label written over it.
        bar.Draw(canvas, SKRect.Create(230, 1046, 620, 44), 0.64f);
        Write(canvas, title with { Size = 36 }, "32/50", 540, 1068);

        Paint(canvas, blue, 160, 1180, 350, 150);
        Write(canvas, title with { Size = 62 }, "Home", 335, 1255);
        Paint(canvas, button, 550, 1180, 370, 150);
        Write(canvas, title with { Size = 68 }, "Next", 735, 1255);
    });

    [Fact]
    public void Texts_look_as_they_should() => ReferencePicture.Check("texts", 1000, 1180, canvas =>
    {
        canvas.Clear(SKColor.Parse("#b98a5a"));
        var coin = Coin();
        var style = title with { Size = 40, Sprites = [coin] };
        var plain = new TextStyle { Size = 30, Color = brown, Font = FontChain.Bold };

        // Each row shows one feature. The tag cases include a colour left open at the end, a lone
        // less-than sign, an unknown tag, and tags in a block that is not rich, which stay as
        // written. The rows in other languages need letters and accents beyond plain Latin.
        TextBlock[] blocks =
        [
            new() { Style = style, Text = "Colours: <color=#8CDF48>green</color>, <color=#FF7A5C80>half</color>, <color=yellow>yellow" },
            new() { Style = style, Text = "<size=60>Big</size>, <size=60%>small</size>, <i>slanted</i>, 5 < 6, <u>unknown</u>" },
            new() { Style = style, Text = "Revive for 900 <sprite=0><br><size=70%>+45s, <sprite=0>20 more</size>" },
            new() { Style = style, Rich = false, Text = "Literal: <color=#FF0000>name</color>" },
            new() { Style = style with { Gradient = new(SKColor.Parse("#fff2a0"), SKColor.Parse("#ff8a1e")) }, Text = "Golden gradient" },
            new() { Style = style with { Gradient = new(SKColors.Yellow, SKColors.Red, SKColors.Cyan, SKColors.Blue) }, Text = "Four corners" },
            new() { Style = style with { Shadow = SKColors.Black.WithAlpha(90), ShadowOffset = new(0, 0.14f) }, Text = "With a shadow" },
            new() { Style = style with { LetterSpacing = 0.2f }, Text = "S P A C E D" },
            new() { Style = style, Text = "Nướng xiên ngon tuyệt! Ấm áp, rực rỡ" },
            new() { Style = style, Text = "Русский: вкусный шашлык" },
            new() { Style = style, Text = "Größte Würstchen, Ελληνικά" },
        ];
        // Rows are 62 apart, but row 2 has two lines and gets 15 more above and below. Row 1 is at
        // 112, row 2 at 50 + 124 + 15 = 189, row 3 at 50 + 186 + 30 = 266.
        for (int i = 0; i < blocks.Length; i++) blocks[i].Draw(canvas, 500, 50 + i * 62 + (i > 2 ? 30 : i > 1 ? 15 : 0));

        const string story = "The bear waits for three skewers of one kind, and not for long.";
        (HorizontalAlign, VerticalAlign)[] places =
            [(HorizontalAlign.Left, VerticalAlign.Top), (HorizontalAlign.Center, VerticalAlign.Middle),
                (HorizontalAlign.Right, VerticalAlign.Bottom)];
        // Boxes of 310 start 325 apart, at 20, 345 and 670, which leaves gaps of 15 and ends at
        // 980 of the 1000 pixels.
        for (int i = 0; i < places.Length; i++)
            Boxed(canvas, new() { Style = plain, Text = story, Horizontal = places[i].Item1, Vertical = places[i].Item2 }, 20 + i * 325,
                830, 310, 180);
        // Four ways to deal with text too large for its box: shrink it on one line, shrink it
        // while wrapping, wrap it and end with an ellipsis, or cut a single line with an ellipsis.
        // MinSize lets the size of 40 fall no lower than 10.
        Boxed(canvas, new() { Style = style, Text = "Shrinks to one line", Wrap = false, MinSize = 10 }, 20, 1030, 310, 50);
        Boxed(canvas, new() { Style = style, Text = story, MinSize = 10 }, 345, 1030, 310, 120);
        Boxed(canvas, new() { Style = plain, Text = story, Ellipsis = true }, 670, 1030, 310, 85);
        Boxed(canvas, new() { Style = style, Text = "Cut to one short line", Wrap = false, Ellipsis = true }, 20, 1100, 310, 50);
        foreach (var block in blocks) block.Dispose();
    });

    [Fact]
    public void Shapes_look_as_they_should() => ReferencePicture.Check("shapes", 900, 620, canvas =>
    {
        canvas.Clear(SKColor.Parse("#7a3f73"));
        Paint(canvas, button, 30, 30, 260, 110);
        Paint(canvas, blue with { Form = new RoundForm(50, 10, 50, 10), Rim = SKColors.White.WithAlpha(110) }, 320, 30, 260, 110);
        Paint(canvas, gold with { Form = Form.Capsule }, 610, 30, 260, 80);
        Paint(canvas, gold with { Form = Form.Capsule }, 30, 180, 110, 110);
        Paint(canvas, gold with { Form = new StarForm(), Depth = 0 }, 170, 175, 120, 120);
        Paint(canvas, panel with { Form = new BubbleForm(30, 0.1f, new(-10, 35)) }, 330, 180, 250, 90);
        Paint(canvas, ribbon with { Shine = SKColors.White.WithAlpha(110), ShineWidth = 6 }, 660, 200, 170, 60);

        // fading must not let the parts behind shine through
        Paint(canvas, button, 30, 330, 200, 90, alpha: 0.5f);
        using var faded = new TextBlock { Text = "Fading", Style = title };
        faded.Draw(canvas, 130, 370, 0.5f);

        // Five bars go from empty to full in quarters: 0, 0.25, 0.5, 0.75 and 1.
        for (int i = 0; i < 5; i++)
        {
            using var bar = new BarPainter(panel with { Form = Form.Capsule, Shadow = SKColors.Empty },
                button with { Form = Form.Capsule, Outline = SKColors.Empty, Shadow = SKColors.Empty, ShineWidth = 5, Depth = 0 }, 6);
            bar.Draw(canvas, SKRect.Create(260 + i * 125, 350, 110, 36), i / 4f);
        }

        var coin = Coin();
        using var paint = new SKPaint();
        // One column per step. The cast picks the fill directions by number, so renumbering
        // FillFrom changes the picture. The slices begin at 0, 30, 60 and 90, the rings at 0, 60,
        // 120 and 180, and the dissolve goes through 0.1, 0.35, 0.6 and 0.85.
        for (int i = 0; i < 4; i++)
        {
            PartialPicture.DrawFilled(canvas, coin, SKRect.Create(30 + i * 90, 450, 64, 64), (FillFrom)i, 0.7f, paint);
            PartialPicture.DrawSlice(canvas, coin, SKRect.Create(400 + i * 90, 450, 64, 64), i * 30, 300, paint);
            PartialPicture.DrawDissolved(canvas, coin, SKRect.Create(30 + i * 90, 530, 64, 64), 0.1f + i * 0.25f, paint);
            PartialPicture.DrawRing(canvas, SKRect.Create(400 + i * 90, 530, 64, 64), i * 60, 330, SKColors.Gold, 12);
        }
    });

    /// <summary>
    /// Paints a round coin in memory, so that the sprite and fill tests need no image file. A
    /// capsule with equal sides is a circle, here 56 wide with a margin of 4 inside the 64 pixels.
    /// </summary>
    static Picture Coin()
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 64));
        Paint(surface.Canvas, gold with { Form = Form.Capsule, OutlineWidth = 5, Shadow = SKColors.Empty, ShineWidth = 5, Depth = 5 }, 4, 4, 56, 56);
        // The snapshot stays valid after its surface is disposed. It is not disposed here, because
        // the picture's loader hands it out later.
        var image = surface.Snapshot();
        return new Picture("coin", new(_ => image), new(0, 0, 0, 64, 64, 0, 0, 1, 64, 64, ""));
    }

    /// <summary>
    /// Takes over the block: it is disposed here, so callers pass a new one and do not use it
    /// again. With a maximum width and height set, the text is laid out within the box from the
    /// same corner as the field behind it, which makes text that spills over visible.
    /// </summary>
    static void Boxed(SKCanvas canvas, TextBlock block, float x, float y, float width, float height)
    {
        Paint(canvas, field with { Form = new RoundForm(8), OutlineWidth = 2 }, x, y, width, height);
        block.MaxWidth = width;
        block.MaxHeight = height;
        block.Draw(canvas, x, y);
        block.Dispose();
    }

    static void Paint(SKCanvas canvas, ShapeStyle style, float x, float y, float width, float height, float alpha = 1)
    {
        // A new painter for each shape draws sharply at the canvas's present scale; one used
        // before at another scale would need several draws to get there.
        using var painter = new ShapePainter(style);
        painter.Draw(canvas, SKRect.Create(x, y, width, height), alpha);
    }

    /// <summary>
    /// Without a maximum size the text is centred on the point, so callers pass the middle of the
    /// shape behind it: "Home" is at 160 + 350 / 2 = 335 and 1180 + 150 / 2 = 1255.
    /// </summary>
    static void Write(SKCanvas canvas, TextStyle style, string text, float x, float y)
    {
        using var block = new TextBlock { Text = text, Style = style };
        block.Draw(canvas, x, y);
    }
}
