/*
 * Checks that the clouds do not jump when the loading picture gives way to the home screen. Places
 * reads their positions in pixels, and the test compares them between two frames and then between
 * the two sets that are there together for a while.
 */
using System.Numerics;

namespace Tavolix.UiMenus;

public class CloudTests
{
    [Fact]
    public void Clouds_are_in_their_places_from_the_first_frame_and_the_next_scene_shows_them_there()
    {
        using var run = new GameRun();      // whose main scene has come in the last frame
        var first = Places();
        Assert.Equal(3, first.Count);
        run.Hand.Frames();
        Assert.All(Places(), cloud => AssertNear(cloud.Single(), first[cloud.Key].Single()));

        run.Await(() => Places().All(static cloud => cloud.Count() == 2), "The home screen does not come while the loading picture is there");
        // Each name now has two clouds, one from each set; they must lie within one pixel of each
        // other.
        Assert.All(Places(), cloud => AssertNear(cloud.First(), cloud.Last()));

        static void AssertNear(Vector2 one, Vector2 other) => Assert.InRange((one - other).Length(), 0, 1);

        ILookup<string, Vector2> Places()
        {
            var clouds = new List<Cloud>();
            run.World.Scene.GetAllInChildren(clouds);
            return clouds.ToLookup(cloud => cloud.Name, cloud => run.Hand.PixelsOf(cloud.Node.Position));
        }
    }
}
