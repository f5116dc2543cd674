namespace Tavolix.Engine;

// Calls that wait for their time, and can be taken back all together.
public abstract partial class Component
{
    CancellationTokenSource? calls;

    /// <summary>Calls an action after a delay in scaled time, also while the component is hidden, but never once it is destroyed.</summary>
    public void CallLater(float seconds, Action call)
    {
        calls ??= CancellationTokenSource.CreateLinkedTokenSource(Life);
        Run(calls.Token).Forget();

        async Task Run(CancellationToken end)
        {
            await Wait.Seconds(seconds, end);
            call();
        }
    }

    public void CancelCalls()
    {
        calls?.Cancel();
        calls?.Dispose();
        calls = null;
    }
}
