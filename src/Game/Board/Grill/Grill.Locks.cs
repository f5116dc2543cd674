namespace Tavolix.Board;

// What opens a locked grill: a certain delivery, a number of them, a key, an ad or coins, the clock.
public partial class Grill
{
    const float SignFadeSeconds = 0.5f;

    /// <summary>Deliveries that are still to be made before the grill opens.</summary>
    public int OrderUnlockCount { get; private set; }

    /// <summary>
    /// Whether a lock's button has to wait. Unlike other buttons it still works when the rest of the board is cleared: what is
    /// left may lie behind this very lock.
    /// </summary>
    protected static bool IsActionUnderWay => GamePlayManager.Instance.BlockUserActionCount > 0;

    void CheckOrderCanUnlockGrill(DeliveryInfo deliveryInfo)
    {
        if (GrillState == GrillState.LockByOrder && deliveryInfo.SkewerID == OrderUnlockID) Unlock();
    }

    void CheckOrderOnDelivery(DeliveryInfo deliveryInfo)
    {
        if (OrderUnlockCount <= 0) return;
        OrderUnlockCount--;
        ShowOrderUnlockCount();
        if (OrderUnlockCount == 0) Unlock();
    }

    void ShowOrderUnlockCount() => GrillLockByCount.UpdateOrderUnlockCount(OrderUnlockCount, GrillData.OrderUnlockCount);

    public void TryUnlockGrillByKey(GrillSlot grillSlot)
    {
        if (GrillState == GrillState.LockByKey && grillSlot.Owner == Node) Unlock();
    }

    void Unlock()
    {
        SetGrillState(GrillState.None);
        StateMachine.RequestTransition(Open);
    }

    void TryUnlockGrill()
    {
        if (IsActionUnderWay) return;
        GrillUnlockButton.SetInteract(false);
        GameGlobalEvent.OnClickButtonUnlockGrillAds?.Invoke(OnUnlockSuccess, OnUnlockSuccess, OnUnlockFail);
    }

    void OnUnlockSuccess() => StateMachine.RequestTransition(Open);
    protected void OnUnlockFail() => GrillUnlockButton.SetInteract(true);

    /// <summary>The click on the button of a grill that opens slot by slot.</summary>
    protected virtual void TryUnlockGrillStep() { }

    protected void OpenForGood()
    {
        SetGrillState(GrillState.Open);
        StateMachine.RequestTransition(Open);
    }

    public void ResetSwitchTime() => CurrentTimeSwitch.Value = MaxTimeSwitch;

    void OnInGameTimeChangeWhenOpenGrill(float seconds)
    {
        if (GrillType != GrillType.Switchable) return;
        CurrentTimeSwitch.Value -= seconds;
        if (CurrentTimeSwitch.Value <= 0) SwitchOffGrillState();
    }

    void SwitchOffGrillState()
    {
        if (GrillState != GrillState.Open) return;
        SetGrillState(GrillState.LockBySwitch);
        StateMachine.RequestTransition(LockBySwitch);
        GamePlayEvent.OnLidSwitch?.Invoke(false);
    }

    void OnInGameTimeChangeWhenLockBySwitchGrill(float seconds)
    {
        if (GrillState != GrillState.LockBySwitch) return;
        CurrentTimeSwitch.Value -= seconds;
        if (CurrentTimeSwitch.Value <= 0) SwitchOnGrillState();
    }

    void SwitchOnGrillState() => StateMachine.RequestTransition(Open);
}
