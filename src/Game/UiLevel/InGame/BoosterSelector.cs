using System.Numerics;
using R3;

namespace Tavolix.UiLevel;

/// <summary>
/// The button of one booster: spends one, or offers more when there is none. It is locked below a certain level, and when that
/// is reached, it waits until the booster has been introduced and has flown in.
/// </summary>
public sealed class BoosterSelector : Component
{
    const float Dimmed = 0.5f;

    public BoosterType BoosterType;
    public Group BoosterCG = null!;
    /// <summary>The first one flies in; the other keeps its place.</summary>
    public Image BoosterIcon = null!, BoosterIcon2 = null!;
    public Label BoosterAmountTxt = null!, BoosterUnlockLvTxt = null!, BoosterPriceTxt = null!;
    /// <summary>One of the two shows: how many there are, or what another one costs.</summary>
    public Node BoosterAmountObj = null!, AddMoreBoosterObj = null!;
    /// <summary>While it shows, the button does nothing.</summary>
    public Node LockedObj = null!;
    public Button Button = null!;
    /// <summary>Starts with a press.</summary>
    public UseBooster Show = null!;
    /// <summary>Where a hand points at the button.</summary>
    public Node TutorialHand = null!;

    int level;
    BoosterData boosterData = null!;
    /// <summary>Just introduced: may be pressed before the level runs.</summary>
    bool isShowOnTutorial;

    public ReactiveValue<float> BoosterAmount { get; private set; } = null!;

    static GamePlayManager Level => GamePlayManager.Instance;
    static ResourceDataSave Stock => ResourceDataSave.Instance;
    static PlayerResourceManager Purse => PlayerResourceManager.Instance;

    /// <summary>It has flown in, or never will: its window does not open again once it counts as explained.</summary>
    bool IsIntroduced => Stock.IsBoosterUsedOnTut(BoosterType) || Stock.CheckTutorialCompleted(BoosterType.ToString())
        || boosterData.skeletonDataAsset == "";

    protected override void OnCreated()
    {
        BoosterAmount = Stock.GetReactiveValue(BoosterType);
        boosterData = ItemGlobalConfig.Instance.GetBoosterData(BoosterType)!;
        BoosterIcon.Picture = BoosterIcon2.Picture = boosterData.Sprite;
        level = GameManager.Instance.Level;
        BoosterUnlockLvTxt.Text = $"Lv.{boosterData.UnlockLevel}";
        BoosterPriceTxt.Text = $"{boosterData.Price}<sprite=0>";
        SetState();

        Button.SetOnClickDestination(SelectBooster).RegisterTo(Life);
        BoosterAmount.ReactiveProperty.Subscribe(UpdateBoosterAmount).RegisterTo(Life);
        Level.IsPauseGame.ReactiveProperty.Subscribe(CheckPauseGame).RegisterTo(Life);
        GameManager.Instance.Level.ReactiveProperty.Subscribe(OnChangeLevel).RegisterTo(Life);
    }

    void SetState()
    {
        BoosterCG.Alpha = Dimmed;
        if (level > boosterData.UnlockLevel || level == boosterData.UnlockLevel && IsIntroduced)
        {
            Unlock();
            return;
        }
        LockedObj.IsActive = true;
        BoosterAmountObj.IsActive = AddMoreBoosterObj.IsActive = false;
        bool isAwaited = level == boosterData.UnlockLevel;
        BoosterIcon.Node.IsActive = isAwaited;
        if (!isAwaited) return;
        Button.IsInteractable = false;
        BoosterIcon.Node.LocalScale = Vector3.Zero;
    }

    void Unlock()
    {
        LockedObj.IsActive = false;
        BoosterIcon.Node.IsActive = true;
        UpdateBoosterAmount(BoosterAmount);
    }

    void OnChangeLevel(int levelChange)
    {
        if (levelChange == boosterData.UnlockLevel && IsIntroduced) Unlock();
    }

    // The hand has done its work once the level runs.
    void CheckPauseGame(bool pause)
    {
        BoosterCG.Alpha = pause ? Dimmed : 1;
        if (!pause) TutorialHand.IsActive = false;
    }

    void UpdateBoosterAmount(float amount)
    {
        BoosterAmountTxt.Text = $"{amount}";
        BoosterAmountObj.IsActive = amount > 0 && !LockedObj.IsActive;
        AddMoreBoosterObj.IsActive = amount <= 0 && !LockedObj.IsActive;
    }

    public void SelectBooster()
    {
        TutorialHand.IsActive = false;
        if (Level.LevelCompleted) return;
        if (Level.IsPauseGame && !isShowOnTutorial || LockedObj.IsActive || Level.IsBlockUserAction) ShakeHead();
        else if (BoosterAmount > 0)
        {
            if (CheckUseCondition()) Level.UseBooster(BoosterType);
            else ShakeHead();
        }
        else if (DefaultGlobalConfig.Instance.ShowModalOfferBooster) Offer<ModalBooster>(new GameResource(BoosterType, 1), this);
        else if (Purse.IsEnoughResourceValue(CurrencyType.Money, boosterData.Price)) Buy();
        else Offer<ModalOffer>(ShopGlobalConfig.Instance.GetShopPackageDataConfig(PackageName.starterpack));
    }

    void ShakeHead() => Tween.Punch(0, 5, 0.35f, angle => Node.Angle = angle, owner: this);

    /// <summary>For the window that has just sold some.</summary>
    public async Task DelayUseBooster()
    {
        await Wait.Ms(100, Life);
        SelectBooster();
    }

    /// <summary>Whether nothing on the board is under way, and there is something for the booster to work on.</summary>
    public bool CheckUseCondition() => !Level.IsBlockUserAction && Show.CanBeUsed
        && (BoosterType != BoosterType.Wand || BoosterManager.Instance.CanUseBoosterBreak());

    void Buy()
    {
        Purse.SubResourceValue(CurrencyType.Money, boosterData.Price);
        Stock.AddResourceValue(BoosterType, DefaultGlobalConfig.Instance.BoosterAmountOnPurchase);
        InGameAnalyticController.EventTrackResourceSpend?.Invoke(
            ResourceType.Currency, nameof(CurrencyType.Money), "ingame", "buy_booster", (int)boosterData.Price);
    }

    static void Offer<T>(params Args args) where T : Modal
    {
        // The level waits for this window, so it must open even if another one is just coming or going.
        Level.PauseGame(true);
        GameWindows.Modals.OpenAsync<T>(args).Forget();
    }

    public void ShowTutorialHand(Node hint)
    {
        if (LockedObj.IsActive) return;
        hint.IsActive = true;
        hint.Position = TutorialHand.Position;
    }

    /// <summary>Comes from the window that has introduced it.</summary>
    /// <param name="root">Its place there, in the world.</param>
    public async Task GetBoosterOnTutorial(Vector3 root)
    {
        var icon = BoosterIcon.Node;
        Button.IsInteractable = false;
        icon.IsActive = true;
        BoosterCG.Alpha = 1;
        Stock.AddBoosterUsedOnTut(BoosterType);
        LockedObj.IsActive = false;

        icon.Position = root;
        icon.LocalScale = new(3);
        var start = icon.LocalPosition;
        _ = Tween.Punch(0, 9, 1.5f, angle => icon.Angle = angle, vibrato: 3, owner: this);
        await new Sequence()
            .Wait(1.5f)
            .Then(() => Tween.Run(start, Vector3.Zero, 0.75f, place => icon.LocalPosition = place, Ease.InBack))
            .With(() => Tween.Run(3f, 1f, 0.75f, scale => icon.LocalScale = new(scale), Ease.InBack))
            .Run(owner: this);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIRewardClaim, 0);
        await Tween.Run(1f, 1.1f, 0.1f, Grow, Ease.InQuad, this);
        await Tween.Run(1.1f, 1f, 0.1f, Grow, Ease.OutQuad, this);

        UpdateBoosterAmount(BoosterAmount);
        Button.IsInteractable = isShowOnTutorial = true;
        Level.SetBlockInput(false);
        TutorialHand.IsActive = true;

        void Grow(float scale) => Node.LocalScale = new(scale);
    }
}
