/*
 * Puts the pass's button on the home page and feeds it from the pass manager. Build assembles the
 * face, wires its time label, badge and new-mark into the component, and registers the node as the
 * page's icon target for this feature. The overrides then supply the on/off state, the remaining
 * time, the badge count and the window to open, so the button holds no pass state of its own.
 */
using R3;

namespace Tavolix.Events;

/// <summary>Leads from the home page to the pass, and counts the rewards that wait there.</summary>
public sealed class BattlePassBtn() : EventMenuBtn(FeatureName.BattlePass)
{
    public required Node notifyCountIcon { get; init; }
    public required Label textNotify { get; init; }

    protected override ReactiveProperty<bool> IsInitialize => BattlePassManager.Instance.IsInitialize;
    protected override ReactiveProperty<bool> IsFirstOpenEvent => BattlePassDataSave.Instance.IsFirstOpenEvent;

    public static void Build(LevelPage page)
    {
        var face = new HomeButton(page.Left, "pass", PassLook.Royal);
        var time = face.Caption();
        var badge = face.Badge("");
        face.As(new BattlePassBtn
        {
            TextTime = time.Label(), notifyCountIcon = badge.Node, textNotify = badge.Label(), newFeatureIcon = face.NewMark(),
        });
        page.IconTargets[FeatureName.BattlePass] = face.Button.Node;
    }

    protected override Task OpenWindow() => GameWindows.Modals.PushAsync<ModalBattlePass>(BattlePassDataSave.Instance.BattlePassIndexNext);

    protected override void UpdateTimeText() => TextTime.Text = BattlePassManager.Instance.FormatTimeRemaining();

    protected override void HandleNotificationLogic()
    {
        // Free and premium rewards count separately, and locked premium ones not at all: three
        // open, unclaimed steps give 3, or 6 once premium is bought.
        int count = BattlePassManager.Instance.CountUnclaimedRewards();
        notifyCountIcon.IsActive = count > 0 && IsFirstOpenEvent.Value;
        textNotify.Text = Phrase.Of($"{count}");
    }
}
