/*
 * Draws one milestone of the ladder and switches it between not reached, waiting to be claimed and
 * claimed. Build creates the parts once; ShowHasFinished sets them to a state without effects,
 * while ShowReached and ShowClaimed set the same state and then animate it. AnimMoveProgress fills
 * the track during a climb or fall and tells the caller how high that point lies. Milestones and
 * points are read from the ladder's manager, which must exist before a cell is built.
 */
using R3;

namespace Tavolix.Events;

/// <summary>One milestone: the stretch of track that leads up to it and, at its upper edge, a cloud to land on and the prize.</summary>
public sealed class DavovuzOradCellUI : Component
{
    public const float Height = 440, TrackX = -40, LandingX = -290;
    const float PopSeconds = 0.5f;

    public required int Index { get; init; }
    public required Slider sldProgress { get; init; }
    public required Button btnClaim { get; init; }
    /// <summary>The prize box; a tap shows what it holds.</summary>
    public required Button btnBox { get; init; }
    public required Image imgPrize { get; init; }
    public required Node finisedObj { get; init; }
    public required Node activePoint { get; init; }
    /// <summary>Shines behind a prize that waits.</summary>
    public required Node boxUnlock { get; init; }
    public required Particles fxActive { get; init; }

    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;

    protected override void OnCreated() => btnBox.SetOnClickDestination(BoxAction).RegisterTo(Life);

    /// <summary>
    /// A prize waits only while the milestone is finished and unclaimed; that alone shows the claim
    /// button and the shine. The track is set to full or empty here, so a partly climbed milestone
    /// needs AnimMoveProgress afterwards.
    /// </summary>
    public void ShowHasFinished(bool hasFinished, bool hasClaimed)
    {
        activePoint.IsActive = hasFinished;
        btnClaim.Node.IsActive = boxUnlock.IsActive = hasFinished && !hasClaimed;
        finisedObj.IsActive = hasClaimed;
        imgPrize.Picture = BoxPicture(Index, isOpen: hasClaimed);
        sldProgress.Value = hasFinished ? 1 : 0;
    }

    /// <summary>Fills the track up to that many points of the whole ladder.</summary>
    /// <returns>How far above the ladder's foot that is.</returns>
    public float AnimMoveProgress(float point)
    {
        // With 10 points below this milestone and 5 wins to climb, point 12 fills (12 - 10) / 5 =
        // 0.4; at index 2 that is 2.4 * 440 = 1056 above the foot. Math.Max avoids a division by
        // zero.
        sldProgress.Value = (point - Ladder.GetPoint(Index - 1)) / Math.Max(Ladder.Milestones[Index].winStreak, 1);
        return (Index + sldProgress.Value) * Height;
    }

    public void ShowReached()
    {
        // The state comes first, since it activates the nodes that then pop in.
        ShowHasFinished(hasFinished: true, hasClaimed: false);
        btnClaim.Node.PopIn(PopSeconds);
        activePoint.PopIn(PopSeconds);
        fxActive.Play();
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUINewObject, 0);
    }

    public void ShowClaimed()
    {
        ShowHasFinished(hasFinished: true, hasClaimed: true);
        finisedObj.PopIn(PopSeconds);
        fxActive.Play();
    }

    public void OnClosePopupClaim() { }

    void BoxAction() => PopupListBonusItemUI.ShowAt(btnBox, Ladder.Milestones[Index].winPrizeItems);

    // The boxes get richer on the way up, and the last one is the treasure.
    static Picture BoxPicture(int index, bool isOpen)
    {
        // Whole-number division spreads kinds 1 to 3 below the top: of ten milestones, indexes 0
        // to 2 give 1, 3 to 5 give 2, 6 to 8 give 3 and 9 gives 4. A single milestone counts as
        // the last, so nothing is divided by zero.
        int count = Ladder.Milestones.Count, kind = index == count - 1 ? 4 : 1 + 3 * index / (count - 1);
        return Kit.Picture($"davovuz/box-{kind}{(isOpen ? "-open" : "")}");
    }

    public static DavovuzOradCellUI Build(Place ladder, int index)
    {
        const float track = 46, prizeX = 245;
        var cell = Kit.Area(ladder, PopupDavovuzOradDetail.Width, Height).Named($"Milestone {index}");
        // Turned upright, the bar reaches 23, half its thickness, past both ends of the cell.
        var bar = Kit.Bar(cell, Height + track, track, Look.Reward).At(TrackX, 0).Turn(90);
        int wins = Ladder.Milestones[index].winStreak;
        // The more ticks, the finer they are.
        float tick = Math.Min(20, Height / 2 / Math.Max(wins, 1));
        for (int win = 1; win < wins; win++)
            Kit.Body(cell, 66, tick, Look.Panel with { Form = Form.Capsule, OutlineWidth = tick / 4, Rim = default, Shadow = default })
                .At(TrackX, Height * win / wins - Height / 2);

        var top = Kit.Area(cell, 0, 0).At(0, Height / 2);
        Kit.Icon(top, "davovuz/cloud").NativeSize().At(LandingX, -30);
        Medal(top, Look.Second);
        // Lies exactly over the plain medal, so switching activePoint off uncovers that one.
        var reached = Medal(top, Look.Reward);
        Kit.Text(top, $"{Ladder.GetPoint(index)}", Look.Heading with { Size = 52 }).Size(84, 70).At(TrackX, 5);

        Kit.Icon(top, "davovuz/island").NativeSize().At(prizeX, -110);
        var light = Kit.Icon(top, "davovuz/shine", 380).At(prizeX, 40);
        var box = Kit.Icon(top, "gift", 220).At(prizeX, 42).Named($"Box {index}");
        box.BlocksPointer = true;
        box.Add<ButtonBehaviour>();
        return cell.Add(new DavovuzOradCellUI
        {
            Index = index,
            sldProgress = bar,
            btnBox = box.Node.GetOrAdd<Button>(),
            imgPrize = box,
            activePoint = reached.Node,
            boxUnlock = light.Node,
            finisedObj = Kit.Icon(top, "tick", 100).At(prizeX + 100, -40).Node,
            btnClaim = Kit.Button(top, Look.Go, Words.Claim, width: 280, height: 104).At(prizeX, -116),
            fxActive = Festival.Sparkles(top).At(prizeX, 40),
        });

        static Shape Medal(Node top, ShapeStyle style) => Festival.Medal(top, style with { Rim = Look.Cream, RimWidth = 5 }, 116).At(TrackX, 0);
    }
}
