/*
 * Puts the race on the home page and opens the window that fits the run. Build assembles the
 * button, its countdown capsule and its badge; OnFirstRun connects the tap, the countdown and the
 * start of the event. The capsule is checked every frame, because a run or a lock can expire while
 * the page is open.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The race's button on the home page. It counts down the run, or the lock after a lost one.</summary>
public sealed class VurIdaMenuButton : Component
{
    public required Button MainButton { get; init; }
    /// <summary>The capsule that holds the countdown.</summary>
    public required Shape TextTime { get; init; }

    static VurIdaManager Race => VurIdaManager.Instance;
    static bool IsOnOffer => GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.VurIdaQuest) && !Race.IsTodayClaimed;

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Left, "vur-ida", Look.Colored(0xFFFFB03F, 0xFFE0502A)).NewWhile(new VurIdaNewNotification());
        page.IconTargets[FeatureName.VurIdaQuest] = face.Button.Node;
        face.Node.Add(new VurIdaMenuButton { MainButton = face.Button, TextTime = face.Caption().Hidden() });
        face.Node.Add(new VurIdaNotification { MainNotification = face.Badge().Node });
    }

    protected override void OnFirstRun()
    {
        MainButton.SetOnClickDestination(OpenWindow).RegisterTo(Life);
        // One label serves both countdowns. After a loss at 12:00 with a delay of 30 minutes, it
        // has 20 minutes left at 12:10.
        TextTime.Label().CountDown(static () => Race.IsStartEvent ? Race.TimeToEndEvent : Race.TimeToReInitEvent);
        VurIdaManager.FollowStart(ShowIfOnOffer, Life);
    }

    protected override void OnFrame() => TextTime.Node.IsActive = Race.IsStartEvent || !Race.CanStartEvent;

    void ShowIfOnOffer() => Node.IsActive = Race.IsInitialize && IsOnOffer;

    static async Task OpenWindow()
    {
        if (!IsOnOffer) return;
        var modals = GameWindows.Modals;
        // The running race is tested first, since CanStartEvent can be true during a run too: it
        // only asks for no lock.
        if (Race.IsStartEvent) await modals.PushAsync<ModalVurIda>(ModalVurIda.ModalState.ShowCurrentStage);
        else if (Race.CanStartEvent) await modals.PushAsync<ModalVurIdaStart>();
        else await modals.PushAsync<ModalVurIdaEnd>();
    }
}

/// <summary>Marks the button while a race can be started.</summary>
public sealed class VurIdaNotification : PolledNotification
{
    public override bool IsShow => VurIdaManager.Instance is { IsInitialize: true, IsStartEvent: false, CanStartEvent: true };
}
