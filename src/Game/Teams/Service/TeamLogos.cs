namespace Tavolix.Teams;

/// <summary>The crests that teams go by.</summary>
public static class TeamLogos
{
    /// <summary>Players choose from 1 on; 0 also stands in for a logo that this version does not know.</summary>
    public const int Last = 12;

    public static SpriteByIDAsset Table { get; } = new()
    {
        spriteByIDModels = [.. Enumerable.Range(0, Last + 1).Select(id => new SpriteByIDModel(id, $"teams/logo-{id}"))],
    };

    public static Picture Of(int id) => Table.GetSpriteWithID(id) ?? Table.GetSpriteWithID(0)!;
}
