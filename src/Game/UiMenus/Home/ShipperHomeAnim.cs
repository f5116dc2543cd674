/*
 * Sends a rider along a road that is wider than the window, in an endless loop. Build lays out the
 * road with its start, stop and end, and Run starts with the component's first run. Each round
 * picks a skin, waits, shows the rider, moves him by Ride, directly or through StopOver, and hides
 * him again.
 */
namespace Tavolix.UiMenus;

/// <summary>The rider who comes down the street now and then, stops at the stall and rides on.</summary>
public sealed class ShipperHomeAnim : Component
{
    public required Puppet Graphic { get; init; }
    public required Node StartTrs { get; init; }
    /// <summary>Where he stops; without one he rides straight through.</summary>
    public Node? TempTrs { get; init; }
    public required Node EndTrs { get; init; }
    /// <summary>
    /// Must hold at least one name, since Run picks from it by index.
    /// </summary>
    public required IReadOnlyList<string> SkinNames { get; init; }
    /// <summary>Seconds to the stop, from the stop, and all the way without one.</summary>
    public float MoveTime1 { get; init; } = 2.4f;
    public float MoveTime2 { get; init; } = 3;
    public float MoveTime3 { get; init; } = 5;
    /// <summary>Milliseconds before the next run.</summary>
    public int SpawnTime { get; private set; } = 4000;
    /// <summary>
    /// SpawnTime is drawn from these bounds after each run; only the first wait uses its initial
    /// 4000.
    /// </summary>
    public int SpawnDelayMin { get; init; } = 3000;
    public int SpawnDelayMax { get; init; } = 5000;

    public Node ShipperTrs => Graphic.Node;

    public static void Build(Node scene)
    {
        // In a window 1080 wide the road is 1600, from -800 to 800. With the stop at -190, he
        // rides 610 units to it and 990 from it.
        const float beyondSight = 260;
        // Between the stall and the road of levels.
        var road = Kit.Area(scene, 0, 0).Top(1288).AsWideAsWindow(2 * beyondSight).Named("Road");
        var rider = Kit.Area(road, 0, 0).Hidden().Add<Puppet>();
        rider.Figure = "rider";
        rider.Node.LocalScale = new(0.68f);
        road.Add(new ShipperHomeAnim
        {
            Graphic = rider,
            StartTrs = Kit.Area(road, 0, 0).Left(0),
            TempTrs = Kit.Area(road, 0, 0).At(-190, 0),
            EndTrs = Kit.Area(road, 0, 0).Right(0),
            SkinNames = ["red", "blue", "yellow"],
        });
    }

    protected override void OnFirstRun() => Run().Forget();

    async Task Run()
    {
        while (true)
        {
            // Changed while he is hidden, so the change is not seen.
            Graphic.Skin = SkinNames[RandomSource.Shared.Range(0, SkinNames.Count)];
            await Wait.Ms(SpawnTime, Life);
            ShipperTrs.IsActive = true;
            if (TempTrs is null) await Ride(StartTrs, EndTrs, MoveTime3);
            else await StopOver(TempTrs);
            ShipperTrs.IsActive = false;
            SpawnTime = RandomSource.Shared.Range(SpawnDelayMin, SpawnDelayMax);
        }
    }

    async Task StopOver(Node stop)
    {
        await Ride(StartTrs, stop, MoveTime1);
        // The four waits add up to 3.51 seconds. With rides of 2.4 and 3 seconds he is out for
        // about 8.9 in all.
        await Wait.Ms(100, Life);
        Graphic.Play("xuong_xe");
        await Wait.Ms(610, Life);
        Graphic.Play("win", loop: true);
        await Wait.Ms(2000, Life);
        Graphic.Play("len_xe");
        await Wait.Ms(800, Life);
        await Ride(stop, EndTrs, MoveTime2);
    }

    Task Ride(Node from, Node to, float seconds)
    {
        Graphic.Play("go", loop: true);
        // Puts him at the start before the tween's first step, or he could show where the last run
        // ended. Local positions can be compared because he and the points share the road as
        // parent.
        ShipperTrs.LocalPosition = from.LocalPosition;
        return Tween.Run(from.LocalPosition, to.LocalPosition, seconds, place => ShipperTrs.LocalPosition = place, owner: this).Task;
    }
}
