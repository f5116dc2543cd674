using SkiaSharp;

namespace Tavolix.Engine;

public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Draws pictures of which only a part shows. Amounts run from 0 to 1, degrees clockwise from the top.</summary>
public static class PartialPicture
{
    [ThreadStatic] static SKPaint? eraser;

    /// <summary>Shows the picture from one side up to the amount.</summary>
    public static void DrawFilled(SKCanvas canvas, Picture picture, SKRect target, FillFrom side, float amount, SKPaint paint)
    {
        if (amount <= 0) return;
        canvas.Save();
        canvas.ClipRect(Part(target, side, Math.Min(amount, 1)));
        picture.Draw(canvas, target, paint);
        canvas.Restore();
    }

    /// <summary>Shows the slice that begins at one angle and ends at the other: a clock that runs down, a ring that closes.</summary>
    public static void DrawSlice(SKCanvas canvas, Picture picture, SKRect target, float from, float to, SKPaint paint)
    {
        if (to <= from) return;
        float hidden = 360 - (to - from);
        if (hidden > 0) canvas.SaveLayer(target, null);
        picture.Draw(canvas, target, paint);
        if (hidden <= 0) return;
        // the pie must reach past the corners
        var reach = SKRect.Inflate(target, target.Width, target.Height);
        canvas.DrawArc(reach, to - 90, hidden, true, Eraser(null));
        canvas.Restore();
    }

    /// <summary>Lets the picture crumble away: whole at 0, gone at 1.</summary>
    public static void DrawDissolved(SKCanvas canvas, Picture picture, SKRect target, float amount, SKPaint paint)
    {
        if (amount >= 1) return;
        if (amount > 0) canvas.SaveLayer(target, null);
        picture.Draw(canvas, target, paint);
        if (amount <= 0) return;
        canvas.Translate(target.Left, target.Top);
        canvas.DrawRect(0, 0, target.Width, target.Height, Eraser(Crumbs.At(amount)));
        canvas.Restore();
    }

    /// <summary>A drawn ring between two angles, with round ends.</summary>
    public static void DrawRing(SKCanvas canvas, SKRect rect, float from, float to, SKColor color, float width)
    {
        if (to > from) canvas.DrawArc(SKRect.Inflate(rect, -width / 2, -width / 2), from - 90, to - from, false, Brush.Stroke(color, width));
    }

    static SKRect Part(SKRect rect, FillFrom side, float amount) => side switch
    {
        FillFrom.Left => rect with { Right = rect.Left + rect.Width * amount },
        FillFrom.Right => rect with { Left = rect.Right - rect.Width * amount },
        FillFrom.Top => rect with { Bottom = rect.Top + rect.Height * amount },
        _ => rect with { Top = rect.Bottom - rect.Height * amount },
    };

    static SKPaint Eraser(SKShader? shader)
    {
        eraser ??= new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut };
        eraser.Shader = shader;
        return eraser;
    }
}
