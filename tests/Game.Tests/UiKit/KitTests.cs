/*
 * Draws one sheet of KitSheet per case in a world without windows and gathers faults in a list
 * instead of stopping at the first. After half a second to settle, it checks that still frames
 * allocate nothing, saves the picture, and then compares the labels with their boxes.
 */
using SkiaSharp;

namespace Tavolix.Tests.UiMenus;

public sealed class KitTests
{
    [Theory]
    [InlineData("pieces")]
    [InlineData("won")]
    [InlineData("home")]
    [InlineData("event")]
    [InlineData("chat")]
    public void A_sheet_is_drawn_without_a_fault(string name)
    {
        string content = ContentFolder.Find();
        Template.Register(typeof(Kit).Assembly);
        var faults = new List<string>();
        using (var screen = new PictureScreen(540, 960))
        using (var test = new EmptyWorld(content: content, screen: screen))
        {
            test.World.Background = new SKColor(0xFF4A3050);
            var canvas = new Node("canvas");
            canvas.Add<Canvas>().FollowsCamera = true;
            var run = test.Run;
            run.Frames();
            KitSheet.Street(canvas);
            switch (name)
            {
                case "pieces": KitSheet.Pieces(canvas); break;
                case "won": KitSheet.Won(canvas); break;
                case "event": KitSheet.Event(canvas); break;
                case "chat": KitSheet.Chat(canvas); break;
                case "home": KitSheet.Home(canvas); break;
            }
            run.Seconds(0.5);
            // Measured after the half second above, so that building and opening the sheet don't
            // count.
            long bytes = Garbage.Of(() => run.Frames(20));
            if (bytes > 0) faults.Add($"{bytes} bytes in 20 still frames");
            screen.Save(Path.Combine(content, "..", $"kit-{name}.png"));

            var labels = new List<Label>();
            canvas.GetAllInChildren(labels);
            foreach (var label in labels)
                if (label.Block.Width > label.Node.Rect.Width + 1) faults.Add($"\"{label.Text}\" runs out of its {label.Node.Rect.Size}");
        }
        // Asserted last, so a sheet with faults still leaves its picture to look at and the
        // message names them together.
        Assert.Empty(faults);
    }
}
