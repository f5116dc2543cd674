using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>What sets are carried in, and how each looks.</summary>
static class Carriers
{
    /// <summary>Above all that lies on the board, below the skewers that are carried.</summary>
    const float Depth = -4;

    const int SparkleOrder = 70;

    [Template("DeliveryDisk")]
    static DeliveryDisk Disk()
    {
        var disk = Carrier<DeliveryDisk>("Disk");
        Sprite(disk.Node, "board/plate", Depth);
        Seat(disk, distance: 0.8f, height: 0.35f, angle: 0, scale: 0.85f);
        return disk;
    }

    [Template("DeliveryBox")] static DeliveryBox Box() => Container<DeliveryBox>("Box", "board/box-open");
    [Template("SpecialDeliveryBox")] static DeliveryBox SpecialBox() => Container<DeliveryBox>("SpecialBox", "board/box-open");
    [Template("DeliveryPack")] static DeliveryPack Pack() => Container<DeliveryPack>("Pack", "board/pack");

    static T Container<T>(string name, string picture) where T : DeliveryContainer, new()
    {
        var container = Carrier<T>(name);
        container.MainGraphic = new Node("Graphic", container.Node);
        container.ImpactCurve = Curve.Of((0, 1), (0.5f, 1.12f), (1, 1));
        Sprite(container.MainGraphic, picture, Depth);
        Seat(container, distance: 0.6f, height: 0.7f, angle: 0, scale: 0.8f);
        return container;
    }

    static T Carrier<T>(string name) where T : DeliveryMotion, new()
    {
        var carrier = new Node(name) { IsActive = false }.Add<T>();
        // Off with a little hop: up at once, sideways later.
        carrier.MoveCurveX = new Curve(new(0, 0, 0.2f, 0.2f), new(1, 1, 1.6f, 1.6f));
        carrier.MoveCurveY = new Curve(new(0, 0, 2.2f, 2.2f), new(1, 1, 0.1f, 0.1f));
        return carrier;
    }

    static void Seat(DeliveryMotion carrier, float distance, float height, float angle, float scale)
    {
        carrier.SkewerPosition = new Node[3];
        for (int i = 0; i < 3; i++)
            carrier.SkewerPosition[i] = new Node("Seat", carrier.Node)
            {
                LocalPosition = new Vector3((i - 1) * distance, height, 0), Angle = (1 - i) * angle, LocalScale = new Vector3(scale),
            };
    }

    static void Sprite(Node parent, string picture, float depth) =>
        new Node("Picture", parent) { LocalPosition = new Vector3(0, 0, depth) }.Add<Sprite>().Picture = World.Current.Assets.Picture(picture);

    /// <summary>What is left in the air where a set was taken.</summary>
    [Template("DeliverySparkle")]
    static Particles Sparkle()
    {
        var sparkle = new Node("Sparkle").Add<Particles>();
        sparkle.SortingOrder = SparkleOrder;
        sparkle.Style = new ParticleStyle
        {
            Pictures = [World.Current.Assets.Picture("effects/sparkle"), World.Current.Assets.Picture("effects/star-small")],
            Burst = 14,
            Life = (0.4f, 0.8f),
            Speed = (150, 420),
            Drag = 3,
            Pull = new Vector2(0, -300),
            Size = (0.35f, 0.8f),
            Turn = (0, 90),
            Spin = (-120, 120),
            SizeOverLife = Curve.Of((0, 0.4f), (0.25f, 1), (1, 0.2f)),
            Colors = [SKColors.White, new SKColor(0xff, 0xe0, 0x7a)],
        };
        return sparkle;
    }
}
