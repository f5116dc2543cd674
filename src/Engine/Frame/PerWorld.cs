namespace Tavolix.Engine;

/// <summary>
/// A static slot whose value belongs to the running world and is made anew for the next one. Game state that code
/// reaches through a static name stands in one of these, so that one test never sees what another left behind.
/// </summary>
public sealed class PerWorld<T>(Func<T> make)
{
    T value = default!;
    World? owner;

    public T Value
    {
        get
        {
            if (owner != World.Current)
            {
                owner = World.Current;
                value = make();
            }
            return value;
        }
        set => (owner, this.value) = (World.Current, value);
    }
}
