namespace Tavolix.Services;

public class AdvertTests
{
    [Fact]
    public void Only_an_advert_that_was_watched_to_its_end_pays()
    {
        using var test = new WindowWorld();
        new Node("ads").Add<InGameAdsController>();
        var answers = new List<string>();

        Ask();
        test.Run.Seconds(2);
        test.Run.Tap(View().BtnClose.Node);
        test.Run.Seconds(0.5f);
        Assert.Equal(["closed"], answers);

        Ask();                                                      // the next one is still loading
        test.Run.Seconds(0.5f);
        Assert.Equal(["closed", "none"], answers);
        Assert.Empty(test.Activities.Activities);

        test.Run.Seconds(3);
        Ask();
        test.Run.Seconds(5.5f);
        Assert.Equal(["closed", "none"], answers);
        test.Run.Tap(View().BtnClaim.Node);
        test.Run.Seconds(0.5f);
        Assert.Equal(["closed", "none", "reward", "closed"], answers);

        void Ask() => InGameAdsController.EventShowAdsReward!("Test", () => answers.Add("reward"), () => answers.Add("closed"), () => answers.Add("none"));
        ActivityAdvertContext.UIView View() => ((ActivityAdvert)test.Activities.Activities[nameof(ActivityAdvert)]).UIPresenter.View;
    }
}
