using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Engine;

/// <summary>One point of a <see cref="Curve"/> with the slopes at which the curve comes in and goes out.</summary>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);

/// <summary>
/// A free curve through keys. Its values may go below 0 and past 1; before the first and after the last key it holds their
/// values. In JSON a list of keys, each [time, value] for a smooth curve or [time, value, in, out] with its own slopes.
/// </summary>
[JsonConverter(typeof(CurveJson))]
public sealed class Curve
{
    readonly CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        if (keys.IsEmpty) throw new ArgumentException("A curve needs a key");
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public static Curve Linear { get; } = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));
    public static Curve EaseInOut { get; } = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));

    public ReadOnlySpan<CurveKey> Keys => keys;

    /// <summary>A smooth curve through the points: at each it runs in parallel to the line between its neighbours.</summary>
    public static Curve Of(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var sorted = points.ToArray();
        Array.Sort(sorted, static (a, b) => a.Time.CompareTo(b.Time));
        var keys = new CurveKey[sorted.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            var (before, after) = (sorted[Math.Max(i - 1, 0)], sorted[Math.Min(i + 1, keys.Length - 1)]);
            float slope = after.Time > before.Time ? (after.Value - before.Value) / (after.Time - before.Time) : 0;
            keys[i] = new CurveKey(sorted[i].Time, sorted[i].Value, slope, slope);
        }
        return new Curve(keys);
    }

    public float At(float time)
    {
        if (!(time > keys[0].Time)) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;

        int next = 1;
        while (keys[next].Time <= time) next++;
        var (a, b) = (keys[next - 1], keys[next]);
        float span = b.Time - a.Time, t = (time - a.Time) / span, rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * a.Value + t * span * a.Out)
             + t * t * ((1 + 2 * rest) * b.Value - rest * span * b.In);
    }
}

sealed class CurveJson : JsonConverter<Curve>
{
    public override Curve Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        float[][]? rows = JsonSerializer.Deserialize<float[][]>(ref reader, options);
        if (rows is not { Length: > 0 } || rows.Any(row => row.Length != rows[0].Length || row.Length is not (2 or 4)))
            throw new JsonException("A curve is a list of keys, all [time, value] or all [time, value, in, out]");
        return rows[0].Length == 2
            ? Curve.Of([.. rows.Select(row => (row[0], row[1]))])
            : new Curve([.. rows.Select(row => new CurveKey(row[0], row[1], row[2], row[3]))]);
    }

    public override void Write(Utf8JsonWriter writer, Curve curve, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var key in curve.Keys)
            JsonSerializer.Serialize(writer, new[] { key.Time, key.Value, key.In, key.Out }, options);
        writer.WriteEndArray();
    }
}
