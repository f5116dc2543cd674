namespace Tavolix.UiLevel;

/// <summary>Lets whoever waits at the counter go.</summary>
public abstract class SkipPresenter : ObstaclePresenter
{
    protected override bool CountsFailedAdverts => true;

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        View.ShowGuest();
    }
}
