namespace Tavolix.UiLevel;

/// <summary>Lets a lost level go on, with more time if that is what was missing.</summary>
public sealed class UseRevive : UseBooster
{
    public ClockFlight Clock = null!;
    public bool AddTime { get; set; }

    public override Task ShowBooster()
    {
        HoldLevel();
        Revive().Forget();
        return Task.CompletedTask;
    }

    async Task Revive()
    {
        if (AddTime) await Clock.Fly();
        OnUseBooster();
    }

    /// <summary>Is no booster of the player's, and does not count as one.</summary>
    public override void OnUseBooster()
    {
        ScreenInGameContext.Events.HideBoosterSelected?.Invoke();
        Level.ContinueAfterRunAnim(AddTime);
    }
}
