namespace Tavolix.Foundation;

public static partial class GameHelper
{
    /// <summary>May be called from any thread.</summary>
    public static T RandomEnum<T>() where T : struct, Enum => Random.Shared.GetItems(Enum.GetValues<T>(), 1)[0];

    /// <summary>In place, without drawing from the game's shared source.</summary>
    public static void Shuffle<T>(IList<T> array) => array.ShuffleInPlace(new RandomSource());

    /// <summary>In another order each time it is walked.</summary>
    public static IEnumerable<T> Randomize<T>(IEnumerable<T> source) => source.OrderBy(_ => Random.Shared.Next());

    public static int GetIndex<T>(List<T> lst, T obj) where T : notnull => lst.FindIndex(element => obj.Equals(element));
    public static List<T> ArrayToList<T>(T[] obj) => [.. obj];
}
