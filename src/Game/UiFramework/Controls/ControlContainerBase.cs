namespace Tavolix.UiFramework;

/// <summary>Holds the controls that were loaded into one place of a window, by their ids.</summary>
public abstract class ControlContainerBase<TControl, TReceiver> : ReportingContainer<TReceiver> where TControl : Control
{
    public string ContainerName { get => field ?? Name; init; }

    private protected Dictionary<int, TControl> Loaded { get; } = [];

    /// <summary>Releases all controls, without animations or callbacks.</summary>
    public virtual async Task CleanupAsync(params Args args)
    {
        using var controls = new PooledList<TControl>(Loaded.Values);
        Loaded.Clear();
        foreach (var control in controls) await LetGoAsync(control, args);
    }

    // Controls may stand outside the container's own node.
    protected override void OnDestroyed()
    {
        foreach (var control in Loaded.Values) control.Owner?.Destroy();
        Loaded.Clear();
    }

    /// <summary>Registers and initialises a control. One that fails to initialise is released again.</summary>
    private protected async Task AdoptAsync(TControl control, OnViewLoadedCallback? onLoaded, Args args)
    {
        Loaded[control.Id] = control;
        try
        {
            onLoaded?.Invoke(control, args);
            await control.LoadAsync(args);
        }
        catch
        {
            Loaded.Remove(control.Id);
            await LetGoAsync(control, args);
            throw;
        }
    }
}
