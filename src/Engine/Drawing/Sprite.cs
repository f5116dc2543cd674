using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A picture in the open world, centred on its node; 100 of its units make one world unit.</summary>
public sealed class Sprite : Graphic
{
    public const float UnitsPerWorldUnit = 100;
    Vector2? size;

    public Picture? Picture { get; set; }

    /// <summary>In world units; the picture's own size unless set.</summary>
    public Vector2 Size
    {
        get => size ?? (Picture is null ? Vector2.Zero : new Vector2(Picture.Size.Width, Picture.Size.Height) / UnitsPerWorldUnit);
        set => size = value;
    }

    public bool MirrorX { get; set; }
    public bool MirrorY { get; set; }

    public override void Draw(Painter painter)
    {
        if (Picture is null) return;
        var (x, y) = (Size.X / 2, Size.Y / 2);
        painter.Draw(Picture, new SKRect(-x, -y, x, y), Color, SKMatrix.CreateScale(MirrorX ? -1 : 1, MirrorY ? -1 : 1));
    }

    public override bool Contains(Vector3 world)
    {
        var local = Node.ToLocal(world);
        return MathF.Abs(local.X) <= Size.X / 2 && MathF.Abs(local.Y) <= Size.Y / 2;
    }
}
