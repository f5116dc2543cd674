using SkiaSharp;

namespace Tavolix.Board;

/// <summary>Strings of lamps across the street. They sway a little in the warm air, and each bulb breathes at its own pace.</summary>
public sealed class Lamps : Graphic
{
    const float BreathingGlow = 190;
    /// <summary>The bulbs in the picture, left half; the right half repeats them.</summary>
    static readonly SKPoint[] bulbs = [new(54, 71), new(162, 105), new(270, 116), new(378, 105), new(486, 71)];
    [ThreadStatic] static SKPaint? light;

    public Lamps() => BlocksPointer = false;

    public Picture String { get; set; } = null!;
    public Picture Glow { get; set; } = null!;

    public override void Draw(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Scale(1 / Sprite.UnitsPerWorldUnit);
        float width = String.Size.Width, now = (float)(Time.Now % 3600);
        int sides = Sides;
        for (int i = -sides; i <= sides; i++)
        {
            canvas.Save();
            canvas.Translate(i * width - width / 2, 0);
            // Hung up at the top: the cord keeps its place there and swings below.
            canvas.Skew(MathF.Sin(now * 0.9f + i) * 0.035f, 0);
            String.Draw(canvas, SKRect.Create(0, 0, width, String.Size.Height), painter.Paint(Color));
            for (int bulb = 0; bulb < bulbs.Length * 2; bulb++)
                DrawGlow(canvas, bulb, BreathingGlow, 0.6f + 0.3f * MathF.Sin(now * 1.7f + (i * 10 + bulb) * 2.4f));
            canvas.Restore();
        }
    }

    /// <summary>How many strings hang to each side of the middle one.</summary>
    int Sides => Math.Max((int)MathF.Ceiling((World.Current.Screen.Width / StreetFrame.Unit / String.Size.Width - 1) / 2), 0);

    void DrawGlow(SKCanvas canvas, int bulb, float size, float strength)
    {
        var place = bulbs[bulb % bulbs.Length];
        if (bulb >= bulbs.Length) place.Offset(String.Size.Width / 2, 0);
        light ??= new() { BlendMode = SKBlendMode.Plus };
        light.Color = SKColors.White.WithAlpha((byte)(255 * strength));
        Glow.Draw(canvas, SKRect.Create(place.X - size / 2, place.Y - size / 2, size, size), light);
    }
}
