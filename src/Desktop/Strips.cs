using SkiaSharp;

namespace Tavolix.Desktop;

/// <summary>Where pixels lie in memory, row by row.</summary>
readonly record struct Pixels(SKImageInfo Format, nint First, int RowBytes);

/// <summary>
/// Draws a recorded picture by up to four threads, the caller's among them. Each takes the next strip until none is left, so a thread
/// that comes late, or not at all, holds nobody up.
/// </summary>
sealed class Strips : IThreadPoolWorkItem, IDisposable
{
    const int MostThreads = 4, PerThread = 4;
    static readonly int threads = Math.Min(Environment.ProcessorCount, MostThreads);

    readonly SKSurface?[] strips = new SKSurface?[threads * PerThread];
    readonly CountdownEvent left = new(threads * PerThread);
    Pixels target;
    SKPicture? picture;
    int taken = threads * PerThread;

    public void Draw(SKPicture whole, Pixels pixels)
    {
        if (pixels != target) Divide(pixels);
        picture = whole;
        left.Reset();
        Volatile.Write(ref taken, 0);
        for (int i = 1; i < threads; i++) ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        Execute();
        left.Wait();
    }

    /// <summary>Draws strips until all are taken. One that has come too late finds none, or helps with the next picture.</summary>
    public void Execute()
    {
        for (int i = Take(); i < strips.Length; i = Take())
        {
            strips[i]!.Canvas.DrawPicture(picture);
            left.Signal();
        }
    }

    public void Dispose()
    {
        foreach (var strip in strips) strip?.Dispose();
    }

    int Take() => Interlocked.Increment(ref taken) - 1;

    void Divide(Pixels pixels)
    {
        Dispose();
        target = pixels;
        var format = pixels.Format;
        for (int i = 0; i < strips.Length; i++)
        {
            // Each strip is cut out of the whole. As a surface of its own it would round the edges of shapes otherwise than its neighbours.
            var strip = SKSurface.Create(format, pixels.First, pixels.RowBytes);
            strip.Canvas.ClipRect(new SKRect(0, format.Height * i / strips.Length, format.Width, format.Height * (i + 1) / strips.Length));
            strips[i] = strip;
        }
    }
}
