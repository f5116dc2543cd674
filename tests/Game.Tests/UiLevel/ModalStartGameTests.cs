namespace Tavolix.UiLevel;

public class ModalStartGameTests
{
    static ModalContainer Modals => ModalContainer.Find("Modals");

    [Theory]
    [InlineData(nameof(ModalSetting), true)]
    [InlineData(nameof(ModalSetting), false)]
    [InlineData(nameof(ModalFailed), true)]
    [InlineData(nameof(ModalFailed), false)]
    public void A_level_played_again_offers_boosters_first(string from, bool plays)
    {
        using var run = new GameRun(() => UserProfileDataSave.Instance.Level.Value = 40).Started();
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        Modals.PopAllAsync().Forget();          // what is new here was explained long ago
        run.Hand.Seconds(1);
        float lives = PlayerResourceManager.Instance.CurrentLife;

        Modals.OpenAsync(from).Forget();
        run.Hand.Seconds(1);
        if (Modals.Current is ModalFailed failed) Tap(failed.UIPresenter.View.BtnRetry);
        else
        {
            Tap(((ModalSetting)Modals.Current!).UIPresenter.View.ReplayBtn);
            Tap(((ModalRetryGame)Modals.Current!).UIPresenter.View.ConfirmButton);
        }
        var offer = Assert.IsType<ModalStartGame>(Assert.Single(Modals.Modals)).UIPresenter.View;
        Tap(plays ? offer.PlayBtn : offer.CloseBtn1);
        run.Hand.Seconds(3);
        Assert.Equal((plays ? "ScreenInGame" : "ScreenHome", plays ? lives - 1 : lives), (run.Screen, PlayerResourceManager.Instance.CurrentLife.Value));

        void Tap(Button button)
        {
            ButtonExtensions.ReleaseAction();
            run.Hand.Tap(button.Node);
            run.Hand.Seconds(1.5);
        }
    }
}
