namespace Tavolix.Events;

/// <summary>The pass's colours: tickets on a night-blue card, teal for the free row and gold on purple for the premium one.</summary>
static class PassLook
{
    public const int Title = 634, Premium = 1314;
    public const string Host = "pass-host";

    public static readonly Theme Theme = Theme.From(card: 0x3B3F9C, ribbon: 0xD93A7E) with { Header = "pass/header" };
    public static readonly ShapeStyle Royal = Look.Colored(0xFFC58BFF, 0xFF7440C9), Teal = Look.Colored(0xFF62E0D6, 0xFF1E9AAE);

    /// <summary>A round mark with a step's number.</summary>
    public static Shape Medal(Place parent, ShapeStyle style, float size) =>
        Festival.Medal(parent, style with { Rim = Look.Cream.WithAlpha(150) }, size);

    public static ShapeStyle Flat(uint color, float radius = 0) => new() { Form = new RoundForm(radius), Top = new(color), Bottom = new(color) };
}
