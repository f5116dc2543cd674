using System.Numerics;

namespace Tavolix.Engine;

/// <summary>
/// Measures how fast the finger moves as it lets go. It goes by where the finger was as each frame began: that much is certain, while
/// pointers report at a pace of their own, and few systems say when.
/// </summary>
sealed class FingerSpeed
{
    /// <summary>The seconds over which the speed is taken. Over fewer, the steps of frames and reports would distort it.</summary>
    const double Span = 0.06;
    /// <summary>A pointer that moves reports more often than this.</summary>
    const double LongestSilence = 0.02;

    readonly List<(double Time, Vector2 Place)> seen = [];
    (double Time, Vector2 Place) press;
    double frameBegan, frameSeconds;
    bool isHeld;

    /// <summary>Where the finger is, as reported last.</summary>
    public Vector2 Place { get; set; }

    public void Press()
    {
        isHeld = true;
        press = (frameBegan, Place);
        seen.Clear();
    }

    /// <param name="seconds">How long the last frame took.</param>
    public void BeginFrame(double seconds)
    {
        frameBegan += seconds;
        frameSeconds = seconds;
        if (!isHeld || seen is [.., var last] && Place == last.Place && frameBegan - last.Time < LongestSilence) return;
        seen.Add((frameBegan, Place));
        while (seen.Count > 2 && frameBegan - seen[1].Time >= Span) seen.RemoveAt(0);
    }

    /// <returns>In units of the place, a second.</returns>
    public Vector2 Release()
    {
        isHeld = false;
        // The way since the last frame is left out, for nobody knows how long it took. A very quick flick has no other.
        var from = seen.Count > 1 ? seen[0] : press;
        var to = seen.Count > 1 ? seen[^1] : (Time: frameBegan + frameSeconds, Place);
        return to.Time > from.Time ? (to.Place - from.Place) / (float)(to.Time - from.Time) : Vector2.Zero;
    }
}
