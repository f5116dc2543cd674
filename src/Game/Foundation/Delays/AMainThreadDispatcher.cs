namespace Tavolix.Foundation;

/// <summary>Brings actions from any thread to the game's own, where they run in the next frame's task step.</summary>
public sealed class AMainThreadDispatcher : Singleton<AMainThreadDispatcher>
{
    public void Enqueue(Action? actionCallback)
    {
        if (actionCallback is not null) Node.World.Thread.Post(actionCallback);
    }
}
