/*
 * Connects the profile window's three buttons and switches between the player's card and the
 * editor. The click bindings last as long as Open.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>The player's own card, and behind it the editor of their name and looks.</summary>
public sealed class ModalProfile : Modal<ModalProfileContext.UIPresenter>;

public static partial class ModalProfileContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.CloseBtn.SetOnClickDestination(OnCloseEditProfile).RegisterTo(Open);
            View.ExitBtn.SetOnClickDestination(OnCloseModal).RegisterTo(Open);
            View.OpenEditProfileBtn.SetOnClickDestination(OnOpenEditProfile).RegisterTo(Open);
            int level = UserProfileDataSave.Instance.Level;
            // Both stores are told the player's level each time the window is initialized, before
            // the player can reach the editor by a click.
            ProfileDataSave.Instance.AddProfileDataWithLevel(level);
            EffectNameDataSave.Instance.AddProfileDataWithLevel(level);
        }

        public void OnOpenEditProfile() => ShowEditor(true);
        public void OnCloseEditProfile() => ShowEditor(false);
        public void OnCloseModal() => CloseAsync().Forget();

        /// <summary>
        /// Sets both panels together, so that exactly one of them is active.
        /// </summary>
        void ShowEditor(bool isShown)
        {
            View.PopupProfileEdit.Node.IsActive = isShown;
            View.PopupProfileView.Node.IsActive = !isShown;
        }
    }
}
