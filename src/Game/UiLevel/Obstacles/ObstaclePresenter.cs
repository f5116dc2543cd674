namespace Tavolix.UiLevel;

public sealed class ObstacleModel : IAModel
{
    readonly List<Action?> answers = [];

    /// <summary>Set for a moment after a tap on one of the buttons, so that a second tap does nothing.</summary>
    public bool ActionSelected { get; set; }
    /// <summary>The number of the slot that is for sale, for a grill whose slots are opened one by one.</summary>
    public int GrillSlotId { get; private set; }

    /// <summary>Called when the player has watched an advert.</summary>
    public Action? OnSuccess => answers.FirstOrDefault();
    /// <summary>Called when the player has paid coins. The same as <see cref="OnSuccess"/> unless coins give more than an advert.</summary>
    public Action? OnSuccessAll => answers.Count > 1 ? answers[^2] : null;
    /// <summary>Called when the player closes the window without either.</summary>
    public Action? OnFail => answers.LastOrDefault();

    /// <param name="args">
    /// The slot's number, if there is one; then the callbacks <see cref="OnSuccess"/>, <see cref="OnSuccessAll"/> (may be left out)
    /// and <see cref="OnFail"/>.
    /// </param>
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
