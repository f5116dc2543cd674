/*
 * Gathers faults from two sources: errors that the world logs from construction until Dispose, and
 * the state of the board at each call of Look. Faults joins them into one bracketed text, empty if
 * there are none; the set keeps equal texts once.
 */
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Foundation;

namespace Tavolix.Stage;

/// <summary>Notes whatever a board must never do while it is played.</summary>
sealed class Referee : IDisposable
{
    readonly HashSet<string> faults = [];
    /// <summary>
    /// Kept so that Dispose unsubscribes from the very world that the constructor subscribed to.
    /// </summary>
    readonly World world = World.Current;

    public Referee() => world.Logged += Note;

    public string Faults => faults.Count == 0 ? "" : $" [{string.Join("; ", faults)}]";

    public void Look()
    {
        if (GamePlayManager.Instance is not { CurrentLevel: { } board } run) return;
        var places = new PoolBuffer(Level.MaxPlaces);
        var skewers = places.Skewer.Take(board.GetAllSkewersNonAlloc(ref places)).OfType<Skewer>().ToList();
        if (skewers.Distinct().Count() != skewers.Count) faults.Add("a skewer lies in two places");
        // Kinds below the special index must come in threes: 7 skewers of one kind are a fault, 6
        // are not.
        foreach (var kind in skewers.Where(skewer => skewer.SkewerID < GameStaticData.SpecialSkewerIndex).CountBy(skewer => skewer.SkewerID))
            if (kind.Value % 3 != 0) faults.Add($"{kind.Value} skewers of kind {kind.Key}");
        if (run.BlockUserActionCount < 0) faults.Add("more blocks released than taken");
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error) faults.Add(message.Split('\n')[0]);
    }

    public void Dispose() => world.Logged -= Note;
}
