namespace Tavolix.Board;

// Builds the grill's contents from its record and finds the state to start in.
public partial class Grill
{
    void InitGrill()
    {
        foreach (var slot in GrillSlots) slot.WithOwner(Node, this).WithDepth(-1);
        bool isSwitchable = GrillType == GrillType.Switchable && GrillData.GrillType == GrillType.Switchable;
        if (isSwitchable) ResetSwitchTime();

        switch (GrillData.GrillStartState)
        {
            case GrillState.None:
                Node.IsActive = false;
                break;
            case GrillState.Open:
                SetupLayers();
                StateMachine.RequestTransition(WaitGameStartToOpen);
                break;
            case GrillState.LockByOrder:
                SetupLayers();
                GrillGraphicController.AddSkewerOrder(OrderUnlockID);
                StateMachine.RequestTransition(LockByOrder);
                break;
            case GrillState.LockByAds:
                SetupLayers();
                GrillUnlockButton.SetActive(true);
                GrillUnlockButton.SetInteract(true);
                StateMachine.RequestTransition(this is GrillLockStep ? LockStepByAds : LockByAds);
                break;
            case GrillState.LockByKey:
                SetupLayers();
                GrillGraphicController.SetLockByKey(true);
                StateMachine.RequestTransition(LockByKey);
                break;
            case GrillState.LockByCount:
                OrderUnlockCount = GrillData.OrderUnlockCount;
                SetupLayers();
                GrillLockByCount.SetActive(true);
                StateMachine.RequestTransition(LockByCount);
                break;
            case GrillState.LockBySwitch when isSwitchable:
                SetupLayers();
                GrillGraphicController.CloseGrillLidImmediate();
                StateMachine.RequestTransition(LockBySwitch);
                break;
        }
    }

    void SetupLayers()
    {
        for (int i = 0; i < GrillData.LayerDataArray.Length; i++)
            if (i == 0) SetupFirstLayer(GrillData.LayerDataArray[i]);
            else grillLayerQueue.Enqueue(FactoryManager.Instance.CreateGrillLayer(GrillData.LayerDataArray[i]));

        for (int i = 0; i < grillLayerQueue.Length; i++)
        {
            var layer = grillLayerQueue[i];
            layer.WithOwner(layer.Node, this).WithDepth(i).SetPosition(GrillLayerContainer, grillLayerQueue.Length);
            if (GrillType == GrillType.Single) layer.GrillLayerGraphicController.NarrowTo(layer.SkewerPosition[0]);
        }
    }

    void SetupFirstLayer(GrillLayerData data)
    {
        for (int i = 0; i < GrillSlots.Length; i++)
            if (data.SkewerDataArray[i] is { SkewerID: not -1 } skewer)
                GrillSlots[i].InitSkewer(FactoryManager.Instance.CreateSkewer(skewer));
    }
}
