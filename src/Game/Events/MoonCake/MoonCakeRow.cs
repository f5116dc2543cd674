namespace Tavolix.Events;

/// <summary>Shows one row of the festival's tables, and draws itself again whenever the festival's state changes.</summary>
public abstract class MoonCakeRow : Component
{
    protected static MoonCakeManager Manager => MoonCakeManager.Instance;

    protected abstract void UpdateUI();

    /// <summary>An override calls this too.</summary>
    protected override void OnFirstRun()
    {
        MoonCakeManager.OnNotificationRefresh += Redraw;
        Life.Register(() => MoonCakeManager.OnNotificationRefresh -= Redraw);
        UpdateUI();
    }

    void Redraw(int dailyGiftCount, int questCount) => UpdateUI();
}
