/*
 * Wires the pass window whenever its presenter is initialised, then marks the event as opened in
 * the save and hides the main menu's tab. The handlers are tied to the Open token and end when it
 * is cancelled, which also brings the tab back.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The season's steps and rewards. Opening it turns the stars won since into steps.</summary>
public sealed class ModalBattlePass : Modal<ModalBattlePassContext.UIPresenter>;

public static partial class ModalBattlePassContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnExit.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnInfo.SetOnClickDestination(OnOpenInfo).RegisterTo(Open);
            View.BattlePassMain.Init(Open);
            View.TimeRemainingText.Text = BattlePassManager.Instance.FormatTimeRemaining();
            BattlePassDataSave.Instance.IsFirstOpenEvent.Value = true;
            BattlePassDataSave.Instance.SaveData();
            UIMainMenuTab.DisableMainMenuTab?.Invoke();
            Open.Register(static () => UIMainMenuTab.ActiveMainMenuTab?.Invoke());
            // Skip(1) drops the value that a reactive property sends on subscribing; without it
            // Initialize would call itself again at once.
            BattlePassManager.Instance.Season.Skip(1).Subscribe(_ => Initialize(args).Forget()).RegisterTo(Open);
        }

        static Task OnOpenInfo() => GameWindows.Modals.PushAsync<ModalBattlePassInfo>();
    }
}
