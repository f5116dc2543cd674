/*
 * Picks random elements, points, rotations and enum values, and adds a few list helpers. Offsets,
 * angles and enum positions are drawn from one shared source, while picking elements is left to
 * list extensions and shuffling to GameHelper. Offsets on two axes are drawn independently, so the
 * points fill a rectangle, not a circle.
 */
using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>Small operations on points, objects, colours and texts that belong to no part of the game.</summary>
public static partial class Helper
{
    /// <summary>
    /// Inside this class the name hides System.Random, so Random.Range means the game's shared
    /// source.
    /// </summary>
    static RandomSource Random => RandomSource.Shared;

    public static T GetRandomElementFromList<T>(List<T> list) => list.GetRandomElement();
    public static Node GetRandomTransform(List<Node> transforms) => transforms.GetRandomElement();
    public static void ShuffleList<T>(List<T> array) => GameHelper.Shuffle(array);

    /// <summary>Returns fewer elements when the list has fewer.</summary>
    public static List<T> GetRandomListWithUniqueElements<T>(List<T> list, int numberOfElements) =>
        [.. list.GetRandomElements(Math.Min(numberOfElements, list.Count))];

    /// <summary>
    /// The offset is flat: the point keeps the height of the chosen node.
    /// </summary>
    public static Vector3 GetRandomPoint(List<Node> transforms, float randomRange1, float randomRange2) =>
        transforms.GetRandomElement().Position + new Vector3(Random.Range(randomRange1, randomRange2), 0, Random.Range(randomRange1, randomRange2));

    /// <summary>Moves x and z by random distances, and doubles the height.</summary>
    public static Vector3 GetRandomVector(Vector3 origin, float minRange, float maxRange) =>
        new(origin.X + Random.Range(minRange, maxRange), origin.Y + origin.Y, origin.Z + Random.Range(minRange, maxRange));
    public static Vector3 GetRandomVector(Vector3 origin, float maxRange) => GetRandomVector(origin, 0, maxRange);
    /// <summary>
    /// Only x is random here; z moves by exactly maxZ.
    /// </summary>
    public static Vector3 GetRandomVectorXAxis(Vector3 origin, float maxRange, float maxZ) =>
        new(origin.X + Random.Range(0, maxRange), origin.Y + origin.Y, origin.Z + maxZ);

    /// <summary>
    /// Spreads x to both sides but z only from 0 to range.Z. The height stays and range.Y is not
    /// read.
    /// </summary>
    public static Vector3 GetRandomVector(Vector3 origin, Vector3 range) =>
        origin + new Vector3(Random.Range(-range.X, range.X), 0, Random.Range(0, range.Z));
    /// <summary>
    /// Scatters in the plane of x and y and keeps z, unlike the methods that spread along the
    /// ground.
    /// </summary>
    public static Vector3 GetRandomPosition(Vector3 origin, float minRange, float maxRange) =>
        origin + new Vector3(Random.Range(minRange, maxRange), Random.Range(minRange, maxRange), 0);

    public static Quaternion RandomRotation() => Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Random.Range(0, 360)));

    /// <summary>
    /// The bounds are positions in the sorted list, not enum values: for SpecialUnitContainer
    /// position 3 is GrillSingle, whose value is 4.
    /// </summary>
    public static T GetRandomValueFromEnum<T>(int minInclusive = 0, int? maxExClusive = null) where T : struct, Enum =>
        GetEnumList<T>()[Random.Range(minInclusive, maxExClusive ?? GetEnumLength<T>())];

    /// <summary>
    /// Counts names, so two names for one value count twice.
    /// </summary>
    public static int GetEnumLength<T>() where T : struct, Enum => Enum.GetValues<T>().Length;
    /// <summary>
    /// Enum.GetValues sorts by unsigned magnitude, which puts negative values last; Order brings
    /// them to the front.
    /// </summary>
    public static List<T> GetEnumList<T>() where T : struct, Enum => [.. Enum.GetValues<T>().Order()];

    public static void AddElements<T>(List<T> list, IEnumerable<T> elements) => list.AddRange(elements);

    /// <summary>The elements up to this index, itself included.</summary>
    public static List<T> GetNewListFromListWithEndIndex<T>(List<T> list, int index) => [.. list.Take(index + 1)];
}
