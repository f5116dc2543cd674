namespace Tavolix.UiMenus;

/// <summary>Lets a press on the locked Play button speed up what is shown after a win: ten seconds with all events running.</summary>
sealed class HurryShow : Component, IPointerDown
{
    const float Pace = 6;

    bool isHurried;

    public void OnPointerDown(PointerEvent pointer) => isHurried = ModalLevelSelectContext.Events.IsShowingUpdate;

    protected override void OnFrame()
    {
        if (!isHurried) return;
        isHurried = ModalLevelSelectContext.Events.IsShowingUpdate;
        // An open window is not sped up.
        Time.Scale = isHurried && GameManager.Instance.IsIdleAtHome ? Pace : 1;
    }

    protected override void OnDisabled()
    {
        if (!isHurried) return;
        isHurried = false;
        Time.Scale = 1;
    }
}
