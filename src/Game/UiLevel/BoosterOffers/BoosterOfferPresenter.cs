namespace Tavolix.UiLevel;

/// <summary>Sells a booster: a single one, or its use for a while.</summary>
public abstract class BoosterOfferPresenter<TModel> : RescuePresenter<TModel> where TModel : IAModel, new()
{
    /// <summary>The layout fills this in.</summary>
    public Label BoosterAmountTxt { get; set; } = null!;

    protected abstract void AddBooster();
    /// <summary>Runs once the window has closed after a purchase.</summary>
    protected virtual Task UseBooster() => Task.CompletedTask;

    /// <param name="description">Has {0} where the effect belongs.</param>
    protected void Show(Picture? sprite, string name, string description, float effect, string amount)
    {
        View.Picture!.Picture = sprite;
        BoosterAmountTxt.Text = amount;
        GameManager.Instance.GetLocalizeTxt(View.TitleTxt, name);
        GameManager.Instance.GetLocalizeTxt(View.ReasonTxt, description, effect);
    }

    protected override void OnMoneyPurchaseSuccess() => TakeBooster().Forget();
    protected override void OnAdsPurchaseSuccess() => TakeBooster().Forget();
    protected override void OnAdsFail() => End(() => Leave().Forget());

    public override async Task OnCloseModal()
    {
        if (TryTakeAction()) await Leave();
    }

    async Task TakeBooster()
    {
        AddBooster();
        await Leave();
        await UseBooster();
    }

    /// <summary>The level goes on unless other windows are still open.</summary>
    async Task Leave()
    {
        await CloseAsync();
        if (GameWindows.Modals.Modals.Count == 0) Level.PauseGame(false);
    }
}
