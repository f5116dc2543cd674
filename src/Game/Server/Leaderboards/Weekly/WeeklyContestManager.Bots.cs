namespace Tavolix.Server;

// For contests that are filled up with made-up players on the device. The game's own are filled by the server.
public sealed partial class WeeklyContestManager
{
    public List<string> botNames { get; } = [];

    public void InitializeBotNames()
    {
        if (botNames.Count > 0) return;
        botNames.AddRange("Player1", "Player2", "Player3", "Player4", "Player5", "Gamer1", "Gamer2", "ProGamer", "Master", "Champion");
    }

    // Made-up players all have the first looks.
    public int GetUserAvatar(string userId) => 0;
    public int GetUserFrame(string userId) => 0;

    /// <summary>A dictionary as two lists, which a stored record can hold.</summary>
    public sealed class SerializableDictionary<TKey, TValue>(IReadOnlyDictionary<TKey, TValue> source) where TKey : notnull
    {
        public List<TKey> keys = [.. source.Keys];
        public List<TValue> values = [.. source.Values];

        public SerializableDictionary() : this(new Dictionary<TKey, TValue>()) { }

        public Dictionary<TKey, TValue> ToDictionary() => keys.Zip(values).ToDictionary();
    }
}
