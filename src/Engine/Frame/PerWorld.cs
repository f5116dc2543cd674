namespace Tavolix.Engine;

/// <summary>
/// A static slot whose value belongs to the running world and is made anew for the next one. Game state that code
/// reaches through a static name stands in one of these, so that one test never sees what another left behind.
/// The value is given by reference: a static property that hands it on can be listened to like an event.
/// </summary>
public sealed class PerWorld<T>(Func<T> make)
{
    T value = default!;
    World? owner;

    public ref T Value
    {
        get
        {
            if (owner != World.Current)
            {
                owner = World.Current;
                value = make();
            }
            return ref value;
        }
    }
}
