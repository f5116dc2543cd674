using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>A window's pixels, however they come about.</summary>
abstract unsafe class Surface(SDL_Window* window) : IDisposable
{
    public SDL_Window* Window => window;
    public abstract string Name { get; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    /// <summary>For measuring: a frame ends when its picture is finished, not when it was ordered.</summary>
    public bool WaitsForPicture { get; set; }
    /// <summary>For measuring: the garbage of a frame in which nothing is drawn.</summary>
    public virtual int BytesOfFrame => 0;

    public SKCanvas? Begin()
    {
        var before = (Width, Height);
        Measure();
        if (Width <= 0 || Height <= 0) return null;
        return Open(changed: before != (Width, Height));
    }

    public virtual SKImage Take(SKImage picture) => picture;
    public virtual SKSurface New(int width, int height) => SKSurface.Create(new SKImageInfo(width, height));
    public abstract void End();
    public abstract void Dispose();
    protected abstract SKCanvas Open(bool changed);

    protected void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (width, height);
    }
}

/// <summary>Drawn by the graphics card, or by the driver that stands in for it on machines that have none.</summary>
sealed unsafe class GlSurface : Surface
{
    const uint Rgba8 = 0x8058, RendererName = 0x1F01;
    const int CachedScreens = 6, LeastCache = 16 << 20;
    /// <summary>
    /// The number of cores from which a stand-in is faster on Wayland, which takes pixels through OpenGL alone. Elsewhere a
    /// <see cref="ProcessorSurface"/> always is.
    /// </summary>
    const int CoresForStandIn = 4;
    static readonly string[] standIns = ["llvmpipe", "softpipe", "Software Rasterizer", "SwiftShader", "Basic Render", "Apple Software"];
    readonly SDL_GLContextState* gl;
    readonly GRContext context;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context) : base(window)
    {
        this.gl = gl;
        this.context = context;
        Measure();
    }

    public override string Name => "OpenGL";

    /// <summary>Gives none where there is no OpenGL, or only a slow one.</summary>
    public static GlSurface? TryCreate(string title, int width, int height)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // Only an open window tells which driver draws it, so it stays hidden until that is known to be a fast one.
        const SDL_WindowFlags flags = WindowFlags | SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var window = SDL_CreateWindow(title, width, height, flags);
        if (window == null) return null;
        var gl = SDL_GL_CreateContext(window);
        if (gl != null)
        {
            if ((!IsStandIn() || StandInIsFaster) && CreateContext() is { } context)
            {
                SDL_GL_SetSwapInterval(1);
                SDL_ShowWindow(window);
                return new GlSurface(window, gl, context);
            }
            SDL_GL_DestroyContext(gl);
        }
        SDL_DestroyWindow(window);
        return null;
    }

    static bool StandInIsFaster => SDL_GetCurrentVideoDriver() == "wayland" && Environment.ProcessorCount >= CoresForStandIn;

    static bool IsStandIn()
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString != null && Marshal.PtrToStringUTF8(getString(RendererName)) is { } renderer && standIns.Any(renderer.Contains);
    }

    static GRContext? CreateContext()
    {
        // Asking for names of the other window system ends the process on some drivers.
        var calls = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        return calls is null ? null : GRContext.CreateGl(calls);
    }

    internal const SDL_WindowFlags WindowFlags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    protected override SKCanvas Open(bool changed)
    {
        if (surface is null || changed)
        {
            surface?.Dispose();
            target?.Dispose();
            // Room for painted bodies, layers and glyphs; atlas pages are held by the game.
            context.SetResourceCacheLimit(Math.Max(CachedScreens * 4L * Width * Height, LeastCache));
            target = new GRBackendRenderTarget(Width, Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        return surface.Canvas;
    }

    public override SKImage Take(SKImage picture)
    {
        if (picture.ToTextureImage(context, mipmapped: true, budgeted: false) is not { } texture) return picture;
        picture.Dispose();
        return texture;
    }

    public override SKSurface New(int width, int height) =>
        SKSurface.Create(context, budgeted: false, new SKImageInfo(width, height)) ?? base.New(width, height);

    public override void End()
    {
        context.Flush(submit: true, synchronous: WaitsForPicture);
        SDL_GL_SwapWindow(Window);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}

/// <summary>Tells the player why the system gives no window to draw in.</summary>
sealed class NoWindowException(string? reason) : Exception($"{GameProgram.Name} cannot open a window: {reason}");
