using R3;

namespace Tavolix.UiLevel;

public sealed class GiveUpModel : IAModel
{
    public Func<Task>? OnCloseModal { get; private set; }
    public Func<Task>? OnConfirm { get; private set; }
    /// <summary>Why the level was lost; null while it can still be played.</summary>
    public string? LoseContext { get; private set; }

    public Task Initialize(Args args)
    {
        OnCloseModal = args.Get<Func<Task>>(0);
        OnConfirm = args.Get<Func<Task>>(1);
        LoseContext = args.Get<string>(2);
        return Task.CompletedTask;
    }
}

/// <summary>Asks whether the player really gives the level up. What follows either answer is passed in by the caller.</summary>
public abstract class GiveUpPresenter : StackPresenter<GiveUpModel, GiveUpView>
{
    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        View.CloseButton.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
        View.ConfirmButton.SetOnClickDestination(GiveUp).RegisterTo(Open);
    }

    protected abstract Task GiveUp();

    public async Task OnCloseModal()
    {
        await CloseAsync();
        await (Model.OnCloseModal?.Invoke() ?? Task.CompletedTask);
    }

    protected Task Confirm() => Model.OnConfirm?.Invoke() ?? Task.CompletedTask;

    protected static void ReportLife(string spendType) =>
        InGameAnalyticController.EventTrackResourceSpend?.Invoke(ResourceType.Currency, nameof(CurrencyType.Life), "ingame", spendType, 1);

    /// <summary>Ends the streaks, and tells the events and analytics of the loss. The windows that follow do not report it again.</summary>
    protected static void Lose(string endType)
    {
        GameManager.Instance.ResetStreak();
        VurIdaManager.Instance.LoseProgress();
        DavovuzOradManager.Instance?.SetLose();
        InGameAnalyticController.EventTrackLevelEnd?.Invoke(false, endType);
    }
}
