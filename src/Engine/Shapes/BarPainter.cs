using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A bar that fills from the left. The filling keeps its size and slides in from behind the edge, so its end stays round.</summary>
public sealed class BarPainter(ShapeStyle well, ShapeStyle filling, float inset) : IDisposable
{
    readonly ShapePainter well = new(well), filling = new(filling);

    public void Draw(SKCanvas canvas, SKRect rect, float amount, float alpha = 1)
    {
        well.Draw(canvas, rect, alpha);
        if (amount <= 0) return;
        var room = SKRect.Inflate(rect, -inset, -inset);
        canvas.Save();
        canvas.ClipRound(room, room.Height / 2);
        room.Offset((Math.Min(amount, 1) - 1) * room.Width, 0);
        filling.Draw(canvas, room, alpha);
        canvas.Restore();
    }

    public void Dispose()
    {
        well.Dispose();
        filling.Dispose();
    }
}
