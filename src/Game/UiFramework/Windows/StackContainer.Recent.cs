namespace Tavolix.UiFramework;

// Operations on a window that is somewhere in the stack already. Of several with one name, they take the one nearest to the top.
public abstract partial class StackContainer<TSelf, TWindow>
{
    public bool FindIndexOfRecentlyPushed(string resourcePath, out int index)
    {
        ArgumentNullException.ThrowIfNull(resourcePath);
        index = stack.FindLastIndex(window => window.ResourcePath == resourcePath);
        return index >= 0;
    }

    /// <summary>Releases the window without a transition, lifecycle steps or callbacks.</summary>
    /// <param name="ignoreFront">Leaves it alone if it is on top.</param>
    public void DestroyRecentlyPushed(string resourcePath, bool ignoreFront = true)
    {
        var top = Current;
        if (TakeOut(resourcePath, ignoreFront) is not { } window) return;
        DestroyAndForget(window);
        if (window != top) return;
        isTopStacked = true;
        Current?.Stay();
    }

    /// <summary>Pushes the window again, from <c>Initialize</c> on. Like a push, it is refused while another change runs.</summary>
    public async Task BringToFrontAsync(ViewOptions options, bool ignoreFront, params Args args)
    {
        if (RefusesAsBusy() || TakeOut(options.ResourcePath, ignoreFront) is not { } window) return;
        window.PoolingPolicy = options.PoolingPolicy;
        await EnterAsync(window, options, args);
    }

    TWindow? TakeOut(string resourcePath, bool ignoreFront)
    {
        if (!FindIndexOfRecentlyPushed(resourcePath, out int index) || ignoreFront && index == stack.Count - 1) return null;
        var window = stack[index];
        stack.RemoveAt(index);
        return window;
    }
}
