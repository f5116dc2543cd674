/*
 * Replays the player's progress each time the pass window opens. Init notes the old step and
 * stars, lets the manager spend and save them, and sets up the rows in their old state.
 * UpdateProcessBar then counts the stars into the bar, starts the glide to the current step, fills
 * the newly reached rows in order and moves the marker. The token given to Init ends the
 * subscriptions and stops the sequence between its steps.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The body of the pass window. Opening it turns the stars into steps and saves them at once; the animations only show that.</summary>
public sealed class BattlePassMain : Component
{
    const float TickSeconds = 0.1f;

    public required ScrollView ScrollRect { get; init; }
    public required Button BtnPremiumPass { get; init; }
    public required Button BtnActivePremiumPass { get; init; }
    public required Slider ProcessCurrentBar { get; init; }
    public required Label VantryStarText { get; init; }
    public required Label ProcessNextText { get; init; }
    /// <summary>Lies behind the last step's number once the track is complete.</summary>
    public required Node BgProcessGreen { get; init; }
    public required Node Star { get; init; }
    public required Puppet Host { get; init; }

    /// <summary>The rows, by step.</summary>
    public List<BattlePassElement> BattlePassElementsPool { get; } = [];

    static BattlePassManager Pass => BattlePassManager.Instance;
    static BattlePassDataSave Save => BattlePassDataSave.Instance;
    static int LastStep => BattlePassManager.LastStep;

    public void Init(CancellationToken open)
    {
        // Both values must be read before SpendStars overwrites them. With step 3, 12 stars and
        // the next steps costing 5 each, it saves step 5 and, if step 6 costs more than 2, 2
        // stars, while the animation still starts from step 3 and 12.
        int step = Save.CurrentIndexProcessBar;
        int stars = Save.CurrentVantryStar;
        Pass.SpendStars();

        BtnPremiumPass.SetOnClickDestination(OnPremiumPass).RegisterTo(open);
        BtnActivePremiumPass.SetOnClickDestination(OnPremiumPass).RegisterTo(open);
        // A reactive property sends its current value on subscribing. Skip(1) drops that, so a
        // purchase made before this opening does not break the locks again.
        BattlePassDataManager.Instance.BattlePassPremiumActive.Skip(1).Subscribe(UnlockPremiumPass).RegisterTo(open);

        // The rows above the highest claimed reward are filled anew, with an animation, at each opening.
        int indexMaxBattlePassCollected = step >= LastStep ? LastStep : Pass.HighestClaimedStep();
        foreach (var (index, config) in BattlePassManager.Steps.Index())
        {
            // Rows are built only at the first run and reused later. Steps come in order, so a
            // missing row is exactly the next one to append.
            if (index == BattlePassElementsPool.Count) BattlePassElementsPool.Add(BattlePassElement.Build(ScrollRect.Content, config));
            // The marker goes on the old step, since UpdateProcessBar moves it later. With rewards
            // claimed up to step 2 and step 5 reached, rows 0 to 2 start filled and 3 to 5 fill by
            // animation.
            BattlePassElementsPool[index].InitBattlePassElement(isFilled: index <= indexMaxBattlePassCollected, isCurrent: index == step);
        }
        ScrollRect.ShowInMiddle(BattlePassElementsPool[0].Node);
        ScrollRect.IsEnabled = false;
        UpdateProcessBar(step, stars, indexMaxBattlePassCollected, open).Forget();
    }

    public static Task OnPremiumPass() =>
        Pass.IsPremiumOnSale ? GameWindows.Modals.PushAsync<ModalConfirmBattlePass>() : Task.CompletedTask;

    /// <summary>
    /// Checked each frame because the sale can end while the window is open, by a purchase or by
    /// the season's end.
    /// </summary>
    protected override void OnFrame() => BtnActivePremiumPass.Node.IsActive = Pass.IsPremiumOnSale;

    void UnlockPremiumPass(bool active)
    {
        // The property also turns false, when a new season begins; that must not unlock anything.
        if (!active) return;
        Host.Cheer();
        foreach (var row in BattlePassElementsPool) row.PremiumBattlePassElement.UnlockElement();
    }

    async Task UpdateProcessBar(int from, int stars, int indexMaxBattlePassCollected, CancellationToken open)
    {
        await UpdateProcessVantryStar(from, stars, open);
        // Not awaited, so the list glides while the rows fill.
        ScrollToContent(open).Forget();
        int current = Math.Min(Save.CurrentIndexProcessBar, LastStep);
        if (current != from) BattlePassElementsPool[Math.Min(from, LastStep)].UnlockReward();
        for (int step = indexMaxBattlePassCollected + 1; step <= current; step++)
        {
            await BattlePassElementsPool[step].FillProcess();
            open.ThrowIfCancellationRequested();
        }
        BattlePassElementsPool[current].LockReward();
    }

    /// <summary>Counts the stars into the bar one by one, beginning at 0.</summary>
    async Task UpdateProcessVantryStar(int step, int stars, CancellationToken open)
    {
        int required = AimAt(step + 1);
        int counted = 0;
        // Follows the same thresholds as SpendStars. If step 4 needs 5 stars and step 5 needs 6, 7
        // stars from step 3 run to 5/5, empty the bar and end at 2/6. Stars beyond the last step
        // are not counted.
        for (int left = stars; left > 0 && step < LastStep; left--)
        {
            counted++;
            await Tween.Run(ProcessCurrentBar.Value, counted / (float)required, TickSeconds, at => ProcessCurrentBar.Value = at, Ease.Linear, this);
            open.ThrowIfCancellationRequested();
            VantryStarText.Text = $"{counted}/{required}";
            Star.Punch(0.2f);
            if (counted < required) continue;
            step++;
            counted = 0;
            required = AimAt(step + 1);
            if (step < LastStep) ProcessNextText.Node.Parent!.Punch(0.15f);
        }
    }

    /// <summary>Empties the bar for a step, or leaves it full beyond the last.</summary>
    /// <returns>The stars that the step needs.</returns>
    int AimAt(int step)
    {
        // The aim is one past the reached step, so on a finished track it exceeds LastStep. It is
        // then clamped: the last number stays, with a full bar.
        bool isComplete = step > LastStep;
        int required = BattlePassManager.Steps[Math.Min(step, LastStep)].requireVantryStar;
        BgProcessGreen.IsActive = isComplete;
        ProcessNextText.Text = $"{Math.Min(step, LastStep)}";
        ProcessCurrentBar.Value = isComplete ? 1 : 0;
        VantryStarText.Text = $"{(isComplete ? required : 0)}/{required}";
        return required;
    }

    async Task ScrollToContent(CancellationToken open)
    {
        int next = Save.BattlePassIndexNext;
        if (next > 2)
        {
            await Wait.Frame(open);
            // Longer ways get more time. With a LastStep of 30, next values 3 to 9 take 0.5
            // seconds, 10 to 28 take 0.75 and higher ones 1. The target is row next - 1, the step
            // reached last.
            float seconds = next < 10 ? 0.5f : next < LastStep - 1 ? 0.75f : 1;
            await ScrollRect.GlideTo(BattlePassElementsPool[Math.Min(next - 1, LastStep)].Node, seconds, Ease.OutBack);
        }
        ScrollRect.IsEnabled = true;
    }
}
