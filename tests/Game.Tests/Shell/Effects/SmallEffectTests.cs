/*
 * Runs two effects in an empty world and checks where they leave their nodes once frames or
 * seconds have passed.
 */
using System.Numerics;

namespace Tavolix.Shell;

public class SmallEffectTests
{
    [Fact]
    public void A_line_follows_its_ends_to_where_they_are_drawn()
    {
        using var world = new EmptyWorld();
        var (end1, end2, spark) = (new Node(), new Node { Position = Vector3.One }, new Node());
        var line = new Node().Add<Line>();
        line.Node.Add(new LineRendererWithEnds { lineRenderer = line, end1 = end1, end2 = end2, endFx = spark });
        // The end moves after the renderer has been added, so the first point must be read anew:
        // 5, not the 0 it began with.
        Tween.Run(0f, 5f, 0, x => end1.Position = new(x, 0, 0));
        world.Run.Frames();

        Assert.Equal([new(5, 0, 0), Vector3.One], line.Points);
        Assert.Equal(Vector3.One, spark.Position);
    }

    [Fact]
    public void Wings_fold_and_unfold_to_their_own_size()
    {
        using var world = new EmptyWorld();
        var wings = new Node { LocalScale = new(2) }.Add<SuperWingController>();
        world.Run.Frames();
        // The outro has 1.6 s to reach zero. The intro must then return to 2, the node's own
        // scale, and not to 1.
        wings.PlayOutro();
        world.Run.Seconds(1.6);
        Assert.Equal(Vector3.Zero, wings.Node.LocalScale);
        wings.PlayIntro();
        world.Run.Seconds(1.1);
        Assert.Equal(new(2), wings.Node.LocalScale);
    }
}
