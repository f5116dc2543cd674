using SkiaSharp;

namespace Tavolix.UiKit;

/// <summary>The game's colours, and the bodies and letters made of them. Every window takes its looks from here.</summary>
public static class Look
{
    public static readonly SKColor Outline = new(0xFF4A1F12), Cream = new(0xFFFFFAF0), Well = new(0xFF47295C), Night = new(0xFF3D2A63);
    /// <summary>Darkens what lies behind a window.</summary>
    public static readonly SKColor Dim = new(0xB81E0F2B);
    static readonly SKColor shadow = new(0x472B0F1C), shine = SKColors.White.WithAlpha(140);

    /// <summary>Go on, confirm.</summary>
    public static readonly ShapeStyle Go = Colored(0xFF9BE15A, 0xFF3FA535);
    /// <summary>The second choice, settings.</summary>
    public static readonly ShapeStyle Second = Colored(0xFF7CD0FF, 0xFF2C86DD);
    /// <summary>Rewards, and what is chosen.</summary>
    public static readonly ShapeStyle Reward = Colored(0xFFFFD65A, 0xFFF59A23);
    /// <summary>Closing and warning.</summary>
    public static readonly ShapeStyle Warning = Colored(0xFFFF7A5C, 0xFFD9302C);
    /// <summary>A button among others that matter more.</summary>
    public static readonly ShapeStyle Quiet = Colored(0xFFFFFAF0, 0xFFFFE0B5);
    /// <summary>The close button: cream, so that it stands out on a ribbon of any colour.</summary>
    public static readonly ShapeStyle Close = Quiet with { Form = Form.Capsule };
    /// <summary>A button that cannot be pressed now.</summary>
    public static readonly ShapeStyle Off = Colored(0xFFD8CDD3, 0xFFA2929F);

    public static readonly ShapeStyle Panel = new()
    {
        Form = new RoundForm(70), Top = Cream, Bottom = new(0xFFFFE7C2), Outline = Outline, OutlineWidth = 9, Shadow = shadow,
        Rim = SKColors.White.WithAlpha(150), RimWidth = 6,
    };
    /// <summary>A sunken part of a panel.</summary>
    public static readonly ShapeStyle Field = new()
    {
        Form = new RoundForm(44), Top = new(0xFFF3CB93), Bottom = new(0xFFF8DAAC), Outline = new(0xFFDCA567), OutlineWidth = 5,
    };
    /// <summary>One of many on a field or panel.</summary>
    public static readonly ShapeStyle Item = new()
    {
        Form = new RoundForm(36), Top = Cream, Bottom = new(0xFFFFF0D8), Outline = new(0xFFDCA567), OutlineWidth = 5,
        Shadow = new(0x30A05A20), ShadowDrop = 6,
    };
    public static readonly ShapeStyle ChosenItem = Item with { Top = new(0xFFFFF3B8), Bottom = new(0xFFFFD978), Outline = new(0xFFE08A1E) };
    public static readonly ShapeStyle Ribbon = new()
    {
        Form = new RibbonForm(), Top = Warning.Top, Bottom = Warning.Bottom, Outline = Outline, OutlineWidth = 8,
        Shine = SKColors.White.WithAlpha(100), ShineWidth = 7,
    };
    /// <summary>Behind counters, bars and small notes.</summary>
    public static readonly ShapeStyle DarkWell = new()
    {
        Form = Form.Capsule, Top = new(0xFF3A204D), Bottom = Well, Outline = Outline, OutlineWidth = 6,
    };
    /// <summary>A well with a light rim, which shows against the night sky too.</summary>
    public static readonly ShapeStyle Counter = DarkWell with
    {
        Top = new(0xFF22112F),
        Bottom = new(0xFF381E4A),
        Rim = new(0xFFFFE7C2),
        RimWidth = 5,
        Shadow = shadow,
        ShadowDrop = 8,
    };
    /// <summary>The game's lower bar.</summary>
    public static readonly ShapeStyle Board = new()
    {
        Form = new RoundForm(0), Top = new(0xFF8A4A34), Bottom = new(0xFF6F3626), Outline = Outline, OutlineWidth = 8,
    };

    static readonly TextStyle letters = new() { Outline = Outline, Shadow = Outline, ShadowOffset = new(0, 0.05f) };

    public static readonly TextStyle Title = letters with { Size = 84 };
    public static readonly TextStyle Heading = letters with { Size = 60 };
    public static readonly TextStyle ButtonText = letters with { Size = 62 };
    public static readonly TextStyle Number = letters with { Size = 46 };
    public static readonly TextStyle Small = letters with { Size = 34 };
    /// <summary>Longer texts on cream.</summary>
    public static readonly TextStyle Text = new() { Size = 42, Color = new(0xFF6B3420) };
    public static readonly TextStyle SmallText = Text with { Size = 34, Color = new(0xFF8F5636) };
    /// <summary>What an empty field asks for: paler than anything typed.</summary>
    public static readonly TextStyle Hint = Text with { Size = 36, Color = new(0xFFB08562) };
    /// <summary>Amounts beside rewards: dark, since small white letters are hard to read on cream, with a light edge against the picture.</summary>
    public static readonly TextStyle Amount = new() { Size = 46, Color = Outline, Outline = Cream, OutlineWidth = 0.22f };

    /// <summary>A button's body in two colours, written 0xAARRGGBB.</summary>
    public static ShapeStyle Colored(uint top, uint bottom) => new()
    {
        Form = new RoundForm(52), Top = new(top), Bottom = new(bottom), Outline = Outline, OutlineWidth = 8,
        Shine = shine, ShineWidth = 10, Shadow = shadow, ShadowDrop = 10, Depth = 12,
    };

    /// <summary>The same body at another size: edges, light and corners keep their proportions.</summary>
    public static ShapeStyle ForHeight(this ShapeStyle style, float height)
    {
        float share = Math.Clamp(height / 150, 0.3f, 1.2f);
        return style with
        {
            Form = style.Form == Form.Capsule ? style.Form : new RoundForm(height * 0.36f),
            OutlineWidth = Math.Max(style.OutlineWidth * MathF.Sqrt(share), 4),
            ShineWidth = style.ShineWidth * share,
            ShadowDrop = style.ShadowDrop * share,
            Depth = style.Depth * share,
        };
    }
}
