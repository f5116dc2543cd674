/*
 * Keeps the ladder's entry on the home page up to date. Once a second OnFrame reads the manager
 * and the saved week, and from them decides whether the button, its timer, its badge and its mark
 * show. A click goes to EventAction, which picks a popup by the event's status. AddPoint commits
 * pending points through the manager and plays the counter's hop. Build puts the visible button
 * together and adds this component to the same column.
 */
using System.Numerics;

namespace Tavolix.Events;

/// <summary>The ladder's button on the home page. It is a component of the column, since a hidden button could not show itself again.</summary>
public sealed class HomeButtonDavovuzOrad : SingletonComponent<HomeButtonDavovuzOrad>
{
    /// <summary>
    /// Unscaled seconds until the next refresh. It starts at zero and does not run down before the
    /// manager is initialized, so the first ready frame refreshes at once.
    /// </summary>
    float untilUpdate;

    public required MenuBtn MenuBtn { get; init; }
    public required Shape timeObj { get; init; }
    public required Shape notifiOBj { get; init; }
    public required Node notiUnlockEvent { get; init; }
    /// <summary>The "+3" that hops into the button.</summary>
    public required Label lblCounter { get; init; }

    static DavovuzOradManager Ladder => DavovuzOradManager.Instance!;
    static DavovuzOradSaveModel Week => Ladder.DavovuzOradSaveModel;

    protected override void OnFirstRun()
    {
        MenuBtn.SetUp(GameFeatureManager.Instance.GetFeatureUnlockLevel(FeatureName.Capybara));
        MenuBtn.SetOnClickDestination(EventAction);
        Ladder.CountDown(timeObj.Label(), static () => Kit.Text(Words.Claim));
    }

    protected override void OnFrame()
    {
        if (!Ladder.IsInitialize) return;
        untilUpdate -= Time.UnscaledDelta;
        if (untilUpdate > 0) return;
        untilUpdate = 1;
        MenuBtn.Node.IsActive = Ladder.EventActive();
        timeObj.Node.IsActive = Ladder.IsEventUnlock();
        int prizes = Ladder.GetNumbNotifi();
        // A prize count goes before "!": two prizes give "2", while no prizes and a tempPoint of 3
        // give "!".
        notifiOBj.Node.IsActive = prizes > 0 || Week.curPoint != Week.lastPoint || Week.tempPoint > 0;
        notifiOBj.Label().Text = prizes > 0 ? Phrase.Of($"{prizes}") : "!";
        // Needs zero prizes, so the mark never stands beside a prize count.
        notiUnlockEvent.IsActive = prizes == 0 && Week.startNewSeason;
    }

    public void UpdateProgress() { }

    /// <summary>
    /// The discard lets a switch expression stand as a statement, and the cast in the last arm
    /// gives the three popup types a common one. Any status but the two named opens the ladder
    /// itself.
    /// </summary>
    static void EventAction() => _ = Week.eventStatus switch
    {
        EventStatus.NotJoined => HomePopupController.Open<PopupSystemDavovuzOradStart>(),
        EventStatus.Joinning => HomePopupController.Open<PopupSystemDavovuzOradInfo>(),
        _ => (BasePopup)HomePopupController.Open<PopupSystemDavovuzOrad>(),
    };

    /// <summary>Commits the pending wins, and lets their number hop into the button.</summary>
    public void AddPoint()
    {
        if (!Ladder.EventActive() || Week.tempPoint <= 0) return;
        // Read before SetPoint commits the points, so the label tells what was pending.
        lblCounter.Text = $"+{Week.tempPoint}";
        Ladder.SetPoint();
        var counter = lblCounter.Node;
        var start = new Vector3(-170, 0, 0);
        // An earlier hop may still be under way. It is cancelled first, and then place, scale and
        // visibility are set anew, so that each hop starts from the same state.
        Tween.CancelAll(this);
        counter.IsActive = true;
        counter.LocalPosition = start;
        counter.LocalScale = Vector3.Zero;
        // The waits and tweens add up to 1.7 seconds (0.15 + 0.65 + 0.2 + 0.4 + 0.3), after which
        // the counter is hidden and the sound plays.
        new Sequence().Wait(0.15f)
            .Then(() => Tween.Run(0f, 1f, 0.65f, Scale, Ease.OutBack)).Wait(0.2f)
            .Then(() => Tween.Jump(start, Vector3.Zero, 80, 0.4f, at => counter.LocalPosition = at))
            .Then(() => Tween.Run(1f, 0f, 0.3f, Scale, Ease.InBack))
            .Call(() => counter.IsActive = false)
            .Call(static () => AudioManager.Instance.PlaySoundFx("sfx-ladder-points", 0))
            .Run(owner: this, unscaled: true);

        void Scale(float scale) => counter.LocalScale = new Vector3(scale);
    }

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Right, "capybara", Look.Second).NewWhile(new JustUnlocked());
        face.Node.Hidden();
        face.Button.Named("Ladder");
        page.IconTargets[FeatureName.Capybara] = face.Button.Node;
        page.Right.Add(new HomeButtonDavovuzOrad
        {
            timeObj = face.Caption(),
            notifiOBj = face.Badge(),
            notiUnlockEvent = face.NewMark(),
            MenuBtn = face.As(new MenuBtn()),
            lblCounter = Kit.Text(face.Button, "", Look.Title).Size(160, 110).Hidden(),
        });
    }

    sealed class JustUnlocked() : JustUnlockedCondition(FeatureName.Capybara);
}
