/*
 * Runs the course window in its three states. The model takes the state and a callback from the
 * arguments, Initialize sets the texts, buttons and crowd to match, and DidPushEnter starts the
 * crowd's move after a win or a loss. Only when that move has ended does the button for Continue
 * appear, which leads to the prize, to the callback or to the menu.
 */
using R3;

namespace Tavolix.Events;

/// <summary>The course: where the run stands, or how the crowd moves after a won or lost level.</summary>
public sealed class ModalVurIda : Modal<ModalVurIdaContext.UIPresenter>
{
    public enum ModalState { ShowCurrentStage, ShowWinStage, ShowLoseStage }
}

public static partial class ModalVurIdaContext
{
    const double MoveDelay = 500;

    static VurIdaManager Race => VurIdaManager.Instance;

    public sealed class UIModel : IAModel
    {
        public ModalVurIda.ModalState ModalState { get; private set; }
        public Func<Task>? OnCloseCallback { get; private set; }

        public Task Initialize(Args args)
        {
            // Anything that is not a ModalState, null included, falls back to the enum's first
            // member, ShowCurrentStage.
            ModalState = args.Get<object>(0) is ModalVurIda.ModalState state ? state : default;
            OnCloseCallback = args.Get<Func<Task>>(1);
            return Task.CompletedTask;
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        /// <summary>
        /// Lets Continue act once per opening: the first tap sets it and Initialize clears it, so a
        /// second tap during the awaits below cannot close windows or run the callback again.
        /// </summary>
        bool isSkip;

        bool IsWin => Model.ModalState == ModalVurIda.ModalState.ShowWinStage;
        bool IsLoss => Model.ModalState == ModalVurIda.ModalState.ShowLoseStage;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            isSkip = false;
            View.ButtonClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.ButtonSkip.SetOnClickDestination(Continue).RegisterTo(Open);
            View.ButtonInfo.SetOnClickDestination(static () => GameWindows.Modals.PushAsync<ModalVurIdaTutorial>()).RegisterTo(Open);

            View.DefaultGroup.IsActive = View.ButtonClose.Node.IsActive = !IsWin && !IsLoss;
            View.WinGroup.IsActive = IsWin;
            View.LoseGroup.IsActive = IsLoss;
            View.ButtonInfo.Node.IsActive = !IsLoss;
            View.ButtonSkip.Node.IsActive = false;
            // The window closes with the run's day, but a win or a fall is shown to its end.
            Action? dayEnds = IsWin || IsLoss ? null : () => CloseAsync().Forget();
            View.TextTime.CountDown(static () => Race.TimeToEndEvent, Countdown.WithLeft, dayEnds);
            View.Host.Play(IsWin ? "happy" : IsLoss ? "sad" : "wave", loop: true);
            // A win is counted already: the crowd starts one pot back.
            View.VurIdaAvatarManager.InitStage(Race.CurrentStage.Value - (IsWin ? 1 : 0));
        }

        public override void DidPushEnter(Args args)
        {
            InGameAdsController.EventHideBanner?.Invoke();
            if (IsWin || IsLoss) ShowMove().Forget();
        }

        /// <summary>
        /// Awaiting the move keeps the player from leaving in the middle of it: the button comes
        /// after 500 ms plus the whole animation.
        /// </summary>
        async Task ShowMove()
        {
            await Wait.Ms(MoveDelay, Open);
            await (IsWin ? View.VurIdaAvatarManager.MoveToNextStage() : View.VurIdaAvatarManager.MoveToLoseStage());
            View.ButtonSkip.PopIn();
        }

        async Task Continue()
        {
            if (isSkip) return;
            isSkip = true;
            // The win that brings the stage to 7 opens the prize's window instead, and the
            // callback is dropped because that window leads home itself. A win at stage 3 goes on
            // below.
            if (Race.IsCompleteEvent)
            {
                await GameWindows.Modals.OpenAsync<ModalVurIdaClaimReward>();
                return;
            }
            await GameWindows.Modals.PopAllAsync();
            // Without a callback the conditional call yields null, and the player returns to the
            // menu.
            await (Model.OnCloseCallback?.Invoke() ?? GameManager.Instance.BackToMenu());
        }
    }
}
