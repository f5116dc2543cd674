/*
 * Draws one row of the pass track and plays its changes. Build lays out the rail, the filled piece
 * of the line, the medal, the current-step markers and two tickets. InitBattlePassElement then
 * sets the row's state at once, after which BattlePassMain animates it with FillProcess,
 * LockReward and UnlockReward. Mark and Fill turn a share from 0 to 1 into scales, and serve both
 * the instant and the animated path.
 */
namespace Tavolix.Events;

/// <summary>One step of the pass: its number on the progress line, between a free and a premium ticket.</summary>
public sealed class BattlePassElement : Component
{
    const float Width = 940, Height = 260, Line = 26, Seconds = 0.1f;

    static readonly ShapeStyle rail = PassLook.Flat(0xFF22173F), filled = PassLook.Flat(0xFF8EDB52),
        bgNormal = Look.Colored(0xFF7E76B8, 0xFF4E468C).ForHeight(96) with { Form = Form.Capsule, Shine = default },
        bgGreen = bgNormal with { Top = Look.Go.Top, Bottom = Look.Go.Bottom };

    TweenHandle marking;

    public required BattlePassElementDetail FreeBattlePassElement { get; init; }
    public required BattlePassElementDetail PremiumBattlePassElement { get; init; }
    /// <summary>The row's piece of the progress line. It grows downwards.</summary>
    public required Node processRectTransform { get; init; }
    public required Shape Medal { get; init; }
    /// <summary>The markers of the current step: a line below it, and light on both lanes.</summary>
    public required Node lineLockCurrent { get; init; }
    public required Node Lights { get; init; }

    public bool isLockReward { get; private set; }

    public static BattlePassElement Build(Node list, BattlePassDetailConfig step)
    {
        int index = step.freeBattlePassDetail.rewardIndex;
        var row = Kit.Area(list, Width, Height).Named($"Step {index}");
        var lights = Kit.Icon(row, "pass/light").Size(Width, Height);
        lights.KeepsAspect = false;
        // The line goes on beyond both ends, where a pull uncovers the lanes.
        const float beyond = 800;
        if (index == BattlePassManager.LastStep) Kit.Body(row, Line + 16, beyond, rail).Bottom(-beyond);
        // Two units taller than the row, so that neighbouring pieces overlap and the rail shows no
        // seam between rows.
        Kit.Body(row, Line + 16, Height + 2, rail);
        if (index == 0) Kit.Body(Kit.Body(row, Line + 16, beyond, rail).Top(-beyond), Line, beyond, filled);
        // A holder without size, at the top edge of the row. Fill scales this node, not the
        // coloured piece inside, so the piece stretches from the top edge.
        var process = Kit.Area(row, 0, 0).Top(-2);
        Kit.Body(process, Line, Height + 2, filled).Top(0);
        var line = Kit.Body(row, Width, 10, PassLook.Flat(0xFFFFD65A)).Bottom(2);
        var medal = Kit.Body(row, 96, 96, bgNormal);
        Kit.Text(medal, $"{index}", Look.Number).Fill(new Edges(8, 0, 8, 8));
        // Tickets are 350 wide and sit 256 to either side, so each covers 81 to 431 from the
        // middle: clear of the medal, which reaches 48, and inside the half row of 470.
        return row.Add(new BattlePassElement
        {
            FreeBattlePassElement = BattlePassElementDetail.Build(row, step.freeBattlePassDetail).At(-256, 10),
            PremiumBattlePassElement = BattlePassElementDetail.Build(row, step.premiumBattlePassDetail).At(256, 10),
            processRectTransform = process,
            Medal = medal,
            lineLockCurrent = line.Node,
            Lights = lights.Node,
        });
    }

    public void InitBattlePassElement(bool isFilled, bool isCurrent)
    {
        // Rows are reused, so a tween from an earlier run could still write its share over the
        // state set below. Cancel before setting anything.
        Tween.CancelAll(this);
        isLockReward = isCurrent;
        Mark(isCurrent ? 1 : 0);
        Fill(isFilled ? 1 : 0);
        Medal.Style = isFilled ? bgGreen : bgNormal;
        FreeBattlePassElement.Init(isFilled);
        PremiumBattlePassElement.Init(isFilled);
    }

    /// <summary>Runs the line through the row. Halfway the step lights up and offers its rewards.</summary>
    public async Task FillProcess()
    {
        // Each half takes 0.1 seconds, so a row fills in 0.2. The buttons come from the manager's
        // saved state, not from this animation: a locked or claimed ticket gets none.
        await Tween.Run(0f, 0.5f, Seconds, Fill, Ease.Linear, this);
        Medal.Style = bgGreen;
        FreeBattlePassElement.SetUpEventButtonReceive();
        PremiumBattlePassElement.SetUpEventButtonReceive();
        foreach (var part in (Node[])[FreeBattlePassElement.Node, PremiumBattlePassElement.Node, Medal.Node]) part.Punch(0.1f);
        await Tween.Run(0.5f, 1f, Seconds, Fill, Ease.Linear, this);
    }

    /// <summary>Shows the markers of the current step.</summary>
    public void LockReward() => SetMarked(true);
    public void UnlockReward() => SetMarked(false);

    void SetMarked(bool isMarked)
    {
        // A row that InitBattlePassElement already marked ignores LockReward, so an opening
        // without new steps plays no marker animation.
        if (isLockReward == isMarked) return;
        isLockReward = isMarked;
        marking.Cancel();
        // Mark keeps the share in the lights' Y scale, so a change halfway, say at 0.4, goes on
        // from there without a jump. The previous tween must be cancelled first, or both would
        // write the share.
        marking = Tween.Run(Lights.LocalScale.Y, isMarked ? 1f : 0f, Seconds, Mark, owner: this);
    }

    /// <summary>
    /// The line widens sideways while the lights grow in height. At share 0 both are switched off.
    /// </summary>
    void Mark(float share)
    {
        lineLockCurrent.IsActive = Lights.IsActive = share > 0;
        lineLockCurrent.LocalScale = new(share, 1, 1);
        Lights.LocalScale = new(1, share, 1);
    }

    void Fill(float share)
    {
        processRectTransform.IsActive = share > 0;
        processRectTransform.LocalScale = new(1, share, 1);
    }
}
