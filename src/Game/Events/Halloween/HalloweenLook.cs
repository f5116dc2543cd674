/*
 * Keeps Halloween's theme, shape styles and pumpkin icon in one place, so that a change here
 * reaches the pieces built with them, such as the streak panel and the milestone rows.
 */
namespace Tavolix.Events;

/// <summary>The colours and the bats that all of Halloween's pieces share.</summary>
static class HalloweenLook
{
    public const string Pumpkin = "event-halloween";

    public static readonly Theme Theme = Theme.From(card: 0x58358F, ribbon: 0xF5791F);
    public static readonly ShapeStyle Purple = Look.Colored(0xFFA070E8, 0xFF6234B0);
    public static readonly ShapeStyle Orange = Look.Colored(0xFFFFB84D, 0xFFEE6A24);
    public static readonly ShapeStyle Night = Look.Colored(0xFF5B3C94, 0xFF41286F) with { Shine = new(0x30FFFFFF) };

    public static Puppet Bat(Place parent, float scale, string clip = "flutter") => Kit.Host(parent, "bat", clip, scale);
}
