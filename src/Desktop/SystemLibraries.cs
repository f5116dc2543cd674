using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>What a Linux machine must have for a window, and the packages that bring it.</summary>
static class SystemLibraries
{
    /// <summary>Wayland takes pixels through EGL alone. Its library can be there without a driver, and then does not help.</summary>
    public const string WaylandNeeds = "on Wayland it needs the system packages libegl1, libegl-mesa0 and libgl1-mesa-dri";

    static readonly (string Library, string Package)[] needed =
    [
        ("libX11.so.6", "libx11-6"), ("libXext.so.6", "libxext6"), ("libXcursor.so.1", "libxcursor1"),
        ("libXi.so.6", "libxi6"), ("libXfixes.so.3", "libxfixes3"), ("libXrandr.so.2", "libxrandr2"),
        ("libXss.so.1", "libxss1"), ("libGL.so.1", "libgl1"), ("libEGL.so.1", "libegl1"),
    ];

    /// <summary>
    /// On Wayland a window draws its title bar itself, by a library that may be missing. Then X11 comes first, and Wayland is what is left.
    /// </summary>
    public static void PreferDisplayWithTitleBars()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libdecor-0.so.0", out _)) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland");
    }

    public static IEnumerable<string> Missing() =>
        !OperatingSystem.IsLinux() ? [] : needed.Where(it => !NativeLibrary.TryLoad(it.Library, out _)).Select(it => it.Package);
}
