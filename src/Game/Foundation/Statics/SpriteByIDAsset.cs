namespace Tavolix.Foundation;

/// <param name="spr">Name of the picture.</param>
public sealed record SpriteByIDModel(int id, string spr);

/// <summary>Pictures that others choose by a number, such as a team's logo.</summary>
public sealed class SpriteByIDAsset
{
    public List<SpriteByIDModel> spriteByIDModels { get; init; } = [];

    public Picture? GetSpriteWithID(int id) =>
        spriteByIDModels.Find(model => model.id == id) is { } found ? World.Current.Assets.Picture(found.spr) : null;
}
