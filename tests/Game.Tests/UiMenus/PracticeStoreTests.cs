/*
 * Starts a purchase that opens the practice store, then buys or cancels there. The window must
 * close and exactly one of the two callbacks must run.
 */
namespace Tavolix.UiMenus;

public class PracticeStoreTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_buys_or_thinks_better_of_it(bool buys)
    {
        using var test = new WindowWorld();
        var answers = new List<string>();
        InGameIAPController.Instance.OnBuyIAP("coin2", () => answers.Add("bought"), () => answers.Add("left"));
        test.Run.Seconds(1);
        var view = ((ModalPracticeStore)test.Modals.Current!).UIPresenter.View;
        Assert.Equal("$1.99", view.TxtPrice.Text);

        test.Run.Tap((buys ? view.BtnBuy : view.BtnCancel).Node);
        test.Run.Seconds(1);
        Assert.Null(test.Modals.Current);
        Assert.Equal([buys ? "bought" : "left"], answers);
        // Only a completed purchase raises the count kept in the player's profile.
        Assert.Equal(buys ? 1 : 0, UserProfileDataSave.Instance.IAPCount);
    }
}
