using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>
/// Drawn by the processor, where there is no OpenGL or that would be slower. A frame is recorded first, and then drawn in
/// <see cref="Strips"/>.
/// </summary>
sealed unsafe class ProcessorSurface : Surface
{
    readonly SKPictureRecorder recorder = new();
    readonly Strips strips = new();

    public ProcessorSurface(string title, int width, int height) : base(Create(title, width, height)) => Measure();

    public override string Name => "the processor";
    public override int BytesOfFrame => 104;   // a recording and its canvas

    static SDL_Window* Create(string title, int width, int height)
    {
        // Otherwise the pixels would take a detour through OpenGL, twenty times as slow.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        var window = SDL_CreateWindow(title, width, height, GlSurface.WindowFlags);
        return window != null ? window : throw new NoWindowException(SDL_GetError());
    }

    protected override SKCanvas Open(bool changed) => recorder.BeginRecording(SKRect.Create(Width, Height));

    public override void End()
    {
        using var frame = recorder.EndRecording();
        // A window that has changed its size has new pixels, even if it has changed back since.
        var pixels = SDL_GetWindowSurface(Window);
        if (pixels == null)
            throw new NoWindowException(SDL_GetCurrentVideoDriver() == "wayland" ? SystemLibraries.WaylandNeeds : SDL_GetError());
        strips.Draw(frame, PixelsOf(pixels));
        SDL_UpdateWindowSurface(Window);
    }

    internal static Pixels PixelsOf(SDL_Surface* surface)
    {
        // Remote desktops often have 16 bits for a colour, and some displays 30.
        var colors = surface->format switch
        {
            SDL_PixelFormat.SDL_PIXELFORMAT_RGB565 => SKColorType.Rgb565,
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB2101010 => SKColorType.Bgra1010102,
            SDL_PixelFormat.SDL_PIXELFORMAT_XBGR8888 => SKColorType.Rgba8888,
            _ => SKColorType.Bgra8888,
        };
        return new Pixels(new SKImageInfo(surface->w, surface->h, colors, SKAlphaType.Opaque), (nint)surface->pixels, surface->pitch);
    }

    public override void Dispose()
    {
        strips.Dispose();
        recorder.Dispose();
    }
}
