namespace Tavolix.Foundation;

public static class AFrameWaitExtension
{
    /// <summary>Each caller waits its own frames.</summary>
    public static async ValueTask FramesLater(int frames, CancellationToken end = default)
    {
        for (int i = 0; i < frames; i++) await Wait.Frame(end);
    }
}
