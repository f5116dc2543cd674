/*
 * Puts the festival's button on the home page and shows the time left beneath it. Build makes the
 * face and attaches this component, whose first run sets the unlock level and the click, then
 * hands ShowIfOpen to FollowStart.
 */
namespace Tavolix.Events;

/// <summary>The festival's button on the home page. It is there while the festival runs, and locked until levels serve cakes.</summary>
public sealed class MoonCakeMenuButton : MenuBtn
{
    public required Label TextTime { get; init; }

    static MoonCakeManager Manager => MoonCakeManager.Instance;

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SetUp(GameFeatureManager.Instance.GetFeatureUnlockLevel(FeatureName.MoonCake));
        SetOnClickDestination(Manager.ShowEventModal);
        MoonCakeManager.FollowStart(ShowIfOpen, Life);
    }

    void ShowIfOpen()
    {
        // IsInitialize is decided once, when the manager starts, and stays true past the end, so
        // the end is tested separately.
        Node.IsActive = Manager is { IsInitialize: true, IsEventEnded: false };
        TextTime.CountDown(static () => Manager.TimeToEventEnd, ended: () => Node.IsActive = false);
    }

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Left, "moon-cake", MoonCakeLook.Jade).Counting(new MoonCakeNotificationCondition());
        page.IconTargets[FeatureName.MoonCake] = face.Button.Node;
        face.As(new MoonCakeMenuButton { TextTime = face.Caption().Label() });
    }
}
