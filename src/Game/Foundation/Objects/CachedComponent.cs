namespace Tavolix.Foundation;

/// <summary>Base of board pieces, characters and widgets.</summary>
public abstract class CachedComponent : Component
{
    public Node Transform => Node;
}

public abstract class AwaitableCachedComponent : CachedComponent
{
    /// <summary>Work that gets this token stops when the object is destroyed.</summary>
    public CancellationToken OnDestroyCancellationToken => Life;
}

/// <summary>Keeps its object when another scene is loaded.</summary>
public sealed class PersistAcrossScenesComponent : Component
{
    protected override void OnCreated() => Node.SetParent(Node.World.Persistent);
}
