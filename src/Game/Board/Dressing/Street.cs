/*
 * Builds the scene behind the board as one tree of nodes and returns the GameBackground that the
 * rest of the game talks to. Two Scenery layers hold the still pictures, while steam, embers and
 * the two anchors for the bars hang from a counter node. Sorting orders decide what covers what,
 * not the order in which the nodes are made. Strips and props are measured in canvas units
 * downwards, but node positions in world units upwards.
 */
using System.Numerics;
using SkiaSharp;

namespace Tavolix.Board;

/// <summary>
/// The evening street behind the board, from back to front: what stands still, the people (who take their place
/// at the counter), the table that the grills stand on, and the counter's edge. It is low and dusky: the food is the brightest thing in a level.
/// </summary>
public static class Street
{
    /// <summary>Sorting orders. The board's own pieces begin at 0.</summary>
    public const int People = -80, OnCounter = -58, CounterFront = -40;
    /// <summary>
    /// Lower orders lie further back: steam at -95 is behind the people at -80, and embers at -55
    /// are in front of what stands on the counter at -58. The veil at -50 darkens all of these, but
    /// neither the counter's front at -40 nor the board's pieces from 0 up.
    /// </summary>
    const int Back = -100, Air = -95, Table = -60, Embers = -55, Focus = -50;

    [Template("Street")]
    static GameBackground Build()
    {
        var street = new Node("Street");
        var back = Add<Scenery>(street, "Back", Back);
        back.Strips = [new(Picture("sky"), null, 420), new(Picture("far-stalls"), -290, 10)];
        // The table begins at 70, so the back reaches 10 units beneath it and no gap shows between
        // the two layers.
        back.CoveredFrom = 80;
        // They stand on the counter, where only wide windows show them.
        back.Props =
        [
            new(Picture("table-sauces"), -800, -56, 0.5f), new(Picture("table-sticks"), -1240, -62, 0.5f),
            new(Picture("table-plates"), 820, -24, 0.5f), new(Picture("crate"), 1280, -40, 0.55f),
        ];
        // Painted in this order: the shade lies over the tiles, and the ledge, from 0 to 96,
        // covers their upper edge at 70.
        Add<Scenery>(street, "Table", Table).Strips =
        [
            new(Picture("table"), 70, null, Fill.Tiles),
            new(Picture("table-shade"), 70, null, Fill.Stretched),
            new(Picture("ledge"), 0, 96),
        ];

        var counter = new Node("Counter", street);
        counter.Add<AtCounter>();
        AddSteam(counter, -3.9f);
        AddSteam(counter, 4.2f);
        AddEmbers(counter);

        var veil = Add<Flood>(street, "Focus", Focus);
        // Alpha 0 keeps the veil unseen until SetFocusBackground fades it in.
        veil.Color = new SKColor(0x1b, 0x0c, 0x22, 0);
        var background = street.Add<GameBackground>();
        background.FocusBackground = veil;
        // The bars read only the height of these anchors, so x stays 0.
        background.LevelPosition = Anchor(counter, "LevelPosition", 2.94f);
        background.SkewerPosition = Anchor(counter, "SkewerPosition", -0.5f);
        return background;
    }

    static Picture Picture(string name) => World.Current.Assets.Picture($"street/{name}");

    static T Add<T>(Node parent, string name, int order) where T : Graphic, new()
    {
        var graphic = new Node(name, parent).Add<T>();
        graphic.SortingOrder = order;
        return graphic;
    }

    static Node Anchor(Node counter, string name, float height) => new(name, counter) { LocalPosition = new Vector3(0, height, 0) };

    /// <summary>
    /// The alpha climbs to 0.2 at 30% of a puff's life and falls back to 0, so that no puff pops up
    /// or vanishes at once, while its size grows from 0.5 to 1.4.
    /// </summary>
    static void AddSteam(Node counter, float x)
    {
        var steam = Add<Particles>(counter, "Steam", Air);
        steam.Node.LocalPosition = new Vector3(x, 0.9f, 0);
        steam.PlaysOnStart = true;
        steam.Style = new ParticleStyle
        {
            Pictures = [World.Current.Assets.Picture("effects/steam")],
            Rate = 0.6f,
            Area = new Vector2(120, 0),
            Life = (3.5f, 5),
            Speed = (45, 70),
            Direction = (80, 100),
            Size = (0.7f, 1.1f),
            Turn = (-8, 8),
            Spin = (-4, 4),
            SizeOverLife = Curve.Of((0, 0.5f), (1, 1.4f)),
            AlphaOverLife = Curve.Of((0, 0), (0.3f, 0.2f), (1, 0)),
        };
    }

    /// <summary>
    /// Sparks reach their brightest, 0.9, after a fifth of their life, dim to 0.6 and go out only
    /// at the end.
    /// </summary>
    static void AddEmbers(Node counter)
    {
        var embers = Add<Particles>(counter, "Embers", Embers);
        embers.Node.LocalPosition = new Vector3(0, -9, 0);
        embers.PlaysOnStart = true;
        embers.Style = new ParticleStyle
        {
            Pictures = [World.Current.Assets.Picture("effects/spark")],
            Rate = 1.6f,
            Area = new Vector2(1000, 900),
            Life = (3, 5),
            Speed = (40, 90),
            Direction = (70, 110),
            Pull = new Vector2(6, 10),
            Size = (0.25f, 0.5f),
            AlphaOverLife = Curve.Of((0, 0), (0.2f, 0.9f), (0.6f, 0.6f), (1, 0)),
            Colors = [new SKColor(0xff, 0xc0, 0x60), new SKColor(0xff, 0x8a, 0x3c)],
            Glows = true,
        };
    }
}
