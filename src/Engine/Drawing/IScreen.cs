using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>What the world is shown on: a window, a picture, or nothing.</summary>
public interface IScreen
{
    /// <summary>In pixels.</summary>
    int Width { get; }
    int Height { get; }
    /// <summary>The part that no notch or rounded corner covers, in pixels, y down.</summary>
    SKRectI SafeArea => new(0, 0, Width, Height);

    /// <summary>Where it is false, pictures are not opened ahead of their first use.</summary>
    bool DrawsEveryFrame => true;

    /// <summary>Moves a picture to where it is drawn fastest; the one given is not used any more.</summary>
    SKImage Take(SKImage picture) => picture;

    /// <summary>Room for a picture that is painted once and shown often; pictures can be drawn into it.</summary>
    SKSurface NewSurface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height));

    /// <summary>Nothing where nobody looks: the frame is then not drawn.</summary>
    SKCanvas? BeginDraw();
    void EndDraw() { }
}

/// <summary>A screen that nobody looks at, for tests of rules.</summary>
public sealed class BlindScreen(int width = 540, int height = 960) : IScreen
{
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;
    public bool DrawsEveryFrame => false;
    public SKCanvas? BeginDraw() => null;
}

/// <summary>Draws into a picture that can be read or written to a file.</summary>
public sealed class PictureScreen(int width, int height) : IScreen, IDisposable
{
    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height))
        ?? throw new InvalidOperationException($"No surface of {width} x {height}");

    public int Width => width;
    public int Height => height;
    public SKCanvas? BeginDraw() => surface.Canvas;
    public SKImage Snapshot() => surface.Snapshot();

    public void Save(string path)
    {
        using var image = Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose() => surface.Dispose();
}
