using R3;

namespace Tavolix.Board;

/// <summary>
/// A sorting station: open slots and the layers that wait beneath them. Once it has its record it drives itself, by its
/// states and by what it hears of the board.
/// </summary>
public partial class Grill : CachedComponent
{
    /// <summary>Seconds of the level's clock that a lid stays open, and stays closed.</summary>
    public const float MaxTimeSwitch = 15;

    FastQueue<GrillLayer> grillLayerQueue;

    public GrillType GrillType { get; set; }
    public GrillState GrillState { get; private set; }
    public GrillSlot[] GrillSlots { get; set; } = [];
    public Node GrillLayerContainer { get; set; } = null!;
    public GrillGraphicController GrillGraphicController { get; set; } = null!;
    public GrillUnlockButton GrillUnlockButton { get; set; } = null!;
    public GrillLockByCount GrillLockByCount { get; set; } = null!;
    /// <summary>How it asks for a video that gives a reward.</summary>
    public IShowAdsRewardFunction ShowAdsRewardFunction { get; set; } = null!;

    public GrillData GrillData { get; private set; } = null!;
    public AsyncStateMachine StateMachine { get; } = new();
    /// <summary>Seconds until the lid changes.</summary>
    public ReactiveProperty<float> CurrentTimeSwitch { get; } = new(0);

    public int OrderUnlockID => GrillData.OrderUnlockID;
    public bool IsSpicy => GrillType == GrillType.Spicy;
    public bool IsNonDelivery => GrillType == GrillType.NonDelivery;
    public bool IsStartLockBySwitch => GrillData.GrillStartState == GrillState.LockBySwitch;
    public bool IsNone => GrillData.GrillStartState == GrillState.None;

    protected override void OnCreated()
    {
        StateMachine.RegisterState(Sleep);
        StateMachine.Run();
    }

    protected override void OnDestroyed()
    {
        StateMachine.Stop();
        StopSmokeSpawn();
        StopListeningOpenEvent();
        StopListeningLockByOrderEvent();
        StopListenLockByCountEvent();
        StopListenLockByKeyEvent();
        StopListeningLockBySwitchEvent();
    }

    public void SetupData(GrillData grillData)
    {
        GrillData = grillData;
        StateMachine.RequestTransition(Init);
    }

    /// <summary>Sets the state of the grill and of its slots, except those that are switched off.</summary>
    public void SetGrillState(GrillState grillState)
    {
        GrillState = grillState;
        foreach (var slot in GrillSlots) slot.SetGrillState(grillState);
    }

    /// <summary>Whether nothing is left here that has to be cleared.</summary>
    public bool IsComplete()
    {
        if (GrillState is GrillState.None or GrillState.LockByAds or GrillState.Deactivate) return true;
        foreach (var slot in GrillSlots)
            if (!slot.IsComplete()) return false;
        foreach (var layer in grillLayerQueue.AsSpan())
            if (!layer.IsComplete()) return false;
        return true;
    }

    /// <summary>Shakes a closed grill that was touched, as if to say no.</summary>
    public void ShakeHead()
    {
        if (GrillState is GrillState.LockByOrder or GrillState.LockByCount or GrillState.LockByKey or GrillState.LockBySwitch)
            Tween.Punch(0, 3, 0.35f, angle => Node.Angle = angle, owner: this);
    }

    public void TryActivateSuggestionUnlock() => GrillUnlockButton.SetUnlockHandActive(true);
    public void TryDeactivateSuggestionUnlock() => GrillUnlockButton.SetUnlockHandActive(false);
}
