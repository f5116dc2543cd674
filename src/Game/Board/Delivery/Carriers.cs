using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>Builds the carriers in which sets are delivered.</summary>
static class Carriers
{
    /// <summary>Two depths in front of everything on the board. Carried skewers show between them: on the plate, or in the box.</summary>
    const float BehindSkewers = -2.8f, BeforeSkewers = -4;

    const int SparkleOrder = 70;

    [Template("DeliveryDisk")]
    static DeliveryDisk Disk()
    {
        var disk = Carrier<DeliveryDisk>("Disk");
        disk.MainGraphic = disk.Node.ShowAt("board/plate", z: BehindSkewers).Node;
        Seat(disk, 0.85f, (-0.1f, 0.45f, -84), (0, 0.2f, -90), (0.1f, -0.08f, -96));
        return disk;
    }

    [Template("DeliveryBox")] static DeliveryBox Box() => Container<DeliveryBox>("Box", "board/box-open", width: 0.6f, front: 0.713f);
    [Template("SpecialDeliveryBox")]
    static DeliveryBox SpecialBox() => Container<DeliveryBox>("SpecialBox", "board/box-open", width: 0.6f, front: 0.713f);
    [Template("DeliveryPack")] static DeliveryPack Pack() => Container<DeliveryPack>("Pack", "board/pack", width: 0.4f, front: 0.87f);

    /// <param name="width">How far the outer skewers stand from the middle.</param>
    /// <param name="front">How much of the picture, from below, is the wall that hides what is inside.</param>
    static T Container<T>(string name, string picture, float width, float front) where T : DeliveryContainer, new()
    {
        var container = Carrier<T>(name);
        container.MainGraphic = container.Node.Place("Graphic");
        container.ImpactCurve = Curve.Of((0, 1), (0.5f, 1.12f), (1, 1));
        container.MainGraphic.ShowAt(picture, z: BehindSkewers);
        var wall = container.MainGraphic.Place("Front", z: BeforeSkewers).Add<FilledSprite>();
        wall.Picture = World.Current.Assets.Picture(picture);
        wall.FillAmount = front;
        Seat(container, 0.8f, (-width, 0.7f, 10), (0, 0.8f, 0), (width, 0.7f, -10));
        return container;
    }

    static T Carrier<T>(string name) where T : DeliveryMotion, new()
    {
        var carrier = new Node(name) { IsActive = false }.Add<T>();
        // Off with a little hop: up at once, sideways later.
        carrier.DiskMoveCurveX = new Curve(new(0, 0, 0.2f, 0.2f), new(1, 1, 1.6f, 1.6f));
        carrier.DiskMoveCurveY = new Curve(new(0, 0, 2.2f, 2.2f), new(1, 1, 0.1f, 0.1f));
        return carrier;
    }

    static void Seat(DeliveryMotion carrier, float scale, params ReadOnlySpan<(float X, float Y, float Angle)> seats)
    {
        carrier.SkewerPosition = new Node[seats.Length];
        for (int i = 0; i < seats.Length; i++)
            carrier.SkewerPosition[i] = new Node("Seat", carrier.Node)
            {
                LocalPosition = new Vector3(seats[i].X, seats[i].Y, 0), Angle = seats[i].Angle, LocalScale = new Vector3(scale),
            };
    }

    /// <summary>What is left in the air where a set was taken.</summary>
    [Template("DeliverySparkle")]
    static Particles Sparkle()
    {
        var sparkle = new Node("Sparkle").Add<Particles>();
        sparkle.SortingOrder = SparkleOrder;
        sparkle.Style = new ParticleStyle
        {
            Pictures = [World.Current.Assets.Picture("effects/sparkle"), World.Current.Assets.Picture("effects/star-small")],
            Burst = 18,
            Life = (0.4f, 0.8f),
            Speed = (200, 620),
            Drag = 3,
            Pull = new Vector2(0, -300),
            Size = (0.5f, 1.1f),
            Turn = (0, 90),
            Spin = (-120, 120),
            SizeOverLife = Curve.Of((0, 0.4f), (0.25f, 1), (1, 0.2f)),
            Colors = [SKColors.White, new SKColor(0xff, 0xe0, 0x7a)],
        };
        return sparkle;
    }
}
