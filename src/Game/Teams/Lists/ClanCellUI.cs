/*
 * Keeps both numbers along with the text, so SetupUI on the first run rewrites values that were
 * set earlier instead of resetting them. The view button is optional, and its handler is removed
 * on destruction.
 */
namespace Tavolix.Teams;

/// <summary>The part of a team's row that shows how many of its places are taken.</summary>
public sealed class ClanCellUI : Component
{
    public required Label capacityText { get; init; }
    public Button? viewButton { get; init; }
    public int currentCapacity { get; private set; }
    /// <summary>
    /// Before the first update, the text reads 0/20.
    /// </summary>
    public int maxCapacity { get; private set; } = 20;

    protected override void OnFirstRun()
    {
        SetupUI();
        viewButton?.Clicked += OnViewClicked;
    }

    protected override void OnDestroyed() => viewButton?.Clicked -= OnViewClicked;

    public void UpdateCapacityText(int current, int max)
    {
        currentCapacity = current;
        maxCapacity = max;
        capacityText.Text = $"{current}/{max}";
    }

    public void SetupUI() => UpdateCapacityText(currentCapacity, maxCapacity);

    static void OnViewClicked() => ServerLogger.Log("View button clicked");
}
