using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>The surface that a world is drawn on: a window, a picture, or none.</summary>
public interface IScreen
{
    /// <summary>In pixels.</summary>
    int Width { get; }
    int Height { get; }
    /// <summary>The part that no notch or rounded corner covers, in pixels, y down.</summary>
    SKRectI SafeArea => new(0, 0, Width, Height);

    /// <summary>Whether pictures should be opened ahead of their first use.</summary>
    bool DrawsEveryFrame => true;

    /// <summary>Uploads a picture to where it is drawn fastest. The one given must not be used any more.</summary>
    SKImage Take(SKImage picture) => picture;

    /// <summary>Creates an off-screen surface, for a picture that is painted once and shown often.</summary>
    SKSurface NewSurface(int width, int height) => SKSurface.Create(new SKImageInfo(width, height));

    /// <summary>Returns the canvas for this frame, or null to skip drawing it.</summary>
    SKCanvas? BeginDraw();
    void EndDraw() { }
}

/// <summary>A screen that draws nothing, for tests of rules.</summary>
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
