/*
 * Ties the hunt's manager to its home button and to the number on it. Build creates the button's
 * face, whose caption becomes timeFrame, and attaches the badge's condition. When the manager
 * reports its start, the button refreshes itself and pushes the claimable count through a shared
 * callback, which the condition turns into its reactive value.
 */
namespace Tavolix.Events;

/// <summary>The hunt's button on the home page: there while a week runs, and locked until the player reaches its level.</summary>
public sealed class RodudiVoduMenuBtn : MenuBtn
{
    public static readonly ShapeStyle Green = Look.Colored(0xFF6CCB86, 0xFF2B7F50);

    public required Shape timeFrame { get; init; }

    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    protected override void OnCreated()
    {
        SetOnClickDestination(static () => Hunt.ShowEventModal());
        RodudiVoduManager.FollowStart(OnRodudiVoduInit, Life);
    }

    void OnRodudiVoduInit()
    {
        Node.IsActive = Hunt.IsInitialize;
        SetUp(GameFeatureManager.Instance.GetFeatureUnlockLevel(FeatureName.RodudiVodu));
        timeFrame.Node.IsActive = CheckCanAction();
        Hunt.CountDown(timeFrame.Label());
        // The condition may have read its count before the hunt's data was ready, so it is sent
        // again here; without a listener the call is skipped.
        RodudiVoduNotificationCondition.OnRodudiVoduClaimCallback?.Invoke(Hunt.CheckHuntDone());
    }

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Left, "rodudi-vodu", Green);
        page.IconTargets[FeatureName.RodudiVodu] = face.Button.Node;
        face.Counting(new RodudiVoduNotificationCondition()).NewWhile(new RodudiVoduNewNotification());
        face.As(new RodudiVoduMenuBtn { timeFrame = face.Caption() });
    }
}

/// <summary>The number on the hunt's button: stages that are reached and not yet claimed.</summary>
public sealed class RodudiVoduNotificationCondition : ICountNotificationCondition
{
    static readonly PerWorld<Action<int>?> onClaim = new(() => null);

    /// <summary>
    /// Returned by reference, so that += and -= on the property change the stored delegate itself.
    /// </summary>
    public static ref Action<int>? OnRodudiVoduClaimCallback => ref onClaim.Value;

    public ReactiveValue<int> IsShowNotification { get; } = new();

    public void Initialize()
    {
        OnRodudiVoduClaimCallback += OnRodudiVoduClaim;
        // The callback only brings later counts, so the present one is read here.
        OnRodudiVoduClaim(RodudiVoduManager.Instance.CheckHuntDone());
    }

    public void Dispose() => OnRodudiVoduClaimCallback -= OnRodudiVoduClaim;

    void OnRodudiVoduClaim(int count) => IsShowNotification.Value = GameFeatureManager.Instance.IsFeatureUnlocked(FeatureName.RodudiVodu) ? count : 0;
}
