/*
 * Runs nodes and components in a TestWorld, where time passes only through test.Run. Diary
 * components note their hooks in a static list, so the constructor empties it before each test,
 * and each Read is expected to give only what came since the last one. The later tests leave the
 * hooks and check poses under a new parent and the picking of boxes.
 */
using System.Numerics;

namespace Tavolix.Engine.Tests.Objects;

public sealed class LifeTests : IDisposable
{
    readonly TestWorld test = new();

    public LifeTests() => Diary.Lines.Clear();
    public void Dispose() => test.Dispose();

    [Fact]
    public void Hooks_follow_the_node()
    {
        var node = new Node("a") { IsActive = false };
        var diary = node.Add<Diary>();
        Assert.Equal("", Diary.Read());
        node.IsActive = true;
        Assert.Equal("created, enabled", Diary.Read());
        test.Run.Frames();
        // The first run waits for a frame, and it does not come again when the node is switched
        // back on below.
        Assert.Equal("first run, frame, frame end", Diary.Read());

        node.IsActive = false;
        test.Run.Frames();
        node.IsActive = true;
        test.Run.Frames();
        Assert.Equal("disabled, enabled, frame, frame end", Diary.Read());

        node.Destroy();
        // Destroy takes effect later: the node lives through one more whole frame before it is
        // disabled and destroyed.
        Assert.False(diary.IsMissing());
        test.Run.Frames();
        Assert.Equal("frame, frame end, disabled, destroyed", Diary.Read());
        Assert.True(diary.IsMissing() && node.IsMissing() && diary.Life.IsCancellationRequested);
    }

    [Fact]
    public void A_template_is_whole_before_any_hook_runs()
    {
        string? seen = null;
        var parent = new Node("parent");
        var template = new Template("pair", () =>
        {
            var root = new Node("root");
            var first = root.Add<Diary>();
            var inner = new Node("inner", root).Add<Diary>();
            // Reads what is only true at the very end: inner is added after first, and the root
            // hangs under its parent only through Create.
            first.Created = () => seen = $"{inner.Node.Name} under {root.Parent?.Name}";
            return first;
        });
        var made = template.Create<Diary>(parent);
        Assert.Equal("inner under parent", seen);
        Assert.Equal("created, enabled, created, enabled", Diary.Read());
        Assert.NotSame(made, template.Create<Diary>());
    }

    [Fact]
    public void A_failing_hook_stops_nobody_else()
    {
        new Node().Add<Diary>().Frame = () => throw new InvalidOperationException("broken");
        new Node().Add<Diary>().Name = "other ";
        test.Run.Frames();
        Assert.Contains("other frame", Diary.Read());
        test.ExpectError("broken");
    }

    [Fact]
    public void A_new_parent_keeps_or_takes_over_the_pose()
    {
        var parent = new Node { LocalPosition = new(10, 0, 0), Angle = 90, LocalScale = new(2) };
        var child = new Node { LocalPosition = new(1, 2, 3) };
        child.SetParent(parent);
        Near(new(1, 2, 3), child.Position);
        Near(new(1), child.Scale);

        child.SetParent(null, keepWorldPose: false);
        child.LocalPosition = new(1, 0, 0);
        child.SetParent(parent, keepWorldPose: false);
        // The child's (1, 0, 0) is doubled to (2, 0, 0), turned by 90 degrees to (0, 2, 0) and
        // moved by 10 to (10, 2, 0).
        Near(new(10, 2, 0), child.Position);
        Assert.Equal(90, parent.Angle, 0.01);

        static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < 1e-4, $"{expected} but {actual}");
    }

    [Fact]
    public void Picking_gives_the_nearest_first_in_a_stable_order()
    {
        var boxes = new BoxCollider[5];
        // The box on layer 1 has the smallest z and would come first if Pick did not pass over its
        // layer.
        foreach (var (name, z, layer) in new[] { ("far", 2f, 0), ("a", 0f, 0), ("b", 0f, 0), ("other layer", -9f, 1), ("near", -1f, 0) })
            new Node(name) { LocalPosition = new(5, 5, z), Layer = layer }.Add<BoxCollider>();
        string Pick(float x) => string.Join(' ', boxes.Take(test.World.Pick(new(x, 5), boxes)).Select(b => b.Node.Name));

        // A box reaches half a unit from its middle at 5, so 5.4 hits and 5.6 misses. Boxes a and
        // b share one z and keep the order in which they were made.
        Assert.Equal("near a b far", Pick(5.4f));
        Assert.Equal("", Pick(5.6f));
        test.World.Scene.Find("near")!.Get<BoxCollider>()!.IsEnabled = false;
        Assert.Equal("a b far", Pick(5));
        // Three boxes still match, but the count stops at the room in the span.
        Assert.Equal(2, test.World.Pick(new(5, 5), boxes.AsSpan(0, 2)));
    }
}
