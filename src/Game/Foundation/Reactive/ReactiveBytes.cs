using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavolix.Foundation;

/// <summary>
/// Watched values and lists as compact bytes: a head that says how many members follow, which is one, or that there is no
/// object at all; then the plain value. What is read is always a new object, without the subscribers of an earlier one.
/// </summary>
public static class ReactiveBytes
{
    const byte OneMember = 1, NoObject = 255;

    public static void Serialize<T>(BinaryWriter writer, ReactiveValue<T>? value)
    {
        if (WriteHead(writer, value)) Write(writer, value.Value);
    }

    public static void Serialize<T>(BinaryWriter writer, ReactiveList<T>? list)
    {
        if (!WriteHead(writer, list)) return;
        writer.Write(list.Value.Count);
        foreach (var item in list.Value) Write(writer, item);
    }

    /// <param name="existing">Lends its value where the bytes hold none.</param>
    public static ReactiveValue<T>? Deserialize<T>(BinaryReader reader, ReactiveValue<T>? existing = null) =>
        ReadHead<ReactiveValue<T>>(reader) switch
        {
            NoObject => null,
            0 => existing is null ? new() : new(existing.Value),
            _ => new(Read<T>(reader)),
        };

    public static ReactiveList<T>? DeserializeList<T>(BinaryReader reader, ReactiveList<T>? existing = null) =>
        ReadHead<ReactiveList<T>>(reader) switch
        {
            NoObject => null,
            0 => new(existing?.Value ?? []),
            _ => new([.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => Read<T>(reader))]),
        };

    static bool WriteHead(BinaryWriter writer, [NotNullWhen(true)] object? it)
    {
        writer.Write(it is null ? NoObject : OneMember);
        return it is not null;
    }

    static byte ReadHead<T>(BinaryReader reader)
    {
        byte members = reader.ReadByte();
        return members is 0 or OneMember or NoObject
            ? members
            : throw new InvalidDataException($"{typeof(T).Name} has {OneMember} member, but the data has {members}");
    }

    static void Write<T>(BinaryWriter writer, T value)
    {
        if (typeof(T) == typeof(string)) writer.Write(value as string ?? "");
        else writer.Write(BytesOf(ref value));
    }

    static T Read<T>(BinaryReader reader)
    {
        if (typeof(T) == typeof(string)) return (T)(object)reader.ReadString();
        T value = default!;
        reader.BaseStream.ReadExactly(BytesOf(ref value));
        return value;
    }

    static Span<byte> BytesOf<T>(ref T value) => RuntimeHelpers.IsReferenceOrContainsReferences<T>()
        ? throw new NotSupportedException($"{typeof(T).Name} has no byte form")
        : MemoryMarshal.CreateSpan(ref Unsafe.As<T, byte>(ref value), Unsafe.SizeOf<T>());
}
