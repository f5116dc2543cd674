using Tavolix.Server;

namespace Tavolix.UiFramework;

/// <summary>Windows of every kind that open while the player taps the board, or that come to a calm hand.</summary>
public class SpringingUpTests
{
    public static TheoryData<string, double, bool> Windows
    {
        get
        {
            var cases = new TheoryData<string, double, bool>();
            foreach (string kind in new[] { "modal", "activity", "popup", "server's popup" })
            {
                cases.Add(kind, 0.2, false);    // seconds since the last tap, and whether the window answers as soon as it is open
                cases.Add(kind, 1.2, true);
            }
            return cases;
        }
    }

    [Theory]
    [MemberData(nameof(Windows))]
    public void A_window_answers_at_once_unless_it_comes_into_the_midst_of_taps(string kind, double calm, bool answersAtOnce)
    {
        using var world = new WindowWorld();
        world.Run.Tap(100, 100);
        world.Run.Seconds(calm);
        var window = Open(world, kind);
        world.Run.Seconds(0.4);
        var button = window.GetInChildren<Button>()!;
        Assert.Equal(answersAtOnce, button.CanClick);
        world.Run.Seconds(0.5);
        Assert.True(button.CanClick);
    }

    static Node Open(WindowWorld world, string kind)
    {
        switch (kind)
        {
            case "modal":
                world.Modals.PushAsync("ModalGreeting").Forget();
                world.Run.Frames(2);
                return world.Modals.Node;
            case "activity":
                world.Activities.ShowAsync("ActivityShowReward").Forget();
                return world.Activities.Node;
            case "popup": return HomePopupController.Open<ExamplePopup>().Node;
            default:
                var popup = Server.Common.PopupManager.Ins.CreateInstance<PopupNetworkErrorCtrl>()!;
                popup.Open();
                return popup.Node;
        }
    }
}
