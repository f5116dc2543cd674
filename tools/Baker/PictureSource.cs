using System.Runtime.InteropServices;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Tavolix.Baker;

/// <summary>One SVG file.</summary>
/// <param name="Name">Path under the art folder without ending.</param>
/// <param name="Group">Shares its pages.</param>
/// <param name="Density">Pixels a unit.</param>
/// <param name="Version">Another one means that the picture has to be drawn again.</param>
sealed record PictureSource(string File, string Name, string Group, float Density, string Version)
{
    // a changed baker may draw differently
    static readonly string baker = typeof(PictureSource).Module.ModuleVersionId.ToString();

    public static PictureSource Open(string art, string file, AtlasPlan plan)
    {
        string name = Path.ChangeExtension(Files.Name(art, file), null);
        float density = plan.DensityOf(name);
        return new PictureSource(file, name, plan.GroupOf(name), density, Files.Hash([System.IO.File.ReadAllText(file), $"{density}", baker]));
    }

    public DrawnPicture Draw()
    {
        Check();
        using var svg = new SKSvg();
        var picture = svg.Load(File) ?? throw new ContentException(File, "no picture in it");
        var box = picture.CullRect;
        using var whole = new SKBitmap(PicturePage.Format((int)MathF.Ceiling(box.Width * Density), (int)MathF.Ceiling(box.Height * Density)));
        using (var canvas = new SKCanvas(whole))
        {
            canvas.Clear();
            canvas.Scale(Density);
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawPicture(picture);
        }
        var part = Visible(whole);
        if (part.IsEmpty)
            throw new ContentException(File, "nothing to be seen in it");
        var pixels = new SKBitmap(PicturePage.Format(part.Width, part.Height));
        whole.PeekPixels().ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, part.Left, part.Top);
        return new DrawnPicture(this, pixels, part.Location, box.Size);
    }

    void Check()
    {
        try
        {
            var svg = XDocument.Load(File);
            if (svg.Root?.Attribute("viewBox") is null && svg.Root?.Attribute("width") is null)
                throw new ContentException(File, "its size is missing: give it a viewBox");
            if (svg.Descendants().Any(element => element.Name.LocalName == "text"))
                throw new ContentException(File, "text would look different on each machine: draw it as a path or leave it to a label");
        }
        catch (XmlException fault)
        {
            throw new ContentException(File, fault.Message);
        }
    }

    /// <summary>The part with any colour and one pixel around it, so that its edge stays smooth when the picture turns.</summary>
    static SKRectI Visible(SKBitmap bitmap)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int left = bitmap.Width, top = -1, right = 0, bottom = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.Width, bitmap.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            top = top < 0 ? y : top;
            bottom = y + 1;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }
        if (top < 0)
            return SKRectI.Empty;
        var part = new SKRectI(left - 1, top - 1, right + 1, bottom + 1);
        part.Intersect(new SKRectI(0, 0, bitmap.Width, bitmap.Height));
        return part;
    }
}

/// <summary>The pixels of a picture without its transparent edges, and where in the whole picture they belong.</summary>
sealed record DrawnPicture(PictureSource Source, SKBitmap Pixels, SKPointI Offset, SKSize Size);
