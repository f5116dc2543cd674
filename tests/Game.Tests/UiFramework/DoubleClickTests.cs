using System.Numerics;
using Tavolix.Stage;

namespace Tavolix.UiFramework;

/// <summary>Some people click everything twice. What lies behind a window must not get the second click.</summary>
public class DoubleClickTests
{
    public static TheoryData<string> Windows => [.. Gallery.Windows.Where(name => !Gallery.IsBlank(name))];

    [Theory]
    [MemberData(nameof(Windows))]
    public void Each_way_out_leads_to_the_same_place_when_it_is_clicked_twice(string name)
    {
        for (int way = 0; Leave(name, way, clicks: 1) is { } place; way++) Assert.Equal(place, Leave(name, way, clicks: 2));
    }

    [Fact]
    public void No_button_of_the_home_page_ignores_two_taps_in_a_row()
    {
        using var run = new GameRun(new Options { Level = 100, Online = true }).Started();
        run.Play("dismiss");
        var buttons = run.See().Buttons;
        Assert.True(buttons.Count > 10);
        Assert.All(buttons, button => Assert.True(Answers(run, button.At), $"{button}"));
    }

    /// <summary>Whether the button there hears one of two quick taps after one that has closed what lay over the whole page.</summary>
    static bool Answers(GameRun run, Vector2 place)
    {
        var cover = new Node("cover");
        Layers.AddCanvas(cover, Layers.Popups);
        Kit.Dim(cover).Node.Add<Button>().Clicked += cover.Destroy;
        run.Hand.Frames(2);
        run.Hand.Tap(place.X, place.Y);
        run.Hand.Frames(4);

        var button = run.World.Pointer.Find(run.World.Camera.ScreenToWorld(new(place.X, run.World.Screen.Height - place.Y)))!.GetInParents<Button>()!;
        bool isHeard = false;
        button.RemoveAllListeners();    // nothing opens, and the page stays as it is
        button.Clicked += () => isHeard = true;
        for (int i = 0; i < 2; i++) run.Hand.Tap(place.X, place.Y);
        return isHeard;
    }

    /// <summary>Gives the windows that are then in sight, or null when there are not so many ways out.</summary>
    static string? Leave(string name, int way, int clicks)
    {
        using var stage = new GameStage(Gallery.OptionsFor(name, new Options { Online = true, Seconds = 0.5 }));
        new Gallery(stage, name).Open();
        if (stage.See().Buttons.Where(button => button.IsWayOut).ElementAtOrDefault(way) is not { } button) return null;
        for (int i = 0; i < clicks; i++)
        {
            stage.Hand.Tap(button.At.X, button.At.Y);
            stage.Hand.Frames(6);
        }
        // At home an offer may open by itself.
        stage.Hand.Seconds(3);
        stage.Settle();
        return string.Join(' ', stage.See().Windows.Select(window => window.Name));
    }
}
