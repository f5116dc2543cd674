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
