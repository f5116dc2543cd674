namespace Tavolix.UiFramework;

/// <summary>
/// A layer whose windows lie above each other. One change runs at a time: what is asked for meanwhile is refused, not queued.
/// The steps of a change never overlap.
/// </summary>
public abstract partial class StackContainer<TSelf, TWindow> : WindowContainer<TSelf, IStackContainerCallbackReceiver<TWindow>>
    where TSelf : StackContainer<TSelf, TWindow>, new() where TWindow : Window
{
    readonly List<TWindow> stack = [];
    /// <summary>Whether the window on top stays beneath the next one.</summary>
    bool isTopStacked = true;

    /// <summary>The windows, from the lowest to the topmost.</summary>
    protected IReadOnlyList<TWindow> Windows => stack;
    /// <summary>The topmost window.</summary>
    public TWindow? Current => stack.LastOrDefault();

    static string Kind => typeof(TWindow).Name.ToLowerInvariant();

    /// <summary>Loads what is shown together with the window, such as its backdrop.</summary>
    private protected virtual Task AccompanyAsync(TWindow window, ViewOptions options) => Task.CompletedTask;
    private protected virtual bool StaysBeneath(ViewOptions options) => true;

    /// <inheritdoc cref="OpenAsync(ViewOptions, Args)"/>
    public async Task<T> OpenAsync<T>(params Args args) where T : TWindow => (T)await OpenAsync(typeof(T).Name, args);

    /// <inheritdoc cref="PushAsync(ViewOptions, Args)"/>
    public async Task<T?> PushAsync<T>(params Args args) where T : TWindow => (T?)await PushAsync(typeof(T).Name, args);

    /// <summary>Opens a window as soon as no transition runs: for what must be shown.</summary>
    public async Task<TWindow> OpenAsync(ViewOptions options, params Args args)
    {
        await Rest();
        return (await PushAsync(options, args))!;
    }

    /// <summary>Opens a window and returns it, or null while another transition runs: for clicks.</summary>
    public async Task<TWindow?> PushAsync(ViewOptions options, params Args args) => RefusesAsBusy() ? null : await EnterAsync(null, options, args);

    /// <param name="enter">A window that was taken out of the stack; without one, a new one is made.</param>
    async Task<TWindow> EnterAsync(TWindow? enter, ViewOptions options, Args args)
    {
        var exit = Current;
        BeginTransition();
        try
        {
            enter ??= await GetViewAsync<TWindow>(options);
            await AccompanyAsync(enter, options);
            options.OnLoaded?.Invoke(enter, args);
            await enter.AfterLoadAsync(args);
            Tell(receiver => receiver.BeforePush(enter, exit, args));
            if (exit is not null) await exit.BeforeExitAsync(push: true, args);
            await enter.BeforeEnterAsync(push: true, args);
            if (exit is not null) await exit.ExitAsync(push: true, options.PlayAnimation, enter);
            await enter.EnterAsync(push: true, options.PlayAnimation, exit);
        }
        catch
        {
            // The layer is left as if the window had never been asked for.
            exit?.Stay();
            if (enter is not null) await LetGoAsync(enter, args);
            EndTransition();
            throw;
        }

        var replaced = isTopStacked ? null : exit;
        if (replaced is not null) stack.Remove(replaced);
        stack.Add(enter);
        isTopStacked = StaysBeneath(options);
        EndTransition();
        try
        {
            exit?.AfterExit(push: true, args);
            enter.AfterEnter(push: true, args);
            Tell(receiver => receiver.AfterPush(enter, exit, args));
        }
        finally
        {
            if (replaced is not null) await LetGoAsync(replaced, args);
        }
        return enter;
    }

    /// <summary>Closes the topmost window.</summary>
    public Task PopAsync(bool playAnimation = true, params Args args)
    {
        if (Current is not { } top) Log.Error($"Cannot transition because there is no {Kind} loaded on the stack.");
        else if (!RefusesAsBusy()) return PopAsync(top, playAnimation, args);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Closes this window, wherever it lies, as soon as no transition runs. Nothing happens when it has gone already:
    /// late answers can close what they belong to without a look at what is on top by now.
    /// </summary>
    public async Task CloseAsync(TWindow window, bool playAnimation = true, params Args args)
    {
        await Rest();
        if (stack.Contains(window)) await PopAsync(window, playAnimation, args);
    }

    /// <summary>Closes all windows, from the top. Only the topmost is seen to go: the player has left the others already.</summary>
    public async Task PopAllAsync(bool playAnimation = true)
    {
        try
        {
            while (Current is { } top)
            {
                foreach (var window in stack)
                    if (window != top) window.SetUnseen(true);
                await Rest();
                // Meanwhile it may have gone, or another may have come above it.
                if (top == Current) await CloseAsync(top, playAnimation);
            }
        }
        finally
        {
            // A failure may have kept some here: they are seen again.
            foreach (var window in stack) window.SetUnseen(false);
        }
    }

    bool RefusesAsBusy()
    {
        if (IsInTransition) Log.Warning($"Cannot transition because there is a {Kind} already in transition.");
        return IsInTransition;
    }

    // Waiting callers go on one at a time, each only if the one before has left the layer at rest.
    ValueTask Rest() => Wait.While(() => IsInTransition, Life);

    async Task PopAsync(TWindow exit, bool playAnimation, Args args)
    {
        // Only what lay right beneath the topmost window comes forward.
        var enter = exit == Current ? stack.ElementAtOrDefault(stack.Count - 2) : null;
        BeginTransition();
        try
        {
            try
            {
                Tell(receiver => receiver.BeforePop(enter, exit, args));
                await exit.BeforeExitAsync(push: false, args);
                if (enter is not null) await enter.BeforeEnterAsync(push: false, args);
                await exit.ExitAsync(push: false, playAnimation, enter);
                if (enter is not null) await enter.EnterAsync(push: false, playAnimation, exit);
            }
            catch
            {
                enter?.Stay();
                throw;
            }
            finally
            {
                // A failing step does not keep a window that was told to go.
                stack.Remove(exit);
                isTopStacked = true;
                EndTransition();
            }
            exit.AfterExit(push: false, args);
            enter?.AfterEnter(push: false, args);
            Tell(receiver => receiver.AfterPop(enter, exit, args));
        }
        finally
        {
            await LetGoAsync(exit, args);
        }
    }
}
