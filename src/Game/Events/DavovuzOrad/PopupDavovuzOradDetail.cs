/*
 * Plays back what happened to the player's points. OnCreated builds the cells, and each OnEnabled
 * starts Open, which commits pending points, puts the marker where it was last shown, then
 * animates the fall and after it the climb that the manager reports. Input to the ladder is
 * blocked from the start of Open to its end. A restart or a closing screen stops the run through
 * the shared token source and the tweens' owner. MoveTo keeps marker, scroll position and sky in
 * step during both moves.
 */
namespace Tavolix.Events;

/// <summary>The ladder screen. It shows, as a climb or a fall, what has happened since it was last open.</summary>
public sealed partial class PopupDavovuzOradDetail : SingletonComponent<PopupDavovuzOradDetail>
{
    const int WinsToGo = 3503, AtTheTop = 3504, WeekIsOver = 3505;
    const float GlideSeconds = 0.5f, StepSeconds = 0.5f, Parallax = 0.125f;
    /// <summary>
    /// A fall's length depends on its points: ten take 0.8 seconds to drop and, if no climb
    /// follows, 0.3 seconds to rest (10 * 0.02 + 0.1). LandingPoints is how close to the end the
    /// landing begins.
    /// </summary>
    const float FallSecondsAPoint = 0.08f, RestSecondsAPoint = 0.02f, LandingPoints = 0.2f;

    readonly List<DavovuzOradCellUI> davovuzOradCellUIs = [];
    /// <summary>
    /// Belongs to the latest run of Open. StartNewSeason cancels the old source before it makes a
    /// new one, so that two runs do not both move the marker.
    /// </summary>
    CancellationTokenSource? sequence;

    public required ScrollView scrollRect { get; init; }
    public required Node Sky { get; init; }
    /// <summary>The ladder's foot, on which the cells stand.</summary>
    public required Node Foot { get; init; }
    /// <summary>Carries the climber and their points.</summary>
    public required Node moveTrans { get; init; }
    public required Label lblMovePoint { get; init; }
    /// <summary>Keeps the pointer off the ladder while something moves.</summary>
    public required Node blockScrollObj { get; init; }
    public required Label lblTime { get; init; }
    public required Label lblHint { get; init; }
    public required DavovuzOradCharacterControl CharacterControl { get; init; }

    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;
    static DavovuzOradSaveModel Week => Ladder.DavovuzOradSaveModel;

    protected override void OnCreated()
    {
        base.OnCreated();
        BuildCells();
        scrollRect.Scrolled += OnScrollRectChanged;
        Ladder.CountDown(lblTime, static () => Kit.Text(Words.Finished));
    }

    protected override void OnEnabled() => StartNewSeason();
    protected override void OnDisabled() => StopSequence();

    /// <summary>Lays the ladder out anew and shows the way to the player's points.</summary>
    public void StartNewSeason()
    {
        StopSequence();
        sequence = new();
        Open(sequence.Token).Forget();
    }

    void StopSequence()
    {
        // Both stops are needed: the token ends the waits, while the tweens of Climb and Fall get
        // no token and are found by their owner.
        sequence?.Cancel();
        Tween.CancelAll(this);
    }

    async Task Open(CancellationToken end)
    {
        // Without cells PlaceMarker would look up index -1 and throw.
        if (davovuzOradCellUIs.Count == 0) return;
        blockScrollObj.IsActive = true;
        moveTrans.IsActive = false;
        // Comes before CheckMovePoint, so that wins still pending count in this opening's climb.
        Ladder.SetPoint();
        // With an id of 2, cells 0 and 1 show as finished and cell 2 is the one being climbed.
        foreach (var cell in davovuzOradCellUIs) cell.ShowHasFinished(cell.Index < Week.id, Week.claimIDs.Contains(cell.Index));
        PlaceMarker(Week.id, Week.lastPoint);
        ShowHint(Week.id, Week.lastPoint);
        OnScrollRectChanged();
        await Wait.Seconds(0.25, end);
        moveTrans.IsActive = true;
        // True when the points shown lie above those of the milestone below, so the climber starts
        // between two milestones.
        CharacterControl.CheckStart(Week.lastPoint > Ladder.GetPoint(Week.id - 1));
        _ = scrollRect.GlideTo(moveTrans, GlideSeconds);

        var (fall, climb) = Ladder.CheckMovePoint();
        if (fall is not null) await Fall(fall.Value, end);
        // The rest belongs to a fall alone; when a climb follows, its own opening wait takes that
        // place.
        if (climb.Count > 0) await Climb(climb, end);
        else if (fall is { } drop) await Wait.Seconds(drop.Points * RestSecondsAPoint + 0.1, end);
        ShowHint(Week.id, Week.lastPoint);
        ShowLowestPrize();
        blockScrollObj.IsActive = false;
    }

    /// <summary>The next week waits for each of a finished week's prizes, so none may stay out of sight.</summary>
    void ShowLowestPrize()
    {
        // Cells are listed from the foot upward, so the first match is the lowest prize still to
        // be claimed.
        if (Ladder.IsFinished && davovuzOradCellUIs.Find(static cell => cell.btnClaim.Node.IsActive) is { } cell)
            _ = scrollRect.GlideTo(cell.btnClaim.Node, GlideSeconds);
    }

    async Task Climb(List<DavovuzOradRankPoint> steps, CancellationToken end)
    {
        await Wait.Seconds(0.5, end);
        CharacterControl.FlyUp();
        await Wait.Seconds(0.75, end);
        foreach (var step in steps)
        {
            // Each step takes the same half second, whether it covers one point or five.
            await Tween.Run((float)step.StartPoint, step.EndPoint, StepSeconds, point => MoveTo(step.Id, point), owner: this);
            if (step.Finised) davovuzOradCellUIs[step.Id].ShowReached();
            await Wait.Seconds(0.15, end);
        }
        // The caller passes at least one step, which the index from the end relies on. If the last
        // step stops short of its milestone, the climber stays in flight.
        CharacterControl.EndFlyUp(isFly: !steps[^1].Finised);
    }

    async Task Fall(DavovuzOradRankPoint fall, CancellationToken end)
    {
        await Wait.Seconds(1, end);
        CharacterControl.FlyFalse();
        await Wait.Seconds(0.5, end);
        bool hasLanded = false;
        await Tween.Run((float)fall.StartPoint, fall.EndPoint, fall.Points * FallSecondsAPoint, Drop, Ease.InCubic, owner: this);

        void Drop(float point)
        {
            MoveTo(fall.Id, point);
            // Drop runs on each update of the tween, so the flag lets the landing start once. In a
            // fall to 4, a point of 4.5 is still too high, and 4.1 starts it.
            if (hasLanded || point - fall.EndPoint > LandingPoints) return;
            hasLanded = true;
            CharacterControl.FlyFalseEnd();
        }
    }

    void MoveTo(int milestone, float point)
    {
        // The marker has to move first, since the scroll view is centred on it, and the sky then
        // follows the new scroll position.
        PlaceMarker(milestone, point);
        scrollRect.ShowInMiddle(moveTrans);
        OnScrollRectChanged();
    }

    void PlaceMarker(int milestone, float point)
    {
        // Above the last milestone there is no cell: the climber stands at its top.
        float height = davovuzOradCellUIs[Math.Min(milestone, davovuzOradCellUIs.Count - 1)].AnimMoveProgress(point);
        moveTrans.At(0, height);
        // The cast cuts off the fraction, so a climb from 3 to 4 shows 3 until it arrives.
        lblMovePoint.Text = $"{(int)point}";
    }

    /// <summary>
    /// A finished week is tested first, whatever the milestone. The cell count is tested before
    /// GetPoint, so the last case has a milestone to ask for: one at 10 points, seen from 4, leaves
    /// 6.
    /// </summary>
    void ShowHint(int milestone, int point) => lblHint.Text =
        Ladder.IsFinished ? Kit.Text(WeekIsOver)
        : milestone >= davovuzOradCellUIs.Count ? Kit.Text(AtTheTop)
        : Kit.Text(WinsToGo, Ladder.GetPoint(milestone) - point);

    /// <summary>
    /// Claim decides; if it returns false, nothing on the screen changes. With an id of 3, the
    /// prize of cell 2, the newest, waits 0.5 seconds, and older ones 0.1.
    /// </summary>
    async Task ClaimAction(DavovuzOradCellUI cell)
    {
        if (!Ladder.Claim(cell.Index)) return;
        cell.ShowClaimed();
        CharacterControl.ClaimReward();
        // The wait goes on when the screen is closed, so that a granted prize is always shown.
        await Wait.UnscaledSeconds(cell.Index + 1 == Week.id ? 0.5 : 0.1, Ladder.Life);
        await RewardManager.Instance.ShowRewardAtHome();
        // The screen may have been closed during the waits above, and then there is nothing to
        // scroll.
        if (IsRunning) ShowLowestPrize();
    }

    void OnScrollRectChanged()
    {
        // The sky moves an eighth of the scroll range, but no further than its own height beyond
        // the view, which would bare its edge. A range of 4000 gives 500, if the picture is that
        // much taller. Position 0 is the foot, and the clamp below holds the sky still beyond
        // either end.
        float way = Math.Min((scrollRect.Content.Rect.Height - ViewHeight) * Parallax, Sky.Rect.Height - ViewHeight);
        Sky.Bottom(-Math.Clamp(scrollRect.VerticalPosition, 0, 1) * way);
    }
}
