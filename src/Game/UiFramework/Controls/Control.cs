namespace Tavolix.UiFramework;

/// <summary>A panel or widget that a container inside a window shows and hides. It has the lifecycle steps of an activity.</summary>
public class Control : Window, IShownWindow
{
    /// <summary>Its id in its container.</summary>
    public int Id => Node.Id;

    public override Task CloseAsync() => Node.GetInParents<SimpleControlContainer>()?.HideAsync(Id) ?? Task.CompletedTask;

    protected override ITransitionAnimation? DefaultAnimation(WindowTransition transition) => null;

    // Unlike other windows it keeps its own size.
    private protected override void Fit() => Node.SetParentRect();

    /// <summary>Initialises it and leaves it inactive, ready for its first show.</summary>
    internal async Task LoadAsync(Args args)
    {
        Node.IsActive = false;
        Fit();
        await InitializeAsync(args);
    }
}
