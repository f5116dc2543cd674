using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>A screen without a strip at its lower edge. What is placed below the canvas is still drawn there, and can be pressed.</summary>
/// <param name="strip">Its height in units of the canvas.</param>
sealed class ShortenedScreen(IScreen whole, float strip) : IScreen
{
    public int Width => whole.Width;
    public int Height => whole.Height - (int)(strip * Math.Min(Width / Camera.CanvasWidth, whole.Height / (Camera.CanvasHeight + strip)));
    public bool DrawsEveryFrame => whole.DrawsEveryFrame;

    public SKImage Take(SKImage picture) => whole.Take(picture);
    public SKSurface NewSurface(int width, int height) => whole.NewSurface(width, height);
    public SKCanvas? BeginDraw() => whole.BeginDraw();
    public void EndDraw() => whole.EndDraw();
}
