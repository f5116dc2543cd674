using R3;

namespace Tavolix.Events;

/// <summary>An event's button on the home page: there while the event runs, with the time left, and new until its window was opened.</summary>
public abstract class EventMenuBtn(FeatureName feature) : MenuBtn
{
    const float UPDATE_INTERVAL = 1;

    float timeCount;

    public required Label TextTime { get; init; }
    public required Node newFeatureIcon { get; init; }

    protected abstract ReactiveProperty<bool> IsInitialize { get; }
    protected abstract ReactiveProperty<bool> IsFirstOpenEvent { get; }

    protected abstract Task OpenWindow();
    protected abstract void UpdateTimeText();
    /// <summary>Updates a badge that does not look after itself.</summary>
    protected virtual void HandleNotificationLogic() { }

    public void UpdateHomeBtn()
    {
        Node.IsActive = IsInitialize.Value;
        if (!Node.IsActive) return;
        newFeatureIcon.IsActive = CheckCanAction() && !IsFirstOpenEvent.Value;
        TextTime.Node.IsActive = CheckCanAction();
        HandleNotificationLogic();
        UpdateTimeText();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SetUp(GameFeatureManager.Instance.GetFeatureUnlockLevel(feature));
        SetOnClickDestination(OpenWindow);
        IsInitialize.Merge(IsFirstOpenEvent).Subscribe(_ => UpdateHomeBtn()).RegisterTo(Life);
    }

    protected override void OnFrame()
    {
        timeCount += Time.Delta;
        if (timeCount < UPDATE_INTERVAL) return;
        timeCount = 0;
        UpdateHomeBtn();
    }
}
