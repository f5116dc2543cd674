namespace Tavolix.UiLevel;

/// <summary>Serves the first set on the board.</summary>
public sealed class UsePackBooster : UseBooster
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
        Deliver().Forget();
    }

    // The level must be given back, even if this widget has gone by then.
    static async Task Deliver()
    {
        await Wait.Ms(500);
        GameGlobalEvent.OnUseBoosterAutoDelivery?.Invoke();
        await Wait.Ms(1000);
        EndBooster();
    }
}

/// <summary>Serves a set before the level begins.</summary>
public sealed class UseExtraPack : UseBooster
{
    const int FramesBetweenBoosters = 10;

    public override Task ShowBooster()
    {
        BeginBooster();
        OnUseBooster();
        return Task.CompletedTask;
    }

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        Deliver().Forget();
    }

    static async Task Deliver()
    {
        await Wait.Ms(500);
        GameGlobalEvent.OnUseBoosterExtraDelivery?.Invoke();
        await Wait.Ms(1000);
        EndBooster(resume: false);
        for (int i = 0; i < FramesBetweenBoosters; i++) await Wait.Frame();
        Level.CheckExtraBooster();
    }
}
