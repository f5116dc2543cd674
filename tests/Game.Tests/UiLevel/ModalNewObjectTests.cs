namespace Tavolix.UiLevel;

public class ModalNewObjectTests
{
    [Fact]
    public void A_level_s_new_booster_is_introduced_once_and_then_flies_to_the_bar()
    {
        const int boosterLevel = 5;
        using var run = GameRun.AtLevel(boosterLevel);
        Assert.True(run.Hand.Until(() => Modals.Current is ModalNewObject { IsTransitioning: false }, 5));
        var view = ((ModalNewObject)Modals.Current!).UIPresenter.View;
        Assert.Equal(("Takeaway Box", "intro-Pack", "animation"), (view.Title.Text, view.TutorialAnim.Figure, view.TutorialAnim.Clip));
        Assert.True(ResourceDataSave.Instance.CheckTutorialCompleted("Pack"));

        BoosterType? flying = null;
        ScreenInGameContext.Events.GetBoosterOnTutorial += (booster, _) => flying = booster;
        run.Hand.Tap(view.ClaimBtn.Node);
        run.Hand.Seconds(2);
        Assert.Equal(BoosterType.Pack, flying);
        Assert.Null(Modals.Current);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void Descriptions_name_the_effect()
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync(nameof(ModalNewObject), ItemGlobalConfig.Instance.GetBoosterData(BoosterType.FreezeClock)));
        Assert.Equal("Stops the clock for 20 seconds.", ((ModalNewObject)test.Modals.Current!).UIPresenter.View.Description2.Text);
    }

    static ModalContainer Modals => GameWindows.Modals;
}
