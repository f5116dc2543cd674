using SkiaSharp;

namespace Tavolix.Tests.UiMenus;

public sealed class KitTests
{
    [Theory]
    [InlineData("pieces")]
    [InlineData("won")]
    [InlineData("home")]
    public void A_sheet_is_drawn_without_a_fault(string name)
    {
        string content = ContentFolder.Find(), folder = Directory.CreateTempSubdirectory("tavolix-").FullName;
        var faults = new List<string>();
        void Note(LogLevel level, string message) { if (level == LogLevel.Error) faults.Add(message); }
        Log.Written += Note;
        using (var screen = new PictureScreen(540, 960))
        using (var world = new World(new WorldOptions(screen, content, folder)))
        {
            world.Background = new SKColor(0xFF4A3050);
            var canvas = new Node("canvas");
            canvas.Add<Canvas>().FollowsCamera = true;
            var run = new Driver(world);
            run.Frames();
            KitSheet.Street(canvas);
            switch (name)
            {
                case "pieces": KitSheet.Pieces(canvas); break;
                case "won": KitSheet.Won(canvas); break;
                case "home": KitSheet.Home(canvas); break;
            }
            run.Frames(4);
            long bytes = Garbage.Of(() => run.Frames(20));
            if (bytes > 0) faults.Add($"{bytes} bytes in 20 still frames");
            screen.Save(Path.Combine(content, "..", $"kit-{name}.png"));

            var labels = new List<Label>();
            canvas.GetAllInChildren(labels);
            foreach (var label in labels)
                if (label.Block.Width > label.Node.Rect.Width + 1) faults.Add($"\"{label.Text}\" runs out of its {label.Node.Rect.Size}");
        }
        Log.Written -= Note;
        Directory.Delete(folder, recursive: true);
        Assert.Empty(faults);
    }
}
