namespace Tavolix.Foundation;

public static class AFrameWaitExtension
{
    /// <summary>In game time.</summary>
    public static ValueTask SecondsLater(float seconds, CancellationToken end = default) => Wait.Seconds(seconds, end);

    /// <summary>Each caller waits its own frames.</summary>
    public static async ValueTask FramesLater(int frames, CancellationToken end = default)
    {
        for (int i = 0; i < frames; i++) await Wait.Frame(end);
    }
}
