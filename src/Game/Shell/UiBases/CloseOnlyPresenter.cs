using R3;

namespace Tavolix.Shell;

/// <summary>The presenter of a modal that has nothing to do but close.</summary>
/// <param name="closeButtons">Picks them from the view.</param>
public abstract class CloseOnlyPresenter<TModel, TView>(Func<TView, Button[]> closeButtons) : StackPresenter<TModel, TView>
    where TModel : IAModel, new() where TView : IAView
{
    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        foreach (var button in closeButtons(View)) button.SetOnClickDestination(CloseAsync).RegisterTo(Open);
    }
}
