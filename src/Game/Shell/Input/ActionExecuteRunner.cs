namespace Tavolix.Shell;

/// <summary>
/// Carries out the player's clicks one at a time. What comes in while one is being carried out, or second in the same frame,
/// is dropped and not deferred, unless its priority is higher: a double tap starts one thing.
/// </summary>
public sealed class ActionExecuteRunner : Component
{
    static readonly PerWorld<Queue<IExecuteAble>> executeAbleQueue = new(() => new());

    public static void AddExecuteAble(IExecuteAble executeAble) => executeAbleQueue.Value.Enqueue(executeAble);

    protected override void OnFirstRun() => Execute().Forget();

    async Task Execute()
    {
        while (true)
        {
            await RunQueued();
            await Wait.Frame(Life);
        }
    }

    async Task RunQueued()
    {
        int bar = -1;
        while (!Life.IsCancellationRequested && executeAbleQueue.Value.TryDequeue(out var next))
        {
            if (next.Priority <= bar) continue;
            try
            {
                // Its window may go meanwhile: nothing has failed then.
                try { await next.Execute(); }
                catch (OperationCanceledException) { }
                bar = next.Priority;
            }
            catch (Exception failure)
            {
                Log.Error($"ActionExecuteRunner execution error: {failure.Message}\n{failure.StackTrace}");
            }
        }
    }
}
