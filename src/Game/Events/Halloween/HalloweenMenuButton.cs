/*
 * Keeps the home page's Halloween button and the event's bar on view together while the event runs
 * for a player who has started it and unlocked the feature. Build lays out both. The first run
 * then links clicks, countdowns and the double point flag, and OnFrame watches the clock for the
 * end of the event and of the double points. The flag itself lives in HalloweenDataSave, and the
 * bar's time label follows it.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Halloween's button on the home page. It shows and hides the event's bar with itself.</summary>
public sealed class HalloweenMenuButton : Component
{
    public required Button MainButton { get; init; }
    public required Label TextTime { get; init; }
    public required HomeBar HalloweenMainEvent { get; init; }

    Node DoublePointTimeObject => HalloweenMainEvent.Time.Node;
    Label DoublePointTimeText => HalloweenMainEvent.Time.Label();

    static HalloweenManager Manager => HalloweenManager.Instance;
    static HalloweenDataSave Save => HalloweenDataSave.Instance;
    /// <summary>
    /// Both halves are needed: in a week that is open but not joined, IsStartEvent is false and the
    /// button stays away although the time fits.
    /// </summary>
    static bool IsOn => Manager.IsStartEvent && Manager.IsBetweenEvent(DateTimeManager.UtcNow);

    public static Task OnClickButton() => GameWindows.Modals.PushAsync<ModalHalloween>();

    protected override void OnFirstRun()
    {
        MainButton.SetOnClickDestination(OnClickButton).RegisterTo(Life);
        HalloweenMainEvent.Button.SetOnClickDestination(OnClickButton).RegisterTo(Life);
        TextTime.CountDown(static () => Manager.Week.Left, static _ => Manager.FormatTimeRemaining());

        DoublePointTimeText.CountDown(
            static () => PlayerResourceManager.Instance.InfinityExtraRewardExpire, static _ => $"x2  {Manager.FormatDoublePointTimeRemaining()}");
        Save.isDoublePoint.Subscribe(isOn => DoublePointTimeObject.IsActive = isOn).RegisterTo(Life);
        HalloweenManager.FollowStart(ShowIfOpen, Life);
    }

    protected override void OnFrame()
    {
        // The clock is polled, since no event here tells that time has run out. With IsOn false,
        // ShowIfOpen can only hide the two nodes; showing them is left to FollowStart. Clearing
        // the double point flag makes the subscription in OnFirstRun hide its label.
        if (!IsOn) ShowIfOpen();
        else if (Save.isDoublePoint.Value && !Manager.IsBetweenDoublePointEvent(DateTimeManager.UtcNow)) Save.OnSetDoublePoint(false);
    }

    void ShowIfOpen() =>
        Node.IsActive = HalloweenMainEvent.Node.IsActive = IsOn && GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.Halloween);

    /// <summary>Builds the bar too.</summary>
    public static void Build(LevelPage page)
    {
        var bar = page.Bar(HalloweenLook.Pumpkin, HalloweenLook.Purple);
        // Stays hidden until ShowIfOpen decides for bar and button at once.
        bar.Node.Hidden();
        bar.Time.Size(230, 40);
        HalloweenProgressBar.Build(bar);

        var face = new HomeButton(page.Left, "halloween", HalloweenLook.Purple).NewWhile(new HalloweenNewNotification());
        face.Node.Add(new HalloweenNotification { MainNotification = face.Badge().Node });
        face.Node.Add(new HalloweenMenuButton { MainButton = face.Button, TextTime = face.Caption().Label(), HalloweenMainEvent = bar });
        page.IconTargets[FeatureName.Halloween] = bar.Icon.Node;
    }
}
