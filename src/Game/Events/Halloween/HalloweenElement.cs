/*
 * Shows one milestone as a row in the event's list. InitData compares the row's milestone with the
 * saved progress and from that sets the numbers, the bar and the marks for reached, current or
 * still ahead. Clicks only wobble the prize or open its details; nothing is paid here. Build
 * creates both looks of the row at once, and InitData switches between them.
 */
using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>One milestone of the ladder: its number, the points that it takes, and its prize.</summary>
public sealed class HalloweenElement : SlotBase<HalloweenRewardConfig>
{
    public const float Height = 190;
    const float PunchStrength = 0.1f;

    /// <summary>
    /// The running shake. Both click handlers test it, so clicks during a shake do nothing.
    /// </summary>
    TweenHandle effect;

    public required Label milestoneText { get; init; }
    public required Slider Progress { get; init; }
    public required Label ProgressText { get; init; }
    public required RewardRing Prize { get; init; }
    public required Button btnPressReward { get; init; }
    /// <summary>Lights up the milestone being filled.</summary>
    public required Node glowLight { get; init; }
    public required Node lockObject { get; init; }
    public required Node claimObject { get; init; }
    public required Node greenBtnObject { get; init; }
    public required Node purpleBtnObject { get; init; }

    public override void InitData(HalloweenRewardConfig milestone)
    {
        base.InitData(milestone);
        var at = HalloweenProgress.Saved;
        // The saved milestone is the last one reached, and the saved points belong to the one
        // after it. With milestone 3 and 40 points saved, rows 1 to 3 are full, row 4 shows 40 and
        // row 5 shows 0.
        bool isReached = at.Milestone >= milestone.Milestone, isCurrent = at.Milestone + 1 == milestone.Milestone;
        int point = isReached ? milestone.Point : isCurrent ? at.Point : 0;

        milestoneText.Text = $"{milestone.Milestone}";
        ProgressText.Text = $"{point}/{milestone.Point}";
        // The float floor avoids whole-number division and division by zero: 40 of 100 gives 0.4.
        Progress.Value = point / Math.Max(milestone.Point, 1f);
        Prize.Show(milestone.Reward, milestone.IsSpecialReward ? milestone.SpecialRewardIcon : null);
        Prize.InfoMark.IsActive = !isReached;
        // Off only for a special prize that is not reached yet. This button lies over the prize,
        // so without it a click can get to the prize's own detail button.
        btnPressReward.Node.IsActive = isReached || !milestone.IsSpecialReward;
        glowLight.IsActive = isCurrent;
        // The two pairs are opposites, so a row shows either lock and green medal or tick and
        // purple medal.
        lockObject.IsActive = greenBtnObject.IsActive = !isReached;
        claimObject.IsActive = purpleBtnObject.IsActive = isReached;
    }

    protected override void OnFirstRun()
    {
        btnPressReward.SetOnClickDestination(Wobble).RegisterTo(Life);
        Prize.showRewardDetailBtn.SetOnClickDestination(ShowDetail).RegisterTo(Life);
    }

    void ShowDetail()
    {
        // Tested before Wobble, which itself makes the effect active.
        if (!effect.IsActive) Prize.ShowRewardDetail();
        Wobble();
    }

    void Wobble()
    {
        if (effect.IsActive) return;
        Prize.Node.Punch(PunchStrength);
        // Only the Z angle shakes. As the shake does not fade out, it can stop at a slant, and
        // onDone sets the lock straight.
        effect = Tween.Shake(Vector3.Zero, new(0, 0, 30), 0.3f, turn => lockObject.Angle = turn.Z,
            fadeOut: false, owner: this, onDone: () => lockObject.Angle = 0);
    }

    public static HalloweenElement Build(Node list)
    {
        const float plateWidth = 690, plateHeight = 156, medal = 104;
        var row = Kit.Area(list, 860, Height).Named("Milestone");
        Kit.Icon(row, "halloween/vine").Size(150, Height).Left(0);
        var plate = Kit.Body(row, plateWidth, plateHeight, HalloweenLook.Night.ForHeight(plateHeight)).Right(8);
        // As large as the plate and added before its contents, so it lights the row from behind
        // them.
        var glow = Kit.Body(plate, plateWidth, plateHeight, HalloweenLook.Orange.ForHeight(plateHeight) with { Rim = Look.Cream, RimWidth = 5 });
        Kit.Icon(plate, "halloween/web", 120).TopLeft(8, 8);

        var place = Kit.Area(row, 150, medal).Left(0);
        // Both medals share one place, which works because InitData leaves just one of them
        // active.
        var green = Festival.Medal(place, Look.Go, medal);
        var purple = Festival.Medal(place, HalloweenLook.Purple, medal);
        var bar = Kit.Bar(plate, 360, 54).Left(96, 4);
        Kit.Icon(bar, HalloweenLook.Pumpkin, 96).Left(-56, 4);
        var stand = Kit.Area(plate, 170, 170).Right(26, 6);
        Kit.Icon(stand, "halloween/moon", 176);
        var prize = RewardRing.Build(stand, 170, iconSize: 180);
        // Slightly larger than the prize ring and added after it, so that it takes the click
        // first.
        var press = Kit.Area(stand, 180, 180).Touchable();
        return row.Add(new HalloweenElement
        {
            milestoneText = Kit.Text(place, "", Look.Number with { Size = 50 }).Size(84, 70).At(0, 5),
            Progress = bar,
            ProgressText = Kit.Text(bar, "", Look.Small).Fill(),
            Prize = prize,
            btnPressReward = press.Add<Button>(),
            glowLight = glow.Node,
            lockObject = Kit.Icon(stand, "lock", 60).TopRight(-24, 0).Node,
            claimObject = Kit.Icon(stand, "tick", 78).TopRight(-30, -4).Node,
            greenBtnObject = green.Node,
            purpleBtnObject = purple.Node,
        });
    }
}
