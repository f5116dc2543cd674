using System.Collections.Concurrent;

namespace Tavolix.Engine;

/// <summary>Brings whatever ended elsewhere (files, network, worker threads) back to the frame's task step.</summary>
public sealed class GameThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> calls = new();

    public void Post(Action action) => Post(static a => ((Action)a!)(), action);
    public override void Post(SendOrPostCallback d, object? state) => calls.Enqueue((d, state));
    public override void Send(SendOrPostCallback d, object? state) => d(state);
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Also runs what is posted meanwhile, so that a chain of finished steps does not cost a frame each.</summary>
    internal void Run()
    {
        while (calls.TryDequeue(out var next))
        {
            try { next.Call(next.State); }
            catch (Exception failure) { Log.Error(failure, "A call on the game's thread failed"); }
        }
    }
}
