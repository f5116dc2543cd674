namespace Tavolix.UiMenus;

/// <summary>The Collection page of the home screen: a picture book of the dishes, with no rules and nothing stored.</summary>
public sealed class ModalEmpty : Modal
{
    const int Title = 2300;

    RowList<Picture[]> shelves = null!;

    // Its rows are made when the page first comes into sight.
    protected override void OnFrame()
    {
        if (shelves.Items.Count > 0 || Node.GetInParents<UITab>() is { IsVisible.Value: false }) return;
        var dishes = SkewerSetGlobalConfig.Instance;
        shelves.Show(dishes.DefaultSkewerSprites.Concat(dishes.BonusSkewerSprites).Chunk(DishShelf.Places));
    }

    [Template(nameof(ModalEmpty))]
    static ModalEmpty Build()
    {
        var window = TabPage.Build<ModalEmpty>(Title, "blue", out var content);
        window.shelves = Kit.Rows<Picture[]>(content, TabPage.Width, 0, DishShelf.Height, spacing: 0).Fill().Of(DishShelf.Build);
        window.shelves.Add<UITabScrollRect>();
        return window;
    }
}
