using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A bar that fills from the left. The filling keeps its size and slides in from behind the edge, so its end stays round.</summary>
public sealed class BarPainter(ShapeStyle well, ShapeStyle filling, float inset) : IDisposable
{
    readonly ShapePainter well = new(well), filling = new(filling);
    readonly SKRoundRect inside = new();

    public void Draw(SKCanvas canvas, SKRect rect, float amount, float alpha = 1)
    {
        well.Draw(canvas, rect, alpha);
        if (amount <= 0) return;
        var room = SKRect.Inflate(rect, -inset, -inset);
        inside.SetRect(room, room.Height / 2, room.Height / 2);
        canvas.Save();
        canvas.ClipRoundRect(inside, antialias: true);
        room.Offset((Math.Min(amount, 1) - 1) * room.Width, 0);
        filling.Draw(canvas, room, alpha);
        canvas.Restore();
    }

    public void Dispose()
    {
        well.Dispose();
        filling.Dispose();
        inside.Dispose();
    }
}
