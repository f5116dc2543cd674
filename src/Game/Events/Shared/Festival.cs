namespace Tavolix.Events;

/// <summary>Decoration that the events' windows share.</summary>
static class Festival
{
    /// <summary>A host who greets from the card's header, cut off at the waist by its lower edge.</summary>
    public static Puppet Host(Shape card, string figure, float x, float scale = 1)
    {
        var host = Kit.Host(Opening(card), figure, "idle", scale).Bottom(-8, x);
        host.Cheer();
        return host;
    }

    /// <summary>The inside of the card's header: what is put there stays within its frame.</summary>
    public static Node Opening(Shape card) => Kit.Header(card).GetInChildren<Clip>(alsoInactive: true)!.Node;

    public static void Cheer(this Puppet host) => host.PlayThen("happy", "idle");

    /// <summary>Plays one clip, and repeats another after it.</summary>
    public static void PlayThen(this Puppet puppet, string clip, string repeated)
    {
        puppet.Play(clip);
        puppet.Queue(repeated, loop: true);
    }

    /// <summary>A round plate for a number or a prize.</summary>
    public static Shape Medal(Place parent, ShapeStyle style, float size) =>
        Kit.Body(parent, size, size, style.ForHeight(size) with { Form = Form.Capsule, Shine = default });

    public static Particles Emitter(Place parent, ParticleStyle style, bool playsAtOnce = false) =>
        Kit.Area(parent, 0, 0).Add(new Particles { Style = style, PlaysOnStart = playsAtOnce });

    /// <summary>Sparks that come and go all over an area.</summary>
    public static Particles Twinkle(Place parent, float width, float height, float rate = 4) => Emitter(parent, new()
    {
        Pictures = [Kit.Picture("effects/sparkle")], Rate = rate, Area = new(width, height), Life = (0.8f, 1.4f), Size = (0.3f, 0.7f),
        SizeOverLife = Curve.Of((0, 0), (0.4f, 1), (1, 0)),
    }, playsAtOnce: true);

    /// <summary>A burst of stars for a prize, each time it is played.</summary>
    public static Particles Sparkles(Place parent) => Emitter(parent, new()
    {
        Pictures = [Kit.Picture("effects/sparkle"), Kit.Picture("effects/star-small")],
        Burst = 16, Seconds = 0, Life = (0.5f, 0.9f), Speed = (350, 750), Drag = 3, Size = (0.5f, 1), Spin = (-200, 200),
    });
}
