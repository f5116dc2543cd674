/*
 * Describes the look of a text in records whose properties are set only at creation or in a copy,
 * and turns a gradient's four corner colours into a shader for the area of one line.
 */
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>How a text looks. Widths and distances are shares of the font size, so that a style holds at every size.</summary>
public sealed record TextStyle
{
    public float Size { get; init; } = 40;
    public FontChain Font { get; init; } = FontChain.Heavy;
    public SKColor Color { get; init; } = SKColors.White;
    public TextGradient? Gradient { get; init; }
    /// <summary>
    /// Empty has an alpha of 0, which keeps the outline from being drawn whatever its width; the
    /// shadow's default works alike.
    /// </summary>
    public SKColor Outline { get; init; } = SKColors.Empty;
    public float OutlineWidth { get; init; } = 0.18f;
    public SKColor Shadow { get; init; } = SKColors.Empty;
    public SKPoint ShadowOffset { get; init; } = new(0, 0.08f);
    public float LetterSpacing { get; init; }
    public float LineSpacing { get; init; } = 1;

    /// <summary>The pictures that "&lt;sprite=n&gt;" indexes.</summary>
    public IReadOnlyList<Picture> Sprites { get; init; } = [];
}

/// <summary>Colours of the four corners of a line of text.</summary>
public sealed record TextGradient(SKColor TopLeft, SKColor TopRight, SKColor BottomLeft, SKColor BottomRight)
{
    public TextGradient(SKColor top, SKColor bottom) : this(top, top, bottom, bottom) { }

    internal SKShader ToShader(SKRect area)
    {
        var left = Vertical(area, TopLeft, BottomLeft);
        if (TopLeft == TopRight && BottomLeft == BottomRight) return left;
        // A mask whose alpha rises from 0 at the left edge to 1 at the right.
        var leftToRight = SKShader.CreateLinearGradient(new(area.Left, 0), new(area.Right, 0),
            [SKColors.White.WithAlpha(0), SKColors.White], SKShaderTileMode.Clamp);
        // SrcIn keeps the right side's colours but multiplies them by the mask's alpha. Laid over
        // the left side, opaque colours mix evenly: a quarter of the way along, 25% right and 75%
        // left.
        var right = SKShader.CreateCompose(leftToRight, Vertical(area, TopRight, BottomRight), SKBlendMode.SrcIn);
        return SKShader.CreateCompose(left, right, SKBlendMode.SrcOver);
    }

    static SKShader Vertical(SKRect area, SKColor top, SKColor bottom) =>
        SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom), [top, bottom], SKShaderTileMode.Clamp);
}

public enum HorizontalAlign { Left, Center, Right }

public enum VerticalAlign { Top, Middle, Bottom }
