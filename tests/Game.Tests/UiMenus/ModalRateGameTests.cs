/*
 * Opens the rating window alone, picks a star or none, then confirms or closes. It checks the lit
 * stars, the thanks and the saved number.
 */
namespace Tavolix.UiMenus;

public class ModalRateGameTests
{
    [Theory]
    [InlineData(null, true, 5)]
    [InlineData(3, true, 3)]
    [InlineData(2, false, 2)]
    public void The_rating_is_kept_and_thanked_for(int? star, bool confirms, int kept)
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync(nameof(ModalRateGame)));
        var view = ((ModalRateGame)test.Modals.Current!).UIPresenter.View;
        // Buttons count from zero, so star 3 is index 2. With null nothing is tapped and the five
        // stars lit at the start remain.
        if (star is { } chosen) test.Run.Tap(view.StarBtn[chosen - 1].Node);
        test.Run.Frames(2);
        Assert.Equal(kept, view.Stars.Count(lit => lit.IsActive));

        test.Run.Tap((confirms ? view.RateBtn : view.CloseBtn).Node);
        test.Run.Seconds(1);
        Assert.Equal(confirms, view.ThankTransform.Node is { IsDestroyed: false, IsActive: true });
        Assert.Equal(confirms ? 1 : 0, test.Modals.Modals.Count);
        test.Run.Seconds(1);
        Assert.Empty(test.Modals.Modals);
        // The rating is saved on closing too: the case with 2 stars never confirms and still
        // stores 2.
        Assert.Equal(kept, World.Current.Preferences.GetInt("RateGame"));
    }
}
