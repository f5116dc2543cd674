using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>The game's window: hands the system's events to the world and shows what it draws.</summary>
sealed unsafe class Window : IScreen, IDisposable
{
    const int LeastHeight = 480, IconSize = 128;
    /// <summary>How much of a display's height a window may take. The title bar needs some, too.</summary>
    const float ShareOfDisplay = 0.92f;
    static readonly string[] traditional = ["Hant", "TW", "HK", "MO"];

    readonly SDL_Window* window;
    readonly Surface surface;
    readonly IDisposable? trimming = NativeHeap.KeepTrimmed();
    readonly SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
    readonly KeyboardGrab keyboardGrab = new();
    SDL_DisplayID display;
    SKRectI? editedField;
    bool showsHand, hasFocus = true;

    public Window(string title, int width, int height)
    {
        keyboardGrab.Watch();
        // Only the first try may take the OpenGL flag: a window made for it cannot be drawn by the processor.
        surface = GlSurface.TryCreate(title, width, height) ?? (Surface)new ProcessorSurface(title, width, height);
        window = surface.Window;
        SDL_SetWindowMinimumSize(window, LeastHeight * 9 / 16, LeastHeight);
    }

    /// <summary>
    /// The largest upright window up to this height that the display has room for, title bar included. The height is what the window
    /// has on a display that enlarges nothing.
    /// </summary>
    public static (int Width, int Height) SizeUpTo(int height)
    {
        var display = SDL_GetPrimaryDisplay();
        // Above 1 only where a window is measured in the display's own pixels.
        if (SDL_GetDisplayContentScale(display) is > 0 and var scale) height = (int)(height * scale);
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(display, &room)) height = Math.Min(height, (int)(room.h * ShareOfDisplay));
        return (height * 9 / 16, height);
    }

    public int Width => surface.Width;
    public int Height => surface.Height;
    public string DrawnBy => surface.Name;
    public bool WaitsForPicture { set => surface.WaitsForPicture = value; }
    public int BytesOfFrame => surface.BytesOfFrame;
    public bool SkipsDrawing { get; set; }

    /// <summary>Pictures a second of the display that the window is on; 0 where it does not say.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null ? mode->refresh_rate : 0;
        }
    }

    bool IsMinimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    /// <summary>Wayland never says that a window is minimised, only that nobody sees it.</summary>
    bool IsOutOfSight => IsMinimised || Has(SDL_WindowFlags.SDL_WINDOW_OCCLUDED);

    /// <summary>The language that the player prefers to all others, as "de" or "zh-Hant".</summary>
    public static string Language
    {
        get
        {
            int count;
            var locales = SDL_GetPreferredLocales(&count);
            if (locales == null) return "";
            string language = count > 0 ? LanguageOf(Marshal.PtrToStringUTF8((nint)locales[0]->language), Marshal.PtrToStringUTF8((nint)locales[0]->country)) : "";
            SDL_free(locales);
            return language;
        }
    }

    /// <summary>The country matters to Chinese alone: it tells which of the two scripts is meant, where the system does not name that itself.</summary>
    internal static string LanguageOf(string? language, string? country) =>
        language == "zh" && country is not null && traditional.Any(country.Contains) ? "zh-Hant" : language ?? "";

    public SKRectI SafeArea
    {
        get
        {
            SDL_Rect area;
            if (!SDL_GetWindowSafeArea(window, &area)) return new SKRectI(0, 0, Width, Height);
            float density = SDL_GetWindowPixelDensity(window);
            return SKRectI.Round(SKRect.Create(area.x * density, area.y * density, area.w * density, area.h * density));
        }
    }

    public SKImage Take(SKImage picture) => surface.Take(picture);
    public SKSurface NewSurface(int width, int height) => surface.New(width, height);
    public SKCanvas? BeginDraw() => IsOutOfSight || SkipsDrawing ? null : surface.Begin();
    public void EndDraw() => surface.End();

    /// <summary>Brings the window to the front, as far as the system allows.</summary>
    public void Raise()
    {
        if (IsMinimised) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    public void ShowHand(bool show)
    {
        if (show != showsHand) SDL_SetCursor(show ? hand : SDL_GetDefaultCursor());
        showsHand = show;
    }

    /// <summary>Tells on-screen keyboards and input methods whether a text field is edited, and where it is.</summary>
    public void OfferKeyboard(SKRectI? field)
    {
        if (field == editedField) return;
        editedField = field;
        if (field is not { } place)
        {
            SDL_StopTextInput(window);
            return;
        }
        float density = SDL_GetWindowPixelDensity(window);
        var area = new SDL_Rect
        {
            x = (int)(place.Left / density),
            y = (int)(place.Top / density),
            w = (int)(place.Width / density),
            h = (int)(place.Height / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }

    public void SetIcon(Picture picture)
    {
        using var drawn = NewSurface(IconSize, IconSize);
        drawn.Canvas.Clear();
        picture.Draw(drawn.Canvas, SKRect.Create(IconSize, IconSize));
        var icon = SDL_CreateSurface(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
        if (drawn.ReadPixels(new SKImageInfo(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Unpremul), icon->pixels, icon->pitch, 0, 0))
            SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Says whether the window stays open.</summary>
    public bool PassEvents(World world)
    {
        float density = SDL_GetWindowPixelDensity(window);
        SDL_Event e;
        while (SDL_PollEvent(&e))
            switch (e.Type)
            {
                // Touches arrive as mouse events too, so the mouse alone is listened to.
                case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                    world.Input.PointerMoved(e.motion.x * density, e.motion.y * density);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    world.Input.PointerPressed(e.button.x * density, e.button.y * density);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                    world.Input.PointerReleased(e.button.x * density, e.button.y * density);
                    break;
                case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                    world.Input.WheelTurned(e.wheel.y);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when Keyboard.KeyOf(e.key) is { } key && !(key == Key.Back && e.key.repeat):
                    world.Input.KeyPressed(key);
                    break;
                case SDL_EventType.SDL_EVENT_KEY_DOWN when Keyboard.IsPaste(e.key):
                    world.Input.TextTyped(SDL_GetClipboardText()?.ReplaceLineEndings(" ") ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                    world.Input.TextTyped(e.text.GetText() ?? "");
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: world.SetFocus(hasFocus = true); break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: world.SetFocus(hasFocus = false); break;
                case SDL_EventType.SDL_EVENT_QUIT: return false;
            }
        world.SetFocus(hasFocus && !keyboardGrab.IsLong(SDL_GetTicksNS()));
        world.SetPaused(IsOutOfSight);
        FitDisplay();
        return !world.WantsToQuit;
    }

    /// <summary>
    /// A window opens where the pointer is and can be moved: let go on a display that it is too high for, it shrinks and moves fully onto it.
    /// </summary>
    void FitDisplay()
    {
        var now = SDL_GetDisplayForWindow(window);
        if (now == display || SDL_GetGlobalMouseState(null, null) != 0) return;
        display = now;
        SDL_Rect room;
        int width, height, x, y, top, left, bottom, right;
        if (Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) || !SDL_GetDisplayUsableBounds(display, &room)) return;
        SDL_GetWindowSize(window, &width, &height);
        if (height <= room.h) return;
        height = (int)(room.h * ShareOfDisplay);
        width = height * 9 / 16;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window,
            Within(x, room.x + left, room.x + room.w - right - width),
            Within(y, room.y + top, room.y + room.h - bottom - height));

        static int Within(int place, int first, int last) => Math.Max(first, Math.Min(place, last));
    }

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    public void Dispose()
    {
        trimming?.Dispose();
        surface.Dispose();
        SDL_DestroyCursor(hand);
        SDL_DestroyWindow(window);
    }
}
