using System.IO.Compression;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The file of an atlas page: width, height, then the premultiplied pixels, deflated. It opens about five times faster
/// than the same page as PNG, since nothing has to be converted.
/// </summary>
public static class PicturePage
{
    public static void Write(Stream stream, SKBitmap page)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(page.Width);
        writer.Write(page.Height);
        using var pixels = new ZLibStream(stream, CompressionLevel.Optimal);
        pixels.Write(page.GetPixelSpan());
    }

    public static unsafe SKImage Read(string file)
    {
        using var stream = File.OpenRead(file);
        using var reader = new BinaryReader(stream);
        var info = Format(reader.ReadInt32(), reader.ReadInt32());
        var data = SKData.Create(info.BytesSize);
        using var pixels = new ZLibStream(stream, CompressionMode.Decompress);
        pixels.ReadExactly(new Span<byte>((void*)data.Data, info.BytesSize));
        return SKImage.FromPixels(info, data, info.RowBytes);
    }

    public static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
}
