/*
 * Shows up to three dishes side by side on one row of a list. Build lays out the shelf with its
 * plates once, and InitData then puts a row's pictures and names on them. A dish's name is found
 * from the digits at the end of its picture's name.
 */
namespace Tavolix.UiMenus;

/// <summary>A shelf of the picture book: three dishes on plates, each with its name. A tap makes one hop.</summary>
sealed class DishShelf : SlotBase<Picture[]>
{
    public const int Places = 3;
    public const float Height = 470;
    /// <summary>A dish's name is the text of this number plus its picture's.</summary>
    const int FoodNames = 2400, BonusNames = 2450;

    public required IReadOnlyList<(Node Place, Image Skewer, LocalizeText Name)> Dishes { get; init; }

    /// <summary>
    /// The last two characters must be digits, or parsing throws: "food-07" gives 2407, and a bonus
    /// picture ending in 07 gives 2457. Food numbers have to stay below 50, where the bonus names
    /// begin.
    /// </summary>
    public static int NameOf(Picture dish) => (dish.Name.Contains("bonus") ? BonusNames : FoodNames) + int.Parse(dish.Name.AsSpan()[^2..]);

    public override void InitData(Picture[] data)
    {
        base.InitData(data);
        foreach (var (index, (place, skewer, name)) in Dishes.Index())
        {
            // The last row may hold fewer than three dishes. This is set both ways, so a place
            // hidden by a short row returns with a full one.
            place.IsActive = index < data.Length;
            if (!place.IsActive) continue;
            skewer.Picture = data[index];
            name.SetTextId(NameOf(data[index]));
        }
    }

    public static DishShelf Build(Node list)
    {
        var shelf = Kit.Area(list, TabPage.Width, Height);
        Kit.Body(shelf, TabPage.Width - 12, 104, Look.Reward.ForHeight(104) with { Top = new(0xFFF3C58A), Bottom = new(0xFFE3A565) }).Bottom(16);
        // Offsets of -322, 0 and 322 keep the middle dish centred.
        var dishes = Enumerable.Range(0, Places).Select(i => Dish(Kit.Area(shelf, 300, Height).At(322 * (i - 1), 0)));
        return shelf.Add(new DishShelf { Dishes = [.. dishes] });
    }

    static (Node, Image, LocalizeText) Dish(Node place)
    {
        var plate = Kit.Icon(place, "home/plate").NativeSize().Bottom(112);
        var skewer = Kit.Icon(plate, "skewers/food-00").Size(116, 290).At(0, 6).Turn(-24);
        var name = Kit.Text(place, FoodNames, Look.Text with { Size = 33 }).Size(280, 80).Bottom(32);
        plate.BlocksPointer = true;
        plate.Add<ClickFeel>();
        plate.Add<Button>().Clicked += () => Tween.Punch(1, 0.18f, 0.5f, scale => skewer.Node.LocalScale = new(scale), owner: skewer);
        return (place, skewer, name.Get<LocalizeText>()!);
    }
}
