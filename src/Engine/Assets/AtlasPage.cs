using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>
/// An atlas page, at the size that the screen needs. Its file may be opened on any thread; when the game first draws
/// from it, the pixels move to where the screen wants them, so that a graphics card's copy is the only one.
/// </summary>
sealed class AtlasPage(Func<bool, SKImage> read, IScreen? screen = null) : IDisposable
{
    readonly Lock opening = new();
    SKImage? opened, shown, otherSize;
    bool isChanging, wasDrawn;
    double lastDrawn;

    /// <summary>Whether <see cref="Image"/> is the page at half size.</summary>
    public bool IsHalf { get; private set; }

    /// <summary>Whether the page stays in memory even while nothing draws from it.</summary>
    public bool IsKept { get; set; }

    /// <summary>Whether the screen has the pixels.</summary>
    public bool IsShown => shown is not null;

    // Up to a little more than half size nobody sees a difference.
    bool WantsHalf => screen is not null && Camera.PixelsPerUnitOf(screen) <= 0.6f;

    // A page that is opened in the middle of a frame must not hold it up: the half size is four times as fast, and the full one follows.
    bool OpensHalf => WantsHalf || (!IsKept && screen is { DrawsEveryFrame: true });

    /// <summary>The page's pixels, opened when they are not in memory. Only the game's thread may read this, and only for this frame.</summary>
    public SKImage Image
    {
        get
        {
            wasDrawn = true;
            shown ??= Take(Open());
            if (!isChanging && IsHalf != WantsHalf) ReadOtherSize().Forget();
            return shown;
        }
    }

    public SKImage Open()
    {
        lock (opening)
        {
            if (opened is not null) return opened;
            IsHalf = OpensHalf;
            return opened = read(IsHalf);
        }
    }

    /// <summary>Changes to the page's other size, if that has been read.</summary>
    public bool TryChangeSize()
    {
        if (otherSize is null) return false;
        shown?.Dispose();
        shown = Take(otherSize);
        otherSize = null;
        IsHalf = !IsHalf;
        isChanging = false;
        return true;
    }

    /// <summary>Frees the pixels if nothing has drawn from them for so many seconds.</summary>
    public void ReleaseIfIdle(double now, double seconds)
    {
        if (wasDrawn)
        {
            lastDrawn = now;
            wasDrawn = false;
        }
        else if (IsShown && !IsKept && !isChanging && now - lastDrawn >= seconds) Dispose();
    }

    public void Dispose()
    {
        lock (opening)
        {
            (shown ?? opened)?.Dispose();
            otherSize?.Dispose();
            shown = opened = otherSize = null;
        }
    }

    async Task ReadOtherSize()
    {
        isChanging = true;
        bool half = !IsHalf;
        var reading = GameThread.Track(Task.Run(() => read(half)));
        // This frame has already uploaded the page once, so the other size waits for a later one, however fast it is read.
        await Wait.Frame();
        otherSize = await reading;
    }

    SKImage Take(SKImage pixels) => screen?.Take(pixels) ?? pixels;
}
