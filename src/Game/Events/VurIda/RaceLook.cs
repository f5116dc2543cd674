using System.Numerics;

namespace Tavolix.Events;

/// <summary>What the race's windows share: their colours, the host, the simmering soup and the prize.</summary>
static class RaceLook
{
    public const int Title = 1304, Players = 3101;
    /// <summary>The width of a card under <see cref="Theme"/>.</summary>
    public const float CardWidth = 940;

    public static readonly Theme Theme = Theme.From(card: 0x1C9A96, ribbon: 0xF0562E) with { Header = "vurida/header" };
    public static readonly TextStyle Words = Look.Number with { Size = 44 };

    static readonly Curve swell = Curve.Of((0, 0), (0.7f, 0.9f), (1, 1.15f));

    /// <summary>Lets the soup in a card's header bubble and steam, and returns a layer above it whose origin is the header's middle.</summary>
    /// <param name="soupHeight">How far the soup reaches up from the header's lower edge.</param>
    public static Node Scene(Shape card, float soupHeight = 230)
    {
        var header = card.Node.Find("Header")!;
        var area = new Vector2(header.Rect.Width - 100, soupHeight - 50);
        float middle = (soupHeight - header.Rect.Height) / 2;
        Festival.Emitter(header, new()
        {
            Pictures = [Kit.Picture("vurida/bubble")], Area = area, Burst = 3, Rate = soupHeight / 110, Life = (0.9f, 1.6f), Size = (0.5f, 1),
            SizeOverLife = swell,
        }, playsAtOnce: true).At(0, middle);
        Festival.Emitter(header, new()
        {
            Pictures = [Kit.Picture("effects/steam")], Area = area, Rate = soupHeight / 500, Life = (2, 3), Speed = (30, 50), Direction = 90,
            Size = (0.6f, 0.9f), AlphaOverLife = Curve.Of((0, 0), (0.4f, 0.9f), (1, 0)),
        }, playsAtOnce: true).At(0, middle + 60);
        return Kit.Area(header, 0, 0).Named("Scene");
    }

    /// <summary>The fox who starts the races, rocking in a bowl. The origin is the bowl's rim.</summary>
    public static Puppet Host(Place scene, float x, float y, float scale, string mood)
    {
        var boat = Kit.Area(scene, 0, 0).At(x, y).Named("Host");
        boat.LocalScale = new(scale);
        var host = Kit.Host(boat, "race-host", mood).At(0, -34);
        Art(boat, "bowl").At(0, -56);
        Tween.Run(-3f, 3f, 1.4f, angle => boat.Angle = angle, Ease.InOutSine, boat, loops: -1, loop: Loop.BackAndForth);
        return host;
    }

    /// <summary>The pot of coins, glowing and glittering.</summary>
    public static Node Prize(Place parent, float scale)
    {
        var prize = Kit.Area(parent, 0, 0).Named("Prize");
        prize.LocalScale = new(scale);
        Kit.Icon(prize, "effects/glow", 620).At(0, 40).Color = new(0xC0FFE58A);
        Art(prize, "prize");
        Festival.Emitter(prize, new()
        {
            Pictures = [Kit.Picture("effects/sparkle")], Area = new(320, 170), Burst = 2, Rate = 4, Life = (0.6f, 1), Size = (0.5f, 1),
            Spin = (-90, 90), SizeOverLife = Curve.Of((0, 0), (0.4f, 1), (1, 0)),
        }, playsAtOnce: true).At(0, 90);
        return prize;
    }

    /// <summary>The whole prize in coins, on a dark chip.</summary>
    public static Shape PrizeChip(Place parent) => Kit.Chip(parent, "coin", $"{VurIdaManager.Prize}", width: 240);

    /// <summary>One of the race's pictures at the size it was drawn.</summary>
    public static Image Art(Place parent, string name) => Kit.Icon(parent, $"vurida/{name}").NativeSize();

    /// <summary>Shows a piece that has been held back, with a small overshoot.</summary>
    public static void PopIn(this Component piece) => piece.Node.PopIn(0.25f, from: 0.6f);
}
