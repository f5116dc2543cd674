namespace Tavolix.Teams;

/// <summary>The lines and requests that the chat has seen, oldest first, joined from pages that may overlap.</summary>
public sealed class ChatLog
{
    /// <summary>The lines of one page.</summary>
    public const int MessageLimit = 20;

    readonly SortedList<long, ChatEntry> entries = [];

    public IList<ChatEntry> Entries => entries.Values;

    /// <summary>Where the next older page begins. Counted, not stepped, so that a page which never came is asked for again.</summary>
    public int LineCount => Entries.Count(entry => entry is ChatMessage);

    public bool Holds(ChatEntry entry) => entries.ContainsKey(entry.ti);

    public void Clear() => entries.Clear();

    /// <summary>Whether more has been said since the last look than this newest page holds, so that lines between would be missing.</summary>
    public bool LeavesGap(ChatApiData newest) => newest.arr.Count >= MessageLimit && !newest.arr.Exists(Holds);

    /// <returns>How many entries are new.</returns>
    public int Add(ChatApiData page) => page.arr.Concat<ChatEntry>(page.arrH).Count(entry => entries.TryAdd(entry.ti, entry));

    /// <summary>Brings the known requests up to date. One that is no longer listed has closed.</summary>
    /// <returns>Whether any has changed.</returns>
    public bool UpdateRequests(List<HelpMessage> open)
    {
        bool changed = false;
        foreach (var known in Entries.OfType<HelpMessage>())
        {
            var now = open.Find(request => request.ti == known.ti) is { } fresh ? (fresh.c, fresh.avl) : (known.c, false);
            changed |= now != (known.c, known.avl);
            (known.c, known.avl) = now;
        }
        return changed;
    }
}
