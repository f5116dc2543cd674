namespace Tavolix.Events;

/// <summary>Decoration and small motions that the events' windows share.</summary>
static class Festival
{
    /// <summary>A host who stands in the card's header, cut off at the waist by its lower edge.</summary>
    public static Puppet Host(Shape card, string figure, float x, float scale = 1)
    {
        var host = Kit.Area(Opening(card), 0, 0).Bottom(-8, x).Named("Host").Add<Puppet>();
        (host.Figure, host.Node.LocalScale) = (figure, new(scale));
        host.Cheer();
        return host;
    }

    /// <summary>The inside of the card's header: what is put there stays within its frame.</summary>
    public static Node Opening(Shape card) => card.Node.Find("Header")!.GetInChildren<Clip>(alsoInactive: true)!.Node;

    public static void Cheer(this Puppet host)
    {
        host.Play("happy");
        host.Queue("idle", loop: true);
    }

    /// <summary>Sparks that come and go all over an area.</summary>
    public static Particles Twinkle(Place parent, float width, float height, float rate = 4)
    {
        var sparks = Kit.Area(parent, 0, 0).Add<Particles>();
        sparks.Style = new()
        {
            Pictures = [Kit.Picture("effects/sparkle")],
            Rate = rate,
            Area = new(width, height),
            Life = (0.8f, 1.4f),
            Size = (0.3f, 0.7f),
            SizeOverLife = Curve.Of((0, 0), (0.4f, 1), (1, 0)),
        };
        sparks.PlaysOnStart = true;
        return sparks;
    }

    public static TweenHandle ScaleTo(this Node node, float scale, float seconds, Ease ease) =>
        Tween.Run(node.LocalScale.X, scale, seconds, at => node.LocalScale = new(at), ease, node);

    public static void Punch(this Node node, float strength) => Tween.Punch(1, strength, 0.3f, at => node.LocalScale = new(at), owner: node);
}
