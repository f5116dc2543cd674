using System.IO.Compression;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// The file of an atlas page: width, height, then the premultiplied pixels, deflated, first at half size and then in full. It
/// opens about five times faster than the same page as PNG, since nothing has to be converted.
/// </summary>
public static class PicturePage
{
    public static void Write(Stream stream, SKBitmap page)
    {
        using var half = Halve(page);
        byte[] small = Deflate(half);
        using var writer = new BinaryWriter(stream);
        writer.Write(page.Width);
        writer.Write(page.Height);
        writer.Write(small.Length);
        writer.Write(small);
        writer.Write(Deflate(page));
    }

    /// <param name="isHalf">At half size, for small windows: a quarter of the memory, and as sharp there.</param>
    public static unsafe SKImage Read(string file, bool isHalf = false)
    {
        using var stream = File.OpenRead(file);
        using var reader = new BinaryReader(stream);
        var info = Format(reader.ReadInt32(), reader.ReadInt32());
        int small = reader.ReadInt32();
        if (isHalf) info = HalfOf(info);
        else stream.Seek(small, SeekOrigin.Current);
        using var data = SKData.Create(info.BytesSize);
        using var pixels = new ZLibStream(stream, CompressionMode.Decompress);
        pixels.ReadExactly(new Span<byte>((void*)data.Data, info.BytesSize));
        return SKImage.FromPixels(info, data, info.RowBytes);
    }

    public static SKImageInfo Format(int width, int height) => new(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);

    static SKImageInfo HalfOf(SKImageInfo info) => Format((info.Width + 1) / 2, (info.Height + 1) / 2);

    static byte[] Deflate(SKBitmap page)
    {
        using var memory = new MemoryStream();
        using (var pixels = new ZLibStream(memory, CompressionLevel.Optimal)) pixels.Write(page.GetPixelSpan());
        return memory.ToArray();
    }

    /// <summary>Scales a page to half size; each pixel is the mean of four.</summary>
    static unsafe SKBitmap Halve(SKBitmap page)
    {
        var half = new SKBitmap(HalfOf(page.Info));
        byte* from = (byte*)page.GetPixels(), to = (byte*)half.GetPixels();
        for (int y = 0; y < half.Height; y++)
            for (int x = 0; x < half.Width; x++)
            {
                int right = Math.Min(2 * x + 1, page.Width - 1) - 2 * x, below = Math.Min(2 * y + 1, page.Height - 1) - 2 * y;
                byte* corner = from + 2 * y * page.RowBytes + 8 * x;
                for (int part = 0; part < 4; part++, corner++)
                    to[y * half.RowBytes + 4 * x + part] = (byte)((corner[0] + corner[4 * right]
                        + corner[below * page.RowBytes] + corner[below * page.RowBytes + 4 * right] + 2) / 4);
            }
        return half;
    }
}
