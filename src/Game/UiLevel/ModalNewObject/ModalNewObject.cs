using R3;

namespace Tavolix.UiLevel;

/// <summary>Introduces a booster or a piece of the board that the player meets for the first time.</summary>
public sealed class ModalNewObject : Modal<ModalNewObjectContext.UIPresenter>;

public static partial class ModalNewObjectContext
{
    public sealed class UIModel : IAModel
    {
        public bool IsBooster { get; private set; }
        public BoosterType BoosterType { get; private set; }

        /// <summary>It counts as introduced from now on, however the window ends.</summary>
        public Task Initialize(Args args)
        {
            object? news = args.Get<object>(0);
            IsBooster = news is BoosterData;
            if (news is BoosterData booster)
            {
                BoosterType = booster.BoosterType;
                ResourceDataSave.Instance.AddTutorial(BoosterType.ToString());
            }
            else if (news is BlockData block) ResourceDataSave.Instance.AddTutorial(block.blockType.ToString());
            return Task.CompletedTask;
        }
    }

    public sealed partial class UIView : IAView
    {
        public Task Initialize(Args args)
        {
            object? news = args.Get<object>(0);
            if (news is BoosterData booster) Show(booster.BoosterName, booster.Description, booster.skeletonDataAsset, booster.Effect);
            else if (news is BlockData block) Show(block.blockName, block.description, block.skeletonDataAsset);
            return Task.CompletedTask;
        }

        void Show(string name, string description, string animation, params object[] effect)
        {
            GameManager.Instance.GetLocalizeTxt(Title, name);
            GameManager.Instance.GetLocalizeTxt(Description2, description, effect);
            TutorialAnim.Node.IsActive = animation.Length > 0;
            if (animation.Length == 0) return;
            TutorialAnim.Figure = animation;
            TutorialAnim.Play("animation", loop: true);
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.ClaimBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
        }

        public override Task WillPushEnter(Args args)
        {
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxUINewObject, 0);
            return Task.CompletedTask;
        }

        /// <summary>A booster flies from here to its place in the bar. Then it is the next piece of news' turn.</summary>
        public async Task OnCloseModal()
        {
            if (Model.IsBooster) ScreenInGameContext.Events.GetBoosterOnTutorial?.Invoke(Model.BoosterType, View.MainView.Node.Position);
            await CloseAsync();
            GamePlayManager.Instance.CheckObjectOnDoneLoad().Forget();
        }
    }
}
