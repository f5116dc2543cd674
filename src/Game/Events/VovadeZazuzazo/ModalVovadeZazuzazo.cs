using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>The next six pans of the chain. The first can be taken; then the row moves on like a conveyor.</summary>
public sealed class ModalVovadeZazuzazo : Modal<ModalVovadeZazuzazoContext.UIPresenter>;

public static partial class ModalVovadeZazuzazoContext
{
    public sealed class UIModel : IAModel
    {
        /// <summary>The row is moving, and takes no taps.</summary>
        public bool IsAnimating { get; set; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        const float ShrinkSeconds = 0.3f, Outside = 1000;

        static VovadeZazuzazoManager Chain => VovadeZazuzazoManager.Instance;
        static VovadeZazuzazoDataSave Save => VovadeZazuzazoDataSave.Instance;
        List<ElementVovadeZazuzazo> Row => View.elementVovadeZazuzazos;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            Model.IsAnimating = false;
            InitElementVovadeZazuzazo(Save.currentRewardIndex.Value);
            Row[0].UnlockElement(500, Open).Forget();
            View.Finished.IsActive = Chain.IsCompleteEvent;
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.BtnExit.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.TextTimeRemaining.Text = Chain.FormatTimeRemaining();
            Save.currentRewardIndex.Skip(1).Subscribe(index => OnSetupNextPan(index).Forget()).RegisterTo(Open);
            Save.IsFirstOpenEvent.Value = true;
            Save.SaveData();
        }

        // A player who closes the window during the animation still sees the reward.
        public override void DidPopExit(Args args)
        {
            if (Model.IsAnimating) RewardManager.Instance.ShowReward().Forget();
        }

        static VovadeZazuzazoRewardConfig? PanAt(int index) => VovadeZazuzazoManager.Pans.ElementAtOrDefault(index);

        void InitElementVovadeZazuzazo(int startIndex)
        {
            foreach (var (slot, pan) in Row.Index())
            {
                pan.Init(PanAt(startIndex + slot));
                pan.Node.Rect.Offset = View.panTargetLocalPositions[slot];
                pan.receiveItemBtn.SetOnClickDestination(OnReceiveReward).RegisterTo(Open);
            }
        }

        void OnReceiveReward()
        {
            if (!Model.IsAnimating) Chain.TakeNextPan();
        }

        /// <param name="first">The place in the chain of the pan that comes to the front.</param>
        async Task OnSetupNextPan(int first)
        {
            var open = Open;
            var taken = Row[0];
            Model.IsAnimating = true;
            View.Host.Cheer();
            await taken.receiveItemBtn.Node.ScaleTo(0, ShrinkSeconds, Ease.InBack);
            await taken.Node.ScaleTo(0, ShrinkSeconds, Ease.InBack);
            open.ThrowIfCancellationRequested();

            // The row waits until the reward no longer covers it.
            await RewardManager.Instance.ShowReward();
            await Wait.While(static () => GameWindows.Activities.IsShown<ActivityShowReward>(), open);

            MovePanToEnd(taken, PanAt(first + Row.Count - 1));
            await ResetAllPanPosition(open);
            View.Finished.IsActive = Chain.IsCompleteEvent;
            Model.IsAnimating = false;
        }

        /// <summary>Refills the taken pan and puts it outside the screen, behind the last one.</summary>
        void MovePanToEnd(ElementVovadeZazuzazo taken, VovadeZazuzazoRewardConfig? contents)
        {
            Row.Remove(taken);
            Row.Add(taken);
            taken.Init(contents);
            taken.Node.Rect.Offset = View.panTargetLocalPositions[^1] + Vector2.UnitX * Outside;
        }

        async Task ResetAllPanPosition(CancellationToken open)
        {
            Row[0].UnlockElement(0, open).Forget();
            for (int slot = 0; slot < Row.Count; slot++)
            {
                Row[slot].ResetPosition(View.panTargetLocalPositions[slot]);
                await Wait.Ms(150, open);
            }
        }
    }
}
