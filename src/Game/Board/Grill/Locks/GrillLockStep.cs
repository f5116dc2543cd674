namespace Tavolix.Board;

/// <summary>A grill whose slots are opened one by one, each from under a small lid. An ad opens one, coins all that are left.</summary>
public sealed class GrillLockStep : Grill
{
    /// <summary>One for each slot.</summary>
    public GrillLid[] GrillLidGroup { get; set; } = [];
    /// <summary>The next slot to open.</summary>
    public int CurrentUnlockStep { get; private set; }

    protected override void OnFirstRun() => ShowPayment();

    protected override void TryUnlockGrillStep()
    {
        if (IsActionUnderWay) return;
        GrillUnlockButton.SetInteract(false);
        GameGlobalEvent.OnClickButtonUnlockGrillStep?.Invoke(CurrentUnlockStep,
            OnUnlockGrillStepSuccess, UnlockAllGrillSteps, OnUnlockFail);
    }

    void OnUnlockGrillStepSuccess() => UnlockCurrentGrillStep().Forget();

    async Task UnlockCurrentGrillStep()
    {
        int step = CurrentUnlockStep;
        await GrillLidGroup[step].OpenGrillLid();
        GrillSlots[step].SetGrillState(GrillState.Open);
        CurrentUnlockStep++;
        if (CurrentUnlockStep == GrillLidGroup.Length)
        {
            OpenForGood();
            return;
        }
        SetButtonOnRemainingLids();
        ShowPayment();
        GrillUnlockButton.SetInteract(true);
    }

    // The button promises an advert only for a slot that one can open.
    void ShowPayment()
    {
        bool takesAdvert = DefaultGlobalConfig.Instance.AdditionalGrill.GetAdditionalGrillData(CurrentUnlockStep).adValue > 0;
        GrillUnlockButton.Get<Sprite>()!.Picture = World.Current.Assets.Picture(takesAdvert ? "board/lid-ads" : "board/lid-coins");
        GrillUnlockButton.TextHandler.SetText($"+{(takesAdvert ? 1 : GrillLidGroup.Length - CurrentUnlockStep)}");
    }

    // In its old place the button would hide slots that are in use.
    void SetButtonOnRemainingLids()
    {
        float from = GrillSlots[CurrentUnlockStep].Node.LocalPosition.X, to = GrillSlots[^1].Node.LocalPosition.X;
        GrillUnlockButton.Node.LocalPosition = GrillUnlockButton.Node.LocalPosition with { X = (from + to) / 2 };
    }

    void UnlockAllGrillSteps()
    {
        for (; CurrentUnlockStep < GrillLidGroup.Length; CurrentUnlockStep++) GrillLidGroup[CurrentUnlockStep].OpenGrillLid();
        OpenForGood();
    }
}
