/*
 * Exercises EventManager's queue of next-frame actions and its named listeners, both reached
 * through static calls, and records what ran in a list that xUnit makes anew for each test.
 */
namespace Tavolix.Services;

public class EventManagerTests
{
    readonly List<string> heard = [];

    [Fact]
    public void The_last_to_come_is_served_first_and_newcomers_at_once()
    {
        using var world = new EmptyWorld();
        world.World.Scene.Add<EventManager>();
        EventManager.AddEventNextFrame(() => heard.Add("A"));
        EventManager.AddEventNextFrame(null);
        // B was queued last and runs first; the C it adds while running still goes ahead of the
        // waiting A. The null is skipped.
        EventManager.AddEventNextFrame(() =>
        {
            heard.Add("B");
            EventManager.AddEventNextFrame(() => heard.Add("C"));
        });
        world.Run.Frames();
        Assert.Equal(["B", "C", "A"], heard);
    }

    [Fact]
    public void A_listener_counts_as_often_as_it_was_added()
    {
        using var world = new EmptyWorld();
        void Listen() => heard.Add("x");
        EventManager.StopListening("event", Listen);
        EventManager.StartListening("event", Listen);
        EventManager.StartListening("event", Listen);
        EventManager.TriggerEvent("event");
        // One stop removes one of two registrations, so the triggers give 2 + 1 + 0 = 3 calls.
        EventManager.StopListening("event", Listen);
        EventManager.TriggerEvent("event");
        EventManager.StopListening("event", Listen);
        EventManager.TriggerEvent("event");
        Assert.Equal(3, heard.Count);
    }
}
