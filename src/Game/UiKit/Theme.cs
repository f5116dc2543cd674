using SkiaSharp;

namespace Tavolix.UiKit;

/// <summary>The colours of a card, its ribbon, and the fields and list items on it. An event has one of its own.</summary>
public sealed record Theme(ShapeStyle Card, ShapeStyle Ribbon, ShapeStyle Field, ShapeStyle Item)
{
    public static Theme Plain { get; } = new(Look.Panel, Look.Ribbon, Look.Field, Look.Item);

    /// <summary>A painted picture across the top of the card, behind the ribbon. Draw it as wide as the card.</summary>
    public string? Header { get; init; }

    /// <summary>A whole theme from two colours, written 0xRRGGBB. On a dark card, write with the outlined styles; list items stay cream.</summary>
    public static Theme From(uint card, uint ribbon)
    {
        SKColor ground = new(0xFF000000 | card), band = new(0xFF000000 | ribbon);
        return new(
            Look.Panel with { Top = Shade(ground, 7), Bottom = Shade(ground, -5), Rim = SKColors.White.WithAlpha(90) },
            Look.Ribbon with { Top = Shade(band, 9), Bottom = Shade(band, -8) },
            Look.Field with { Top = Shade(ground, -14), Bottom = Shade(ground, -10), Outline = Shade(ground, -21) },
            Look.Item with { Outline = Shade(ground, -24), Shadow = Look.Panel.Shadow });
    }

    /// <summary>The theme that holds at that place of a window.</summary>
    public static Theme Of(Place place) => place.Node.GetInParents<Mark>()?.Theme ?? Plain;

    static SKColor Shade(SKColor color, float lighter)
    {
        color.ToHsl(out float hue, out float saturation, out float lightness);
        return SKColor.FromHsl(hue, lighter < 0 ? saturation * 0.85f : saturation, Math.Clamp(lightness + lighter, 4, 98));
    }

    /// <summary>Makes a theme hold for everything that is built below its node from now on.</summary>
    public sealed class Mark(Theme theme) : Component
    {
        public Theme Theme => theme;
    }
}
