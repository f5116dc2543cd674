/*
 * Draws one chest of the bar and keeps its state. Build stacks the glow, the open and the closed
 * picture and the score label, but picks no state, so one of the three ShowXxx methods has to
 * follow. They all go through Show, which switches the pictures and keeps the rattle in step with
 * canClaim. Clicks are left to the user of Button.
 */
namespace Tavolix.Teams;

/// <summary>One of the three chests on the bar: closed, waiting to be opened, or emptied.</summary>
public sealed class TeamTreasureChestUI : Component
{
    const float Size = 160;

    TweenHandle rattle;

    /// <summary>1 to 3.</summary>
    public required int topIndex { get; init; }
    public required Node obj_open { get; init; }
    public required Node obj_close { get; init; }
    public required Node obj_canClaim { get; init; }
    public required Label lblScore { get; init; }
    public required Button Button { get; init; }
    public bool canClaim { get; private set; }

    public static TeamTreasureChestUI Build(Place bar, int number)
    {
        var chest = Kit.Area(bar, Size, Size).Named($"Chest{number}");
        var waiting = Kit.Icon(chest, "effects/glow", 2 * Size);
        waiting.Color = Look.Reward.Top;
        var (open, closed) = (Kit.Icon(chest, $"treasure/chest-{number}-open", Size), Kit.Icon(chest, $"treasure/chest-{number}", Size));
        Kit.Icon(open, "tick", 64).TopRight(-10, -6);
        // As a child of the glow, the badge comes and goes with it. The glow reaches 80 beyond the
        // chest on each side, so an inset of 56 puts the badge at the chest's corner.
        Kit.Badge(waiting).TopRight(Size / 2 - 24, Size / 2 - 24);
        chest.Touchable();
        chest.Add<ClickFeel>();
        return chest.Add(new TeamTreasureChestUI
        {
            topIndex = number, obj_open = open.Node, obj_close = closed.Node, obj_canClaim = waiting.Node, Button = chest.Add<Button>(),
            lblScore = Kit.Text(chest, "", Look.Small).Size(Size, 48).Bottom(-46),
        });
    }

    /// <param name="score">The team points that open it.</param>
    public void SetScore(int score) => lblScore.Text = $"{score}";

    public void ShowCannotClaim() => Show(isWaiting: false, isOpen: false);
    public void ShowCanClaim() => Show(isWaiting: true, isOpen: false);
    public void ShowHasClaim() => Show(isWaiting: false, isOpen: true);

    void Show(bool isWaiting, bool isOpen)
    {
        canClaim = isWaiting;
        obj_canClaim.IsActive = isWaiting;
        obj_open.IsActive = isOpen;
        obj_close.IsActive = !isOpen;
        // A repeated call with the same state leaves a running rattle alone instead of starting it
        // over.
        if (canClaim == rattle.IsActive) return;
        rattle.Cancel();
        // A cancelled rattle can stop in mid-swing, so the chest is set upright again.
        obj_close.Angle = 0;
        if (canClaim)
            rattle = Tween.Punch(0f, 5f, 0.5f, angle => obj_close.Angle = angle, vibrato: 2, ease: Ease.InOutQuad, owner: this,
                delay: 0.1f, loops: -1, loop: Loop.BackAndForth);
    }
}
