namespace Tavolix.Events;

/// <summary>The colours, the host and the lanterns that all of the festival's pieces share.</summary>
static class MoonCakeLook
{
    public const string Cake = "moon-cake";

    public static readonly Theme Theme = Theme.From(card: 0x1F7F86, ribbon: 0xE23B34);
    /// <summary>Red lacquer with a golden edge.</summary>
    public static readonly ShapeStyle Lacquer = Look.Colored(0xFFF2594A, 0xFFB8232B) with { Rim = Look.Reward.Top, RimWidth = 5 };
    public static readonly ShapeStyle Jade = Look.Colored(0xFF4CC7BC, 0xFF1D8088);

    /// <summary>Brings a card's header to life: the rabbit stands in it, and lanterns rise behind her.</summary>
    public static void Enliven(Shape card, float rabbitX)
    {
        Festival.Emitter(Festival.Opening(card), new()
        {
            Pictures = [Kit.Picture("mooncake/sky-lantern")],
            Rate = 0.9f,
            Area = new(900, 0),
            Life = (7, 10),
            Speed = (36, 56),
            Direction = (80, 100),
            Size = (0.45f, 1),
        }, playsAtOnce: true).Bottom(-30);
        Festival.Host(card, "moon-rabbit", rabbitX, 0.8f);
    }
}
