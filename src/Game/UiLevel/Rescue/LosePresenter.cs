namespace Tavolix.UiLevel;

public sealed class LoseModel : IAModel
{
    /// <summary>Why the level was lost, as reports name it.</summary>
    public string LoseContext { get; private set; } = "";

    public Task Initialize(Args args)
    {
        LoseContext = args.Get<string>(0) ?? "out_of_time";
        return Task.CompletedTask;
    }
}

/// <summary>The last chance in a lost level: it goes on, or the player gives it up. The level stands still until then.</summary>
public abstract class LosePresenter : RescuePresenter<LoseModel>
{
    const int ContinueQuest = 3;

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        InGameAnalyticController.EventTrackGameOver?.Invoke(Model.LoseContext);
    }

    public override Task WillPushEnter(Args args) => PlaySound();

    protected static Task PlaySound()
    {
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUILoseGame, 0);
        return Task.CompletedTask;
    }

    protected override void OnMoneyPurchaseSuccess() => ContinueGame();
    protected override void OnAdsPurchaseSuccess() => ContinueGame();
    protected abstract void ContinueGame();

    protected void GoOn(bool addTime)
    {
        Level.ContinueGame(addTime);
        QuestManager.Instance.AddQuestProgress(ContinueQuest, 1);
        GameWindows.Modals.CloseAsync((Modal)Window, playAnimation: false).Forget();
    }

    /// <summary>Asks before the level is given up.</summary>
    public override async Task OnCloseModal()
    {
        if (TryTakeAction()) await GameWindows.Modals.PushAsync<ModalLeaveGame>(null, (Func<Task>)OnLeaveGameCallBack, Model.LoseContext);
    }

    static async Task OnLeaveGameCallBack()
    {
        await GameWindows.Modals.PopAllAsync();
        await GameWindows.Modals.OpenAsync<ModalFailed>();
    }
}
