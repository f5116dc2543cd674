using System.Runtime.CompilerServices;

namespace Tavolix.Engine;

/// <summary>
/// A static slot that has a value of its own in each world, made when it is first read there. All game state that code reaches
/// through a static name stands in one, so that games in one process never see each other.
/// The value is given by reference: a static property that hands it on can be listened to like an event.
/// </summary>
/// <param name="make">If it throws, nothing is kept and the next read tries again.</param>
public sealed class PerWorld<T>(Func<T> make)
{
    readonly int index = PerWorldSlots.Next();

    public ref T Value
    {
        get
        {
            var world = World.Current;
            object? box = index < world.Slots.Length ? world.Slots[index] : null;
            return ref ((StrongBox<T>)(box ?? Make(world))).Value!;
        }
    }

    object Make(World world)
    {
        var box = new StrongBox<T>(make());
        if (index >= world.Slots.Length) Array.Resize(ref world.Slots, 2 * index + 1);
        return world.Slots[index] = box;
    }
}

static class PerWorldSlots
{
    static int count;

    public static int Next() => Interlocked.Increment(ref count) - 1;
}
