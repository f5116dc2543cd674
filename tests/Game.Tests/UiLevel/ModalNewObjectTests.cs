/*
 * Checks the card that introduces a new booster or piece: when it comes up, what it says, and that
 * its picture fits its field. The first tests drive a whole game through GameRun, by taps and
 * waits or by short scripts of steps, and read the card from the shared GameWindows.Modals. The
 * others build a WindowWorld and open the card in it with an entry of ItemGlobalConfig. The last
 * one also draws to a small picture and compares the pixels with the field's rectangle.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.UiLevel;

public class ModalNewObjectTests
{
    [Fact]
    public void A_level_s_new_booster_is_introduced_once_and_then_flies_to_the_bar()
    {
        const int boosterLevel = 5;
        using var run = GameRun.AtLevel(boosterLevel);
        // The tap further down needs a card that has finished opening, so the wait goes on until
        // the transition is over, for five seconds at the longest.
        Assert.True(run.Hand.Until(() => Modals.Current is ModalNewObject { IsTransitioning: false }, 5));
        var view = ((ModalNewObject)Modals.Current!).UIPresenter.View;
        Assert.Equal(("Takeaway Box", "intro-Pack", "animation"), (view.Title.Text, view.TutorialAnim.Figure, view.TutorialAnim.Clip));
        // Showing the card is not enough to count as read; the mark is set once the player claims
        // it.
        Assert.False(ResourceDataSave.Instance.CheckTutorialCompleted("Pack"));

        // Starts as null, so a booster that did not fly cannot be mistaken for a value of the
        // enum.
        BoosterType? flying = null;
        ScreenInGameContext.Events.GetBoosterOnTutorial += (booster, _) => flying = booster;
        run.Hand.Tap(view.ClaimBtn.Node);
        // Checked before the two seconds of flight, so the mark may not depend on the animation
        // reaching its end.
        Assert.True(ResourceDataSave.Instance.CheckTutorialCompleted("Pack"));
        run.Hand.Seconds(2);
        Assert.Equal(BoosterType.Pack, flying);
        Assert.Null(Modals.Current);
        Assert.Empty(run.Errors);
    }

    /// <summary>The game opens at home, and counts what came on earlier levels as known.</summary>
    [Theory]
    [InlineData(14, "Order Lid")]
    [InlineData(15, null)]      // with ice and that lid on its board
    public void Whoever_closes_the_game_at_a_win_still_reads_what_the_next_level_brings(int level, string? news)
    {
        using var run = GameRun.AtLevel(level);
        // The second time because the game was closed in front of the card.
        for (int i = 0; i < 2; i++)
        {
            // Both rounds start the game anew without confirming the card, so round two proves
            // that an unread card returns. With no news expected, the cast gives null and the
            // title is null in both rounds.
            run.Play("restart; dismiss; tap BtnPlay; wait 1");
            Assert.Equal(news, (Modals.Current as ModalNewObject)?.UIPresenter.View.Title.Text);
        }
        if (news is not null) run.Play("tap Got it!");
        // After "Got it!" a further start must bring up no window whatever, which is stricter than
        // the check in the loop, where only a ModalNewObject counts.
        run.Play("restart; dismiss; tap BtnPlay; wait 1");
        Assert.Null(Modals.Current);
    }

    /// <summary>On the level that brings the shuffle, the board may hold a piece that the player has not met either.</summary>
    [Fact]
    public void Cards_come_one_after_the_other()
    {
        using var run = GameRun.AtLevel(7);
        // Takes away the mark of the small grill, so that this level has two things to introduce:
        // the shuffle and the piece.
        ResourceDataSave.Instance.TutorialCompleted.Remove(nameof(SpecialUnitContainer.GrillSingle));
        run.Play("dismiss; tap BtnPlay; wait 1; expect Big Shuffle");
        // The second card must wait its turn: while the first is open, the container holds one
        // window and not two.
        Assert.Single(Modals.Modals);
        run.Play("tap Got it!; expect Small Grill; tap Got it!; wait 1");
        Assert.Null(Modals.Current);
    }

    [Fact]
    public void Each_card_has_words_and_a_picture_of_its_own()
    {
        using var test = new WindowWorld();
        var pieces = ItemGlobalConfig.Instance.BlockDatas;
        // Two entries with the same text or picture would mean that one of them was copied and
        // left unchanged.
        Assert.Distinct(pieces.Select(static piece => piece.description));
        Assert.Distinct(pieces.Select(static piece => piece.skeletonDataAsset));
    }

    [Fact]
    public void Descriptions_name_the_effect()
    {
        using var test = new WindowWorld();
        test.Finish(test.Modals.PushAsync(nameof(ModalNewObject), ItemGlobalConfig.Instance.GetBoosterData(BoosterType.FreezeClock)));
        Assert.Equal("Stops the clock for 20 seconds. Guests and riders still lose patience!",
            ((ModalNewObject)test.Modals.Current!).UIPresenter.View.Description2.Text);
    }

    [Theory]
    [InlineData(BoosterType.Swap, 0, 1.9)]
    [InlineData(BoosterType.Wand, 0.5, 1.2)]
    public void A_booster_that_is_shown_at_work_is_not_cut_off_by_its_field(BoosterType booster, double from, double to)
    {
        using var screen = new PictureScreen(270, 480);
        using var test = new WindowWorld(screen: screen);
        var window = test.Finish(test.Modals.OpenAsync(nameof(ModalNewObject), ItemGlobalConfig.Instance.GetBoosterData(booster)));
        var puppet = ((ModalNewObject)window).UIPresenter.View.TutorialAnim;
        // Measured before the puppet is moved to the stage, because its parent is the field only
        // until then.
        var field = PixelsOf(puppet.Node.Parent!.Rect);

        // The same puppet in the same place, but alone and without a field.
        puppet.Node.SetParent(Layers.AddCanvas(new Node("stage", test.World.Persistent), 0).Node);
        // With the scene switched off, what is not black in the picture comes from the puppet on
        // the persistent stage.
        test.World.Scene.IsActive = false;
        puppet.Figure = $"intro-{booster}";
        puppet.Play("animation");
        test.Run.Seconds(from);
        // Looks at each step from the start time on, so for the wand the first 0.5 seconds go
        // unchecked and the test ends at 1.2.
        for (double time = from; time < to; time += test.Run.Step)
        {
            test.Run.Frames();
            Assert.True(field.Contains(Drawn()), $"It is cut off after {time:0.0} s");
        }

        // Turns corner 1 (upper left) and corner 3 (lower right) into picture pixels. Ceiling
        // rounds all four edges up, so a left edge at 10.2 becomes 11.
        SKRectI PixelsOf(UiRect rect)
        {
            var corners = new Vector3[4];
            rect.GetWorldCorners(corners);
            var (upperLeft, lowerRight) = (test.Run.PixelsOf(corners[1]), test.Run.PixelsOf(corners[3]));
            return SKRectI.Ceiling(new SKRect(upperLeft.X, upperLeft.Y, lowerRight.X, lowerRight.Y));
        }

        // Gives the smallest rectangle around the pixels that are not pure black, or the empty one
        // if nothing was drawn.
        SKRectI Drawn()
        {
            using var image = screen.Snapshot();
            using var pixels = image.PeekPixels();
            var drawn = SKRectI.Empty;
            for (int y = 0; y < pixels.Height; y++)
                for (int x = 0; x < pixels.Width; x++)
                {
                    if (pixels.GetPixelColor(x, y) == SKColors.Black) continue;
                    var pixel = SKRectI.Create(x, y, 1, 1);
                    // The first pixel replaces the empty rectangle instead of joining it, since a
                    // union with 0,0,0,0 would stretch the result to the picture's corner.
                    drawn = drawn.IsEmpty ? pixel : SKRectI.Union(drawn, pixel);
                }
            return drawn;
        }
    }

    static ModalContainer Modals => GameWindows.Modals;
}
