using R3;

namespace Tavolix.UiMenus;

/// <summary>Shows how much of a currency the player has, and leads to where there is more.</summary>
public class UICurrency : Component
{
    protected bool markToggleAddBtn;

    public CurrencyType currencyType;
    public Label txtResource = null!;
    public Image imgIcon = null!;
    public Button? btnAdd;

    /// <summary>The player's own amount, from the first run on.</summary>
    public ReactiveValue<float> resourceValue { get; private set; } = new();

    protected static int FullLife => DefaultGlobalConfig.Instance.DefaultLife;

    protected override void OnFirstRun()
    {
        if (btnAdd is not null)
        {
            btnAdd.SetOnClickDestination(AddResource).RegisterTo(Life);
            markToggleAddBtn = btnAdd.Node.IsActive;
        }
        Init();
    }

    public void Init()
    {
        imgIcon.Picture = ItemGlobalConfig.Instance.GetItemSprite(currencyType);
        resourceValue = PlayerResourceManager.Instance.GetResourceValue(currencyType);
        resourceValue.ReactiveProperty.Subscribe(OnResourceValueChange).RegisterTo(Life);
    }

    public virtual void OnResourceValueChange(float value)
    {
        txtResource.Text = new BigNumber(value).ToStringUIFloor();
        txtResource.Knock(1, this);
    }

    public async Task AddResource()
    {
        bool isInLevel = GameManager.Instance.InGame;
        if (isInLevel && GamePlayManager.Instance.IsBlockUserAction) return;
        if (currencyType == CurrencyType.Life && resourceValue < FullLife) await GameWindows.Modals.PushAsync<ModalFillHeart>();
        if (currencyType != CurrencyType.Money) return;
        if (isInLevel) GameManager.Instance.ShowMiniShop().Forget();
        else ShowShopPage();
    }

    /// <summary>At home the shop is a page behind all windows.</summary>
    internal static void ShowShopPage()
    {
        ScreenHomeContext.Events.ShowModalShop?.Invoke();
        ModalFillHeartContext.Events.TryCloseModel?.Invoke();
    }
}

static class CounterMotion
{
    /// <summary>A number that has changed swells for a moment.</summary>
    public static void Knock(this Label number, float seconds, Component owner) =>
        Tween.Punch(1, 0.1f, seconds, scale => number.Node.LocalScale = new(scale), owner: owner);
}
