using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The look of a painted body, without its place and size.</summary>
public sealed record ShapeStyle
{
    public Form Form { get; init; } = new RoundForm(40);
    public SKColor Top { get; init; } = SKColors.White;
    public SKColor Bottom { get; init; } = SKColors.White;

    /// <summary>The outline's colour. It is drawn half inside and half outside the body's edge.</summary>
    public SKColor Outline { get; init; } = SKColors.Empty;
    public float OutlineWidth { get; init; } = 9;

    /// <summary>A second, lighter edge within the outline.</summary>
    public SKColor Rim { get; init; } = SKColors.Empty;
    public float RimWidth { get; init; } = 5;

    /// <summary>The stroke of light near the upper edge.</summary>
    public SKColor Shine { get; init; } = SKColors.Empty;
    public float ShineWidth { get; init; } = 12;

    /// <summary>How thick the body is: its lower side shows below the face, in a deeper colour.</summary>
    public float Depth { get; init; }

    public SKColor Shadow { get; init; } = SKColors.Empty;
    public float ShadowDrop { get; init; } = 12;

    /// <summary>How far from its rectangle a body is painted at most.</summary>
    internal float Reach(SKSize size) => Form.Overhang(size) + Math.Max(OutlineWidth, ShineWidth) / 2 + ShadowDrop;

    /// <summary>The width of the body's middle part, in which every column looks like the next.</summary>
    internal float PlainWidth(SKSize size) => size.Width - 2 * (Form.EndWidth(size) + Math.Max(OutlineWidth / 2 + RimWidth, ShineWidth / 2));
}
