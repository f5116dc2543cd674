/*
 * Turns the grill's record into skewers and layers when the Init state is entered, and picks the
 * state that follows. Every handled start except None goes through FillAndEnter, which puts the
 * first layer into the slots, queues the others and requests the next state. Signs and buttons are
 * switched on after that.
 */
namespace Tavolix.Board;

// Builds the grill's contents from its record and finds the state to start in.
public partial class Grill
{
    void InitGrill()
    {
        foreach (var slot in GrillSlots) slot.WithOwner(Node, this).WithDepth(-1);
        switch (GrillData.GrillStartState)
        {
            case GrillState.None: InitNoneGrill(); break;
            case GrillState.Open: InitOpenGrill(); break;
            case GrillState.LockByOrder: InitLockByOrderGrill(); break;
            case GrillState.LockByAds: InitLockByAdsGrill(); break;
            case GrillState.LockByKey: InitLockByKeyGrill(); break;
            case GrillState.LockByCount: InitLockByCountGrill(); break;
        }
        // LockBySwitch has no case above, so such a grill is filled in InitSwitchableGrill. A
        // switchable one that starts Open is full by now and only gets its countdown.
        if (GrillType == GrillType.Switchable && GrillData.GrillType == GrillType.Switchable) InitSwitchableGrill();
    }

    void InitNoneGrill() => Node.IsActive = false;

    void InitOpenGrill() => FillAndEnter(WaitGameStartToOpen);

    void InitLockByOrderGrill()
    {
        FillAndEnter(LockByOrder);
        GrillGraphicController.AddSkewerOrder(OrderUnlockID);
    }

    void InitLockByAdsGrill()
    {
        FillAndEnter(this is GrillLockStep ? LockStepByAds : LockByAds);
        GrillUnlockButton.SetActive(true);
        GrillUnlockButton.SetInteract(true);
    }

    void InitLockByKeyGrill()
    {
        FillAndEnter(LockByKey);
        GrillGraphicController.SetLockByKey(true);
    }

    void InitLockByCountGrill()
    {
        // Must be set before the transition, because the count state shows this number on entry.
        OrderUnlockCount = GrillData.OrderUnlockCount;
        FillAndEnter(LockByCount);
        GrillLockByCount.SetActive(true);
    }

    /// <summary>Sets the lid's countdown to its full time, whatever state the grill starts in.</summary>
    void InitSwitchableGrill()
    {
        ResetSwitchTime();
        if (!IsStartLockBySwitch) return;
        FillAndEnter(LockBySwitch);
        GrillGraphicController.CloseGrillLidImmediate();
    }

    /// <summary>
    /// Of three layers in the record, 0 goes into the slots, while 1 and 2 are queued at depths 0
    /// and 1. Placing waits until all are queued, since SetPosition takes their total.
    /// </summary>
    void FillAndEnter(State first)
    {
        for (int i = 0; i < GrillData.LayerDataArray.Length; i++)
            if (i == 0) SetupFirstLayer(GrillData.LayerDataArray[i]);
            else SetupLayer(GrillData.LayerDataArray[i]);
        SetupLayerPosition();
        StateMachine.RequestTransition(first);
    }

    void SetupLayer(GrillLayerData data) => grillLayerQueue.Enqueue(FactoryManager.Instance.CreateGrillLayer(data));

    void SetupLayerPosition()
    {
        for (int i = 0; i < grillLayerQueue.Length; i++)
        {
            var layer = grillLayerQueue[i];
            layer.WithOwner(layer.Node, this).WithDepth(i).SetPosition(GrillLayerContainer, grillLayerQueue.Length);
            if (GrillType == GrillType.Single) layer.GrillLayerGraphicController.NarrowTo(layer.SkewerPosition[0]);
        }
    }

    /// <summary>
    /// An ID of -1 leaves its slot empty. Entries are read by slot index, so the record needs at
    /// least one for each slot.
    /// </summary>
    void SetupFirstLayer(GrillLayerData data)
    {
        for (int i = 0; i < GrillSlots.Length; i++)
            if (data.SkewerDataArray[i] is { SkewerID: not -1 } skewer)
                GrillSlots[i].InitSkewer(FactoryManager.Instance.CreateSkewer(skewer));
    }
}
