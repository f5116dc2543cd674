/*
 * Presents the BoosterData or BlockData that comes as the first argument. The model keeps just its
 * type, while the view takes the texts and the animation from the data. The claim button leads to
 * OnCloseModal, which records the type as explained, sends a booster on its way to the bar, waits
 * for the close and only then has the level check for the next object.
 */
using R3;

namespace Tavolix.UiLevel;

/// <summary>Introduces a booster or a piece of the board that the player meets for the first time.</summary>
public sealed class ModalNewObject : Modal<ModalNewObjectContext.UIPresenter>;

public static partial class ModalNewObjectContext
{
    public sealed class UIModel : IAModel
    {
        Enum? introduced;

        /// <summary>
        /// Null for a piece of the board as well as for unknown data, because the cast only accepts
        /// a BoosterType.
        /// </summary>
        public BoosterType? Booster => introduced as BoosterType?;

        public Task Initialize(Args args)
        {
            introduced = args.Get<object>(0) switch
            {
                BoosterData booster => booster.BoosterType,
                BlockData block => block.blockType,
                _ => null,
            };
            return Task.CompletedTask;
        }

        /// <summary>Not before it is closed: whoever leaves the game in front of this window finds it again.</summary>
        public void CountAsExplained()
        {
            // The name of the enum member is the saved key, so renaming a member changes what
            // counts as explained.
            if (introduced is not null) ResourceDataSave.Instance.AddTutorial($"{introduced}");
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

        /// <summary>
        /// A block passes no effect, which makes the array empty, not null. An empty animation name
        /// hides the puppet and leaves a card of text.
        /// </summary>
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

        /// <summary>A booster flies from here to its place in the bar. Then the next card may come.</summary>
        public async Task OnCloseModal()
        {
            Model.CountAsExplained();
            // This comes before the close, while the card still has its place on screen to fly
            // from. Without a level screen the event is empty and nothing flies.
            if (Model.Booster is { } booster) ScreenInGameContext.Events.GetBoosterOnTutorial?.Invoke(booster, View.MainView.Node.Position);
            await CloseAsync();
            GamePlayManager.Instance.CheckObjectOnDoneLoad().Forget();
        }
    }
}
