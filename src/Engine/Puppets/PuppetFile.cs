/*
 * Turns a puppet's JSON text into a PuppetData whose skins and clips point at parts by index
 * instead of by name. Read first folds included files into one JSON tree, then maps that tree
 * strictly onto the private JSON classes. Parts are put in order next, because their final indices
 * are what skins and clips are resolved against. No state is kept between calls.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tavolix.Engine;

/// <summary>Reads the puppet files; content/puppets/README.md says what stands in them.</summary>
static class PuppetFile
{
    /// <summary>
    /// A misspelt or unknown member raises a JsonException here instead of being silently dropped.
    /// </summary>
    static readonly JsonSerializerOptions strict = new(JsonSerializerDefaults.Web) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <param name="open">Gives the text of a puppet file by the puppet's name.</param>
    public static PuppetData Read(string name, Func<string, string> open)
    {
        try
        {
            var file = WithIncluded(name, open).Deserialize<FileJson>(strict)!;
            var parts = Parts(file.Parts);
            var places = parts.Select((part, i) => (part.Name, i)).ToDictionary(x => x.Name, x => x.i);
            return new PuppetData(name, parts,
                file.Skins.ToDictionary(skin => skin.Key, skin => Dress(parts, places, skin.Value)),
                file.Clips.ToDictionary(clip => clip.Key, clip => Clip(clip.Key, clip.Value, parts, places)));
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidDataException)
        {
            // Included files are read inside the same call, so a mistake in one of them is
            // reported under the puppet that was asked for.
            throw new InvalidDataException($"Puppet '{name}': {e.Message}", e);
        }
    }

    /// <summary>
    /// Included files are merged in their listed order and the file's own content last, so later
    /// files override earlier ones and the file itself overrides them all.
    /// </summary>
    static JsonObject WithIncluded(string name, Func<string, string> open)
    {
        var own = JsonNode.Parse(open(name))!.AsObject();
        var whole = new JsonObject();
        if (own["include"] is JsonArray included)
            foreach (var other in included)
                Merge(whole, WithIncluded((string)other!, open));
        // FileJson has no such member, so strict reading would reject it if it were merged along.
        own.Remove("include");
        Merge(whole, own);
        return whole;
    }

    /// <summary>
    /// Objects on both sides merge member by member; anything else, arrays and null included,
    /// replaces what was there. Order 1, turn 5 overlaid with turn 9 gives order 1, turn 9.
    /// </summary>
    static void Merge(JsonObject into, JsonObject from)
    {
        foreach (var (key, value) in from)
        {
            // A JsonNode can have only one parent, so the value must be cloned before it joins
            // another tree.
            if (value is JsonObject more && into[key] is JsonObject known) Merge(known, more);
            else into[key] = value?.DeepClone();
        }
    }

    static PuppetPart[] Parts(Dictionary<string, PartJson> written)
    {
        var parts = new List<PuppetPart>();
        foreach (string name in written.Keys) Add(name, written.Count);
        return [.. parts];

        // Adds the parent first, so it gets the lower index. The depth left catches circles: with
        // two parts that name each other, the calls run with 2, 1 and 0, and the last one throws.
        int Add(string name, int deepest)
        {
            int known = parts.FindIndex(part => part.Name == name);
            if (known >= 0) return known;
            if (deepest == 0) throw new InvalidDataException($"part '{name}' hangs on itself");
            var json = written.GetValueOrDefault(name) ?? throw new InvalidDataException($"part '{name}' is missing");
            int parent = json.Parent is null ? -1 : Add(json.Parent, deepest - 1);
            // Looks win over a single picture, which otherwise becomes the only look; with
            // neither, the part draws nothing.
            var looks = json.Looks ?? (json.Picture is null ? [] : new() { [""] = json.Picture });
            parts.Add(new PuppetPart(name, parent, json.Order, Pair(json.Pivot), Pair(json.At), json.Turn, Pair(json.Stretch),
                json.Alpha, json.Swing, [.. looks.Keys], [.. looks.Values]));
            return parts.Count - 1;
        }
    }

    /// <summary>
    /// A skin replaces only a part's first picture: [open, shut] dressed in red becomes [red,
    /// shut]. New arrays are built, so the part's own pictures stay as they are.
    /// </summary>
    static string[][] Dress(PuppetPart[] parts, Dictionary<string, int> places, Dictionary<string, string> skin)
    {
        string[][] pictures = [.. parts.Select(part => part.Pictures)];
        foreach (var (part, picture) in skin)
            pictures[Place(places, part)] = [picture, .. pictures[Place(places, part)].Skip(1)];
        return pictures;
    }

    static PuppetClip Clip(string name, ClipJson json, PuppetPart[] parts, Dictionary<string, int> places)
    {
        var tracks = new List<PuppetTrack>();
        foreach (var (partName, moves) in json.Parts)
        {
            int part = Place(places, partName);
            Add(PuppetChannel.Turn, moves.Turn, key => new(key[1].GetSingle(), 0));
            Add(PuppetChannel.Move, moves.Move, key => new(key[1].GetSingle(), key[2].GetSingle()));
            Add(PuppetChannel.Stretch, moves.Stretch, key => new(key[1].GetSingle(), key[2].GetSingle()));
            Add(PuppetChannel.Alpha, moves.Alpha, key => new(key[1].GetSingle(), 0));
            Add(PuppetChannel.Look, moves.Look, key => new(Look(key[1].GetString()!), 0));

            // Each key is an array with its time first and its value after it. Channels with one
            // number keep it in X.
            void Add(PuppetChannel channel, JsonElement[][]? keys, Func<JsonElement[], Vector2> value)
            {
                if (keys is null) return;
                float[] times = keys.Select(key => key[0].GetSingle()).ToArray();
                // PuppetTrack.At reads the first key unasked and searches forward by time. Equal
                // times are allowed and make a jump: of keys at 0, 1 and 1, the last holds from 1
                // on.
                if (times.Length == 0 || !times.SequenceEqual(times.Order()))
                    throw new InvalidDataException($"clip '{name}': the keys of '{partName}' are not in the order of time");
                tracks.Add(new(part, channel, [.. keys.Select(key => new PuppetKey(key[0].GetSingle(), value(key), EaseOf(channel, key)))]));
            }

            int Look(string look)
            {
                // The track stores the look's index, so the second look becomes 1.
                int found = Array.IndexOf(parts[part].Looks, look);
                return found >= 0 ? found : throw new InvalidDataException($"clip '{name}': part '{partName}' has no look '{look}'");
            }
        }
        return new PuppetClip(name, json.Length, [.. tracks]);
    }

    /// <summary>
    /// A string at the end of a key names its easing, in any case. Look keys are excluded because
    /// their last string is the look itself.
    /// </summary>
    static Ease EaseOf(PuppetChannel channel, JsonElement[] key) =>
        channel != PuppetChannel.Look && key[^1].ValueKind == JsonValueKind.String ? Enum.Parse<Ease>(key[^1].GetString()!, true) : Ease.InOutSine;

    static int Place(Dictionary<string, int> places, string part) =>
        places.TryGetValue(part, out int place) ? place : throw new InvalidDataException($"part '{part}' is missing");

    static Vector2 Pair(float[] pair) => new(pair[0], pair[1]);

    sealed class FileJson
    {
        public Dictionary<string, PartJson> Parts { get; init; } = [];
        public Dictionary<string, Dictionary<string, string>> Skins { get; init; } = [];
        public Dictionary<string, ClipJson> Clips { get; init; } = [];
    }

    sealed class PartJson
    {
        public string? Parent { get; init; }
        public string? Picture { get; init; }
        public Dictionary<string, string>? Looks { get; init; }
        public float Order { get; init; }
        public float[] Pivot { get; init; } = [0.5f, 0.5f];
        public float[] At { get; init; } = [0, 0];
        public float Turn { get; init; }
        public float[] Stretch { get; init; } = [1, 1];
        public float Alpha { get; init; } = 1;
        public float Swing { get; init; }
    }

    sealed class ClipJson
    {
        /// <summary>
        /// Without a length the file is refused, while the other members fall back to their
        /// defaults.
        /// </summary>
        [JsonRequired] public float Length { get; init; }
        public Dictionary<string, KeyJson> Parts { get; init; } = [];
    }

    /// <summary>
    /// Rows stay raw elements because they mix numbers and strings; a channel left out is null and
    /// yields no track.
    /// </summary>
    sealed class KeyJson
    {
        public JsonElement[][]? Turn { get; init; }
        public JsonElement[][]? Move { get; init; }
        public JsonElement[][]? Stretch { get; init; }
        public JsonElement[][]? Alpha { get; init; }
        public JsonElement[][]? Look { get; init; }
    }
}
