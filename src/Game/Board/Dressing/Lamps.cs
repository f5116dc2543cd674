using SkiaSharp;

namespace Tavolix.Board;

/// <summary>Strings of lamps across the street. They sway a little in the warm air, and each bulb breathes at its own pace.</summary>
public sealed class Lamps : Graphic
{
    const float GlowSize = 260;
    /// <summary>The bulbs in the picture, left half; the right half repeats them.</summary>
    static readonly SKPoint[] bulbs = [new(54, 71), new(162, 105), new(270, 116), new(378, 105), new(486, 71)];

    public Lamps() => BlocksPointer = false;

    public Picture String { get; set; } = null!;
    public Picture Glow { get; set; } = null!;

    public override void Draw(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Scale(1 / Sprite.UnitsPerWorldUnit);
        float halfWindow = World.Current.Screen.Width / StreetFrame.Unit / 2, width = String.Size.Width;
        float now = (float)(Time.Now % 3600);
        int sides = (int)MathF.Ceiling((halfWindow - width / 2) / width);
        for (int i = -sides; i <= sides; i++)
        {
            canvas.Save();
            canvas.Translate(i * width - width / 2, 0);
            // Hung up at the top: the cord keeps its place there and swings below.
            canvas.Skew(MathF.Sin(now * 0.9f + i) * 0.035f, 0);
            String.Draw(canvas, SKRect.Create(0, 0, width, String.Size.Height), painter.Paint(Color));
            DrawGlow(canvas, painter, now, i * 10);
            canvas.Restore();
        }
    }

    void DrawGlow(SKCanvas canvas, Painter painter, float now, int first)
    {
        for (int i = 0; i < bulbs.Length * 2; i++)
        {
            var bulb = bulbs[i % bulbs.Length];
            if (i >= bulbs.Length) bulb.Offset(String.Size.Width / 2, 0);
            float breath = 0.72f + 0.2f * MathF.Sin(now * 1.7f + (first + i) * 2.4f);
            var paint = painter.Paint(Color.WithAlpha((byte)(Color.Alpha * breath)));
            paint.BlendMode = SKBlendMode.Plus;
            Glow.Draw(canvas, SKRect.Create(bulb.X - GlowSize / 2, bulb.Y - GlowSize / 2, GlowSize, GlowSize), paint);
            paint.BlendMode = SKBlendMode.SrcOver;
        }
    }
}
