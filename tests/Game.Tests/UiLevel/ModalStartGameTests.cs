/*
 * Checks the window that offers boosters before a level. One test opens it from the home page and
 * picks a booster that is owned; the other reaches it from inside a level, through the settings or
 * the lost-level window, and then either plays or closes it, comparing screen and lives.
 */
namespace Tavolix.UiLevel;

public class ModalStartGameTests
{
    static ModalContainer Modals => GameWindows.Modals;

    [Fact]
    public void An_endless_booster_that_is_owned_shows_its_amount_and_is_marked_instead_of_offered()
    {
        using var run = HomeRun.At(30);
        run.Click(HomeRun.Page.BtnPlay);
        var selector = run.World.Find<ExtraBoosterSelector>()!;
        Assert.False(selector.amountTxt.IsRunning);
        // The amount is a fraction on purpose: 2.7 must read "2", so it is cut and not rounded to
        // 3.
        ResourceDataSave.Instance.SetResourceValue(selector.boosterType, 2.7f);
        run.Click(selector.boosterButton);
        Assert.Equal((true, "2", true), (selector.amountTxt.IsRunning, selector.amountTxt.Text, selector.selectedIcon.IsActive));
        Assert.IsType<ModalStartGame>(HomeRun.Modal);
    }

    [Theory]
    [InlineData(nameof(ModalSetting), true)]
    [InlineData(nameof(ModalSetting), false)]
    [InlineData(nameof(ModalFailed), true)]
    [InlineData(nameof(ModalFailed), false)]
    public void A_level_played_again_offers_boosters_first(string from, bool plays)
    {
        using var run = GameRun.AtLevel(40);
        run.Game.PlayGame();
        run.Hand.Seconds(4);
        Modals.PopAllAsync().Forget();          // what is new here was explained long ago
        run.Hand.Seconds(1);
        // Read once the level runs, so the comparison at the end covers just the replay: one life
        // less if the player plays, the same number if he closes the offer and lands at home.
        float lives = PlayerResourceManager.Instance.CurrentLife;

        Modals.OpenAsync(from).Forget();
        run.Hand.Seconds(1);
        // The lost-level window leads to the offer in one tap, the settings in two, with a
        // confirmation between.
        if (Modals.Current is ModalFailed failed) Tap(failed.UIPresenter.View.BtnRetry);
        else
        {
            Tap(((ModalSetting)Modals.Current!).UIPresenter.View.ReplayBtn);
            Tap(((ModalRetryGame)Modals.Current!).UIPresenter.View.ConfirmButton);
        }
        var offer = Assert.IsType<ModalStartGame>(Assert.Single(Modals.Modals)).UIPresenter.View;
        Tap(plays ? offer.PlayBtn : offer.CloseBtn1);
        run.Hand.Seconds(3);
        Assert.Equal((plays ? "ScreenInGame" : "ScreenHome", plays ? lives - 1 : lives),
            (run.Screen, PlayerResourceManager.Instance.CurrentLife.Value));

        // The 1.5 seconds let the next window come up, as the following line casts or reads it at
        // once.
        void Tap(Button button)
        {
            ButtonExtensions.ReleaseAction();
            run.Hand.Tap(button.Node);
            run.Hand.Seconds(1.5);
        }
    }
}
