using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// An atlas page in memory. Its file may be opened on any thread; when the game first draws from it, the pixels move to where
/// the screen wants them, so that a graphics card's copy is the only one.
/// </summary>
sealed class AtlasPage(Func<SKImage> read, Func<SKImage, SKImage> toScreen) : IDisposable
{
    readonly Lazy<SKImage> pixels = new(read);
    SKImage? shown;

    public AtlasPage(Func<SKImage> read) : this(read, static page => page) { }

    public SKImage Image => shown ??= toScreen(pixels.Value);

    public void Open() => _ = pixels.Value;

    public void Dispose()
    {
        if (shown is not null) shown.Dispose();
        else if (pixels.IsValueCreated) pixels.Value.Dispose();
    }
}
