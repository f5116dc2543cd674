using R3;

namespace Tavolix.UiLevel;

/// <summary>The window before a level: the boosters to take along, and the bonus of a win streak.</summary>
public sealed class ModalStartGame : Modal<ModalStartGameContext.UIPresenter>;

public static partial class ModalStartGameContext
{
    public sealed class UIModel : IAModel;

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        const double CalmSeconds = 0.5;

        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            View.LevelTxt.Text = Kit.LevelName(GameManager.Instance.Level);
            View.PlayBtn.SetOnClickDestination(Play).RegisterTo(Open);
            View.CloseBtn1.SetOnClickDestination(CloseModal).RegisterTo(Open);
            View.CloseBtn2.SetOnClickDestination(CloseModal).RegisterTo(Open);
            View.InfoBtn.SetOnClickDestination(OpenInfo).RegisterTo(Open);
        }

        /// <summary>A hand that taps on after Play buys nothing.</summary>
        public override void DidPushEnter(Args args)
        {
            foreach (var booster in View.Boosters) booster.SellsFrom = Time.UnscaledNow + CalmSeconds;
        }

        public async Task Play()
        {
            await CloseAsync();
            GameManager.Instance.PlayGame();
        }

        /// <summary>Leads to the menu when it was opened over a lost level, which cannot go on.</summary>
        public async Task CloseModal()
        {
            await CloseAsync();
            if (GameManager.Instance.InGame) await GameManager.Instance.BackToMenu();
        }

        public static Task OpenInfo() => GameWindows.Modals.PushAsync<ModalStartGameInfo>();
    }
}
