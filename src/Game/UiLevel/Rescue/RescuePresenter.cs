using R3;

namespace Tavolix.UiLevel;

/// <summary>
/// For windows that sell a way on in a level, for coins or for an advert. Each ends in one way only: the answer of an advert
/// that comes after the player has decided otherwise changes nothing.
/// </summary>
public abstract class RescuePresenter<TModel> : StackPresenter<TModel, RescueView> where TModel : IAModel, new()
{
    bool isOver;
    RescueTerms terms = null!;

    protected static GamePlayManager Level => GamePlayManager.Instance;
    static PlayerResourceManager Purse => PlayerResourceManager.Instance;

    /// <summary>Asked once, when the window opens.</summary>
    protected abstract RescueTerms GetTerms();
    protected abstract void OnMoneyPurchaseSuccess();
    protected abstract void OnAdsPurchaseSuccess();
    protected virtual void OnAdsFail() { }
    public abstract Task OnCloseModal();

    /// <summary>Whether the advert counts from the moment it is asked for, even if there is none.</summary>
    protected virtual bool CountsFailedAdverts => false;

    /// <summary>Keeps one tap from doing two things.</summary>
    protected virtual bool TryTakeAction() => Window.TryTakeAction();

    public override async Task Initialize(Args args)
    {
        await base.Initialize(args);
        isOver = false;
        // It comes in the midst of play, and a hand that plays on must not pay.
        Window.IsSudden = true;
        terms = GetTerms();
        View.Show(terms);
        View.PurchaseByMoneyBtn.SetOnClickDestination(OnPurchaseByMoney).RegisterTo(Open);
        View.PurchaseByAdsBtn.SetOnClickDestination(OnPurchaseByAds).RegisterTo(Open);
        View.CloseBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
        View.CloseBtn2?.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
    }

    public void OnPurchaseByMoney()
    {
        if (isOver || !TryTakeAction()) return;
        var price = new GameResource(CurrencyType.Money, terms.Price);
        if (!Purse.IsEnoughResource(price))
        {
            GameManager.Instance.ShowMiniShop().Forget();
            return;
        }
        Purse.ConsumeResource(price, "ingame", terms.SpendType);
        End(OnMoneyPurchaseSuccess);
    }

    public void OnPurchaseByAds()
    {
        if (isOver || !TryTakeAction()) return;
        if (CountsFailedAdverts) terms.CountAdvert?.Invoke();
        InGameAdsController.EventShowAdsReward?.Invoke(terms.Placement, () => End(Reward), null, OnAdsFail);

        void Reward()
        {
            if (!CountsFailedAdverts) terms.CountAdvert?.Invoke();
            OnAdsPurchaseSuccess();
        }
    }

    /// <summary>Lets the first outcome happen, and no other.</summary>
    protected void End(Action outcome)
    {
        if (isOver || Open.IsCancellationRequested) return;
        isOver = true;
        outcome();
    }
}
