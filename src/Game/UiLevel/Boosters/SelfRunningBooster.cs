namespace Tavolix.UiLevel;

/// <summary>A booster that needs nothing from the player once it is pressed.</summary>
public abstract class SelfRunningBooster : UseBooster
{
    public override Task ShowBooster()
    {
        BeginBooster();
        OnUseBooster();
        return Task.CompletedTask;
    }

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        Play().Forget();
    }

    /// <summary>Has the board apply the booster, or gives it back when the level has ended during the show.</summary>
    protected static void Apply(BoosterType type, Action? effect)
    {
        if (Level.LevelCompleted) Level.ReturnBooster(type);
        else effect?.Invoke();
    }

    /// <summary>Waits in it do not end with the widget: the level must be given back in any case.</summary>
    protected abstract Task Play();
}
