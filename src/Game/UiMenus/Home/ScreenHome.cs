/*
 * Runs the home screen while it is open. Initialize starts the background loading and links the
 * shop and team events to the tab buttons, and DidPushEnter switches off the street behind. Both
 * register with Open what undoes their changes. The music is set on either way in, by push or by
 * pop.
 */
namespace Tavolix.UiMenus;

/// <summary>The home screen: the stall in the street, and five pages before it.</summary>
public sealed class ScreenHome : Screen<ScreenHomeContext.UIPresenter>
{
    public UIMainMenuTab UIMainMenuTab { get; internal set; } = null!;

    protected override void OnCreated() => AddLifecycleEvent(UIMainMenuTab, 2);
}

public static partial class ScreenHomeContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            LoadingManager.Instance.BackGroundLoadProgressAsync().Forget();
            // Without a profile manager the retry is left out.
            UserProfileManager.Instance?.RetryRegistration();
            Events.ShowModalShop += View.ShopButton.ForceClick;
            Events.ShowModalTeam += View.TeamButton.ForceClick;
            // The events belong to the world and not to this screen, so handlers left in them
            // would still click its buttons after it has closed.
            Open.Register(() =>
            {
                Events.ShowModalShop -= View.ShopButton.ForceClick;
                Events.ShowModalTeam -= View.TeamButton.ForceClick;
            });
        }

        // The street behind the board cannot be seen from here, and need not be drawn.
        public override void DidPushEnter(Args args)
        {
            if (World.Current.Find<GameBackground>() is not { } street) return;
            street.Node.IsActive = false;
            Open.Register(() => street.Node.IsActive = true);
        }

        public override Task WillPushEnter(Args args) => PlayMusic();
        public override Task WillPopEnter(Args args) => PlayMusic();

        static Task PlayMusic()
        {
            AudioManager.Instance.ChangeMusic(AudioKey.BgMainMenu, 1);
            return Task.CompletedTask;
        }
    }
}
