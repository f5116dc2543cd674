using R3;

namespace Tavolix.Events;

/// <summary>The hunt's window: the stage that is being filled, above the list of all stages.</summary>
public sealed class ModalRodudiVodu : Modal<ModalRodudiVoduContext.UIPresenter>;

public static partial class ModalRodudiVoduContext
{
    static RodudiVoduManager Hunt => RodudiVoduManager.Instance;

    public sealed class UIModel : IAModel
    {
        public List<RodudiVoduDataConfig> RodudiVoduConfigs => Hunt.RodudiVoduDataConfigs;
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.BtnClose.SetOnClickDestination(CloseAsync).RegisterTo(Open);
            View.RuleBtn.SetOnClickDestination(View.RodudiVoduTutorial.RestartTutorial).RegisterTo(Open);
            View.MainContentRodudiVodu.SetActionSlotCallBack(ClaimHunt);
            View.MainContentRodudiVodu.InitData(Model.RodudiVoduConfigs);
            Hunt.HuntSave.totalProgress.ReactiveProperty.Subscribe(_ => OnProgressChange()).RegisterTo(Open);
            Hunt.CountDown(View.timeTxt);
            ScrollToCurrentStage().Forget();
            if (Hunt.HuntSave.HasShownTutorial) return;
            View.RodudiVoduTutorial.RestartTutorial();
            Hunt.HuntSave.HasShownTutorial = true;
            RodudiVoduDataSave.Instance.SaveData();
        }

        void OnProgressChange()
        {
            View.MainContentRodudiVodu.ReloadData();
            UpdateStageProgress();
        }

        void UpdateStageProgress()
        {
            int index = Hunt.CalculateCurrentStageIndex();
            Hunt.ShowProgress(View.progressSlider, View.progressTxt, index, Hunt.HuntSave.totalProgress);
            View.Prize.Init(Model.RodudiVoduConfigs[index]);
        }

        // Stages are claimed as they are reached. The player has to claim one only when a change of the tuning has lowered what it takes.
        void ClaimHunt(SlotBase<RodudiVoduDataConfig> row)
        {
            int index = ((SlotRodudiVodu)row).Index;
            Hunt.ClaimHunt(index);
            RewardManager.Instance.ShowPaid(Hunt.HandOut(index)).Forget();
            RodudiVoduNotificationCondition.OnRodudiVoduClaimCallback?.Invoke(Hunt.CheckHuntDone());
            OnProgressChange();
        }

        // From the grand prize at the end of the trail back to where the player is.
        async Task ScrollToCurrentStage()
        {
            View.scrollRect.VerticalPosition = 0;
            await Wait.Ms(500, Open);
            await View.scrollRect.GlideTo(View.MainContentRodudiVodu.slots[Hunt.CalculateCurrentStageIndex()].Node, 1);
        }
    }
}
