using System.Numerics;

namespace Tavolix.Events;

/// <summary>Where figures stand on one pot and where they fall from it, measured from the middle of the course.</summary>
/// <param name="Lid">The middle of the pot's lid.</param>
/// <param name="Scale">The pot's size; those further away are smaller.</param>
/// <param name="DropPointArray">One place in the soup for each figure that falls: at least one, and fewer than there are figures.</param>
public sealed record VurIdaStage(Vector2 Lid, float Scale, int MaxAvatar, Vector2[] DropPointArray)
{
    static readonly Vector2 crowdReach = new(118, 46), crowdShift = new(0, 14), playerShift = new(0, -46);

    /// <summary>From start to finish. Each stage holds as many figures as the one before sends on.</summary>
    public static IReadOnlyList<VurIdaStage> All { get; } =
    [
        new(new(-225, -470), 1.3f, 18, [new(40, -590), new(-400, -310), new(20, -410), new(140, -625)]),
        new(new(245, -440), 1.1f, 14, [new(-20, -560), new(390, -620), new(-60, -440)]),
        new(new(300, -200), 1, 11, [new(110, -400), new(390, -430)]),
        new(new(-70, -185), 1, 9, [new(-290, -310), new(130, -330)]),
        new(new(-320, 15), 0.92f, 7, [new(-250, -200)]),
        new(new(0, 50), 0.88f, 6, [new(-120, -140)]),
        new(new(320, 105), 0.86f, 5, [new(220, -80)]),
        new(new(70, 295), 1.05f, 4, [new(-150, 170)]),
    ];

    public int DropCount => DropPointArray.Length;
    /// <summary>The player's place, in front of the crowd.</summary>
    public Vector2 Position => Lid + playerShift * Scale;

    public Vector2 GetDropPoint(int index) => DropPointArray[index >= 0 && index < DropCount ? index : 0];

    /// <summary>Any place in the crowd's rectangle on the lid.</summary>
    public Vector2 GetRandomPositionInRect()
    {
        var random = RandomSource.Shared;
        return Lid + (crowdShift + crowdReach * new Vector2(random.Range(-1f, 1f), random.Range(-1f, 1f))) * Scale;
    }
}
