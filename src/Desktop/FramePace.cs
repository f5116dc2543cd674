using Tavolix.Engine;
using static SDL.SDL3;

namespace Tavolix.Desktop;

/// <summary>Spaces the frames: at the display's rate while the player is there, far fewer while the window is put aside.</summary>
sealed class FramePace
{
    const double UnknownDisplayRate = 60, BackgroundRate = 15;
    /// <summary>After a pause of the whole program (a moved window, a sleeping machine) the game goes on where it was.</summary>
    const double LongestFrame = 0.1;
    /// <summary>The frames that build the first screen are long. Cut short, they would hold the loading bar back.</summary>
    const double LongestLoadingFrame = 0.5;
    const double Nanoseconds = 1e9;

    double began = Now, due = Now;

    static double Now => SDL_GetTicksNS() / Nanoseconds;

    /// <summary>Gives the seconds since the frame before.</summary>
    public double BeginFrame(bool isLoading)
    {
        double before = began;
        began = Now;
        return Math.Min(began - before, isLoading ? LongestLoadingFrame : LongestFrame);
    }

    /// <summary>Where the display has already held the frame back, nothing is left to wait for.</summary>
    public void WaitForNext(World world, double displayRate)
    {
        double rate = world.IsPutAway ? BackgroundRate : displayRate > 0 ? displayRate : UnknownDisplayRate;
        double now = Now;
        due = Math.Max(due + 1 / rate, now);
        if (due > now) SDL_DelayNS((ulong)((due - now) * Nanoseconds));
    }
}
