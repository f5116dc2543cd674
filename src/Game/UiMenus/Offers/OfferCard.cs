/*
 * Lays out the offer card shared by the special offer and the limited offer windows. It returns
 * the name, the item places and the buy button for the caller to fill, and the name starts empty.
 */
namespace Tavolix.UiMenus;

/// <summary>The card of a single offer: its picture in rays, its items and its price.</summary>
sealed record OfferCard(Label Name, IReadOnlyList<UIItemInfo> Items, Button Buy)
{
    public const float Width = 860, Height = 960;
    const int MostItems = 6;

    static readonly ShapeStyle night = Look.Field with { Top = Look.Night, Bottom = new(0xFFC2607A), Outline = Look.Outline, OutlineWidth = 7 };

    public static OfferCard Build(Place parent, string picture)
    {
        var stage = Kit.Body(parent, Width - 40, 470, night).Top(16);
        // The stage is 820 by 470 and this area 806 by 456, which leaves 7 on each side, the width
        // of the outline. The rays are clipped to it and do not cover the outline.
        var light = Kit.Area(stage, Width - 54, 456);
        light.Add<Clip>();
        Kit.Rays(light).At(0, -20);
        Kit.Icon(stage, "effects/glow", 560).At(0, -30);
        Kit.Icon(stage, picture, 330).At(0, -46);
        Sparkle(60, 250, 90);
        Sparkle(-110, -260, 70);
        Sparkle(70, -220, 54);
        Sparkle(-150, 200, 44);
        var name = Kit.Text(stage, "", Look.Heading with { Size = 70 }).Size(Width - 120, 100).Top(10);
        var items = Kit.Row(parent, Width, 190, 18).Bottom(222);
        // Six places are made whatever the package holds. The first has isCounted false, the other
        // five true.
        var places = Enumerable.Range(0, MostItems).Select(i => ShopPacks.Item(items, 1.24f, isCounted: i > 0));
        return new(name, [.. places], ShopPacks.Buy(parent, 500, 160).Bottom(30));

        void Sparkle(float x, float y, float size) => Kit.Icon(stage, "effects/sparkle", size).At(y, x);
    }
}
