using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The outline of a painted body, at any size.</summary>
public abstract record Form
{
    /// <summary>A circle in a square, else a bar with round ends.</summary>
    public static Form Capsule { get; } = new RoundForm(float.MaxValue);

    internal abstract Trace Follow(SKSize size);

    /// <summary>The width of each end piece. Between the two ends the form consists of two level lines.</summary>
    internal virtual float EndWidth(SKSize size) => size.Width / 2;

    /// <summary>How far the form reaches beyond its rectangle at most.</summary>
    internal virtual float Overhang(SKSize size) => 0;

    private protected static SKPath Draw(Action<SKPathBuilder> steps)
    {
        using var builder = new SKPathBuilder();
        steps(builder);
        return builder.Detach();
    }
}

/// <summary>A form's path at one size.</summary>
/// <param name="Shine">Where the light falls on it.</param>
/// <param name="Behind">Parts that lie behind the body, in a deeper colour: the ends of a ribbon.</param>
sealed record Trace(SKPath Path, SKPath Shine, SKPath? Behind = null) : IDisposable
{
    public SKRect Bounds => Behind is null ? Path.TightBounds : SKRect.Union(Path.TightBounds, Behind.TightBounds);

    public void Dispose()
    {
        Path.Dispose();
        Shine.Dispose();
        Behind?.Dispose();
    }
}

/// <summary>A rectangle with round corners, each with its own radius if need be.</summary>
public sealed record RoundForm(float TopLeft, float TopRight, float BottomRight, float BottomLeft) : Form
{
    const float MostShineInset = 24, ShineShare = 0.17f;

    public RoundForm(float radius) : this(radius, radius, radius, radius) { }

    internal override Trace Follow(SKSize size)
    {
        float most = Math.Min(size.Width, size.Height) / 2;
        using var round = new SKRoundRect();
        round.SetRectRadii(SKRect.Create(size), [Corner(TopLeft), Corner(TopRight), Corner(BottomRight), Corner(BottomLeft)]);
        return new Trace(
            Draw(path => path.AddRoundRect(round, SKPathDirection.Clockwise)),
            Draw(path => AddShine(path, size, Math.Min(TopLeft, most), Math.Min(TopRight, most))));

        SKPoint Corner(float radius) => new(Math.Min(radius, most), Math.Min(radius, most));
    }

    // Corners and shine are sized by the shorter side. A body made of the two ends alone must be wide enough to get the same ones.
    internal override float EndWidth(SKSize size) =>
        Math.Min(size.Height / 2, Math.Max(Math.Max(TopLeft, TopRight), Math.Max(Math.Max(BottomLeft, BottomRight), MostShineInset / ShineShare / 2)))
        + MostShineInset;

    // A stroke around the left corner and along the upper edge. A circle has no such edge, and gets the corner's part alone.
    static void AddShine(SKPathBuilder path, SKSize size, float left, float right)
    {
        float inset = Math.Min(MostShineInset, Math.Min(size.Width, size.Height) * ShineShare);
        float bend = Math.Max(left - inset, 1);
        path.ArcTo(SKRect.Create(inset, inset, bend * 2, bend * 2), 205, 50, forceMoveTo: true);
        if (size.Width <= left + right + inset) return;
        path.ArcTo(SKRect.Create(inset, inset, bend * 2, bend * 2), 255, 15, forceMoveTo: false);
        path.LineTo(size.Width - Math.Max(right, inset), inset);
    }
}

/// <summary>A star with its points on the ellipse that fills the room.</summary>
public sealed record StarForm(int Points = 5, float Depth = 0.52f, float Roundness = 0.04f) : Form
{
    internal override Trace Follow(SKSize size) => new(Draw(path =>
    {
        // from the middle of one edge to the middle of the next, around each corner
        int corners = Points * 2;
        float round = Math.Min(size.Width, size.Height) * Roundness;
        path.MoveTo(Between(Corner(size, -1), Corner(size, 0)));
        for (int i = 0; i < corners; i++)
            path.ArcTo(Corner(size, i), Between(Corner(size, i), Corner(size, i + 1)), round);
        path.Close();
    }), Draw(path =>
    {
        path.MoveTo(On(size, -42, 0.42f));
        path.LineTo(On(size, -16, 0.56f));
    }));

    SKPoint Corner(SKSize size, int index) => On(size, index * 180f / Points, index % 2 == 0 ? 1 : Depth);
    static SKPoint Between(SKPoint a, SKPoint b) => new((a.X + b.X) / 2, (a.Y + b.Y) / 2);

    // degrees from the top, clockwise
    static SKPoint On(SKSize size, float degrees, float share)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(size.Width / 2 * (1 + sin * share), size.Height / 2 * (1 - cos * share));
    }
}

/// <summary>A speech bubble; its tail hangs below the room, towards whoever speaks.</summary>
/// <param name="TailAt">Share of the width at which the tail begins.</param>
/// <param name="TailTip">Where its tip is, from there.</param>
public sealed record BubbleForm(float Radius, float TailAt, SKPoint TailTip) : Form
{
    internal override float Overhang(SKSize size) => TailTip.Length;

    internal override Trace Follow(SKSize size)
    {
        using var body = new RoundForm(Radius).Follow(size);
        float width = Math.Abs(TailTip.Y) * 1.3f;
        float start = Math.Clamp(TailAt * size.Width, Radius * 0.7f, size.Width - Radius * 0.7f - width);
        using var tail = Draw(path =>
        {
            path.MoveTo(start, size.Height - Radius * 0.5f);
            path.LineTo(start + TailTip.X, size.Height + TailTip.Y);
            path.LineTo(start + width, size.Height - 1);
            path.LineTo(start + width, size.Height - Radius * 0.5f);
            path.Close();
        });
        return new Trace(body.Path.Op(tail, SKPathOp.Union), new SKPath(body.Shine));
    }
}

/// <summary>A ribbon that arches over the room, its ends folded behind it and hanging out to both sides.</summary>
public sealed record RibbonForm(float Arch = 0.25f) : Form
{
    internal override float Overhang(SKSize size) => size.Height * Math.Max(Arch, 0.5f);

    internal override Trace Follow(SKSize size)
    {
        var (width, height) = (size.Width, size.Height);
        float rise = height * Arch * 2;
        float end = height * 0.72f;
        return new Trace(Draw(path =>
        {
            path.MoveTo(0, 0);
            path.QuadTo(width / 2, -rise, width, 0);
            path.LineTo(width, height);
            path.QuadTo(width / 2, height - rise, 0, height);
            path.Close();
        }), Draw(path =>
        {
            float inset = height * 0.16f;
            path.MoveTo(inset, inset * 0.85f);
            path.QuadTo(width / 2, inset - rise, width - inset, inset * 0.85f);
        }), Draw(path =>
        {
            AddEnd(path, 0, 1);
            AddEnd(path, width, -1);
        }));

        void AddEnd(SKPathBuilder path, float x, int inwards)
        {
            path.MoveTo(x - end * 0.6f * inwards, height * 0.36f);
            path.LineTo(x + end * 0.4f * inwards, height * 0.2f);
            path.LineTo(x + end * 0.4f * inwards, height * 1.14f);
            path.LineTo(x - end * 0.6f * inwards, height * 1.3f);
            path.LineTo(x - end * 0.26f * inwards, height * 0.82f);
            path.Close();
        }
    }
}
