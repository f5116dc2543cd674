namespace Tavolix.UiFramework;

/// <summary>Shows any number of controls at once. It keeps no order, and its operations may overlap.</summary>
public sealed class SimpleControlContainer : ControlContainerBase<Control, IShowContainerCallbackReceiver<Control>>
{
    /// <summary>The parent of the controls; the container's own node unless set.</summary>
    public Node Content { get => field ?? Node; init; }
    public bool DisableInteractionInTransition { get; init; }
    /// <summary>Releases a control once it is hidden. Otherwise it stays, inactive, until the next cleanup.</summary>
    public bool DestroyOnHide { get; init; }

    public IReadOnlyDictionary<int, Control> Controls => Loaded;

    private protected override bool LocksInTransition => DisableInteractionInTransition;

    /// <summary>Loads a further control, shows it and returns its id.</summary>
    public async Task<int> ShowAsync(ViewOptions options, params Args args)
    {
        var control = await GetViewAsync<Control>(options);
        control.Node.SetParent(Content, keepWorldPose: false);
        await AdoptAsync(control, options.OnLoaded, args);
        if (Loaded.ContainsKey(control.Id)) await ShowAsyncInternal(control, options.PlayAnimation, args);
        return control.Id;
    }

    /// <summary>Does nothing for an id that is not registered.</summary>
    public async Task HideAsync(int controlId, bool playAnimation = true, params Args args)
    {
        if (!Loaded.TryGetValue(controlId, out var control)) return;
        if (DestroyOnHide) Loaded.Remove(controlId);
        try { await HideAsyncInternal(control, playAnimation, args); }
        finally
        {
            if (DestroyOnHide) await LetGoAsync(control, args);
        }
    }

    /// <summary>Hides all at the same time.</summary>
    public Task HideAllAsync(bool playAnimation = true, params Args args) =>
        Task.WhenAll(Loaded.Keys.ToArray().Select(id => HideAsync(id, playAnimation, args)));

    async Task ShowAsyncInternal(Control control, bool playAnimation, Args args)
    {
        BeginTransition();
        try
        {
            Tell(receiver => receiver.BeforeShow(control, args));
            await control.BeforeEnterAsync(push: true, args);
            await control.EnterAsync(push: true, playAnimation, null);
            control.AfterEnter(push: true, args);
            Tell(receiver => receiver.AfterShow(control, args));
        }
        finally { EndTransition(); }
    }

    async Task HideAsyncInternal(Control control, bool playAnimation, Args args)
    {
        BeginTransition();
        try
        {
            Tell(receiver => receiver.BeforeHide(control, args));
            await control.BeforeExitAsync(push: false, args);
            await control.ExitAsync(push: false, playAnimation, null);
            control.AfterExit(push: false, args);
            Tell(receiver => receiver.AfterHide(control, args));
        }
        finally { EndTransition(); }
    }
}
