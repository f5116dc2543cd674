namespace Tavolix.Engine;

/// <summary>A picture that fills its rectangle: whole, only a part of it, or with corners that keep their size.</summary>
public sealed class Image : Graphic
{
    public Picture? Picture { get; set; }
    /// <summary>Keeps the picture's proportions: it is fitted into the rectangle, not stretched over it.</summary>
    public bool KeepsAspect { get; set; } = true;
    /// <summary>Borders in the picture's units that are not stretched. Without them the picture is one piece.</summary>
    public Edges? Slices { get; set; }

    /// <summary>How much shows, from 0 to 1, and from which side.</summary>
    public float FillAmount { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    /// <summary>The slice that shows, in degrees clockwise from the top: a clock that runs down, a ring that closes.</summary>
    public float ArcFrom { get; set; }
    public float ArcTo { get; set; } = 360;

    /// <summary>How much has crumbled away, from 0 to 1.</summary>
    public float Dissolved { get; set; }

    public override void Draw(Painter painter)
    {
        if (Picture is null) return;
        var area = Node.Rect.Area;
        if (KeepsAspect && Slices is null) area = area.AspectFit(Picture.Size);
        if (Slices is { } slices) SlicedPicture.Draw(painter.Canvas, Picture, area, slices, painter.Paint(Color));
        else if (FillAmount < 1) PartialPicture.DrawFilled(painter.Canvas, Picture, area, FillFrom, FillAmount, painter.Paint(Color));
        else if (ArcFrom != 0 || ArcTo != 360) PartialPicture.DrawSlice(painter.Canvas, Picture, area, ArcFrom, ArcTo, painter.Paint(Color));
        else if (Dissolved > 0) PartialPicture.DrawDissolved(painter.Canvas, Picture, area, Dissolved, painter.Paint(Color));
        else painter.Draw(Picture, area, Color);
    }

    public Image NativeSize()
    {
        if (Picture is not null) Node.Rect.Size = new(Picture.Size.Width, Picture.Size.Height);
        return this;
    }
}
