namespace Tavolix.UiMenus;

/// <summary>With all events running, Play stays locked for some ten seconds after a win. A press on it plays that show fast.</summary>
sealed class HurryShow : Component, IPointerDown
{
    const float Pace = 6;

    bool isHurried;

    public void OnPointerDown(PointerEvent pointer) => isHurried = ModalLevelSelectContext.Events.IsShowingUpdate;

    protected override void OnFrame()
    {
        if (!isHurried) return;
        isHurried = ModalLevelSelectContext.Events.IsShowingUpdate;
        // Windows keep their own pace.
        Time.Scale = isHurried && GameManager.Instance.IsIdleAtHome ? Pace : 1;
    }

    protected override void OnDisabled()
    {
        if (isHurried)
        {
            isHurried = false;
            Time.Scale = 1;
        }
    }
}
