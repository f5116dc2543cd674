/*
 * Registers three particle templates, two of which differ only in their picture. UserNameEffect
 * overwrites the rate and the width of the area of the particles it creates.
 */
namespace Tavolix.Server;

/// <summary>The templates of the particles behind a player's name. The name gives them their width and their number.</summary>
static class NameParticles
{
    /// <summary>
    /// Over a life, swell starts and ends at nothing, so a star has no size at either end; grow
    /// never shrinks and ends 15 percent over full size.
    /// </summary>
    static readonly Curve swell = Curve.Of((0, 0), (0.3f, 1), (0.7f, 0.9f), (1, 0)), grow = Curve.Of((0, 0.3f), (0.4f, 1), (1, 1.15f));

    [Template("NameStars")]
    static Particles Stars() => Make(new()
    {
        Pictures = [Kit.Picture("effects/star-small")], Area = new(0, 76), Life = (0.8f, 1.2f), Speed = (0, 8),
        Size = (0.45f, 0.7f), Spin = (-60, 60), SizeOverLife = swell,
    });

    [Template("NameLava")]
    static Particles Lava() => Rising("profile/bubble-lava");

    [Template("NameBubbles")]
    static Particles Bubbles() => Rising("profile/bubble");

    static Particles Rising(string picture) => Make(new()
    {
        Pictures = [Kit.Picture(picture)], Area = new(0, 50), Life = (0.9f, 1.3f), Speed = (20, 36), Direction = (80, 100),
        Size = (0.5f, 0.95f), SizeOverLife = grow,
    });

    static Particles Make(ParticleStyle style) => new Node("Particles") { Rect = { Size = default } }.Add(new Particles { Style = style });
}
