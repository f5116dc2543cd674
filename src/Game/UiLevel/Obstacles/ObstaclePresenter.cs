namespace Tavolix.UiLevel;

public sealed class ObstacleModel : IAModel
{
    readonly List<Action?> answers = [];

    /// <summary>Set while a tap is being followed.</summary>
    public bool ActionSelected { get; set; }
    /// <summary>The step of a grill that opens slot by slot.</summary>
    public int GrillSlotId { get; private set; }

    /// <summary>An advert was watched.</summary>
    public Action? OnSuccess => answers.FirstOrDefault();
    /// <summary>Coins were paid. Where that gives no more than an advert, it is the same.</summary>
    public Action? OnSuccessAll => answers.Count > 1 ? answers[^2] : null;
    public Action? OnFail => answers.LastOrDefault();

    /// <param name="args">A step where there are any, then what to do on success, where it makes a difference on full success, and else.</param>
    public Task Initialize(Args args)
    {
        ActionSelected = false;
        GrillSlotId = args.OfType<int>().FirstOrDefault();
        answers.Clear();
        answers.AddRange(args.Where(arg => arg is not int).Select(arg => arg as Action));
        return Task.CompletedTask;
    }
}

/// <summary>Sells a way past something on the board. The level waits meanwhile.</summary>
public abstract class ObstaclePresenter : RescuePresenter<ObstacleModel>
{
    const float GuardSeconds = 1.5f;

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        Level.PauseGame(true);
    }

    protected override bool TryTakeAction()
    {
        if (Model.ActionSelected) return false;
        SetActionSelected();
        return true;
    }

    void SetActionSelected()
    {
        Model.ActionSelected = true;
        Tween.Run(0f, 1f, GuardSeconds, owner: Window, onDone: () => Model.ActionSelected = false);
    }

    public override Task OnCloseModal()
    {
        if (TryTakeAction()) CloseModal();
        return Task.CompletedTask;
    }

    protected override void OnMoneyPurchaseSuccess() => Leave(Model.OnSuccessAll);
    protected override void OnAdsPurchaseSuccess() => Leave(Model.OnSuccess);
    protected void CloseModal() => End(() => Leave(Model.OnFail));

    void Leave(Action? answer)
    {
        answer?.Invoke();
        CloseAsync().Forget();
        Level.PauseGame(false);
    }
}
