namespace Tavolix.Backend;

/// <summary>Shows the waiting overlay until the last of those who hold one has disposed of it.</summary>
sealed class WaitingCover : IAsyncDisposable
{
    /// <summary>Servers on this machine answer within a frame, and an overlay that short is only a flicker.</summary>
    const double LeastSeconds = 0.4;

    static readonly PerWorld<int> holders = new(() => 0);

    readonly Task seen = Task.CompletedTask;

    public WaitingCover()
    {
        if (holders.Value++ > 0) return;
        seen = Wait.UnscaledSeconds(LeastSeconds).AsTask();
        ActivityBlockContext.Events.LoadingData?.Invoke(true);
    }

    public async ValueTask DisposeAsync()
    {
        await seen;
        if (--holders.Value == 0) ActivityBlockContext.Events.LoadingData?.Invoke(false);
    }
}
