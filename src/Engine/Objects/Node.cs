using System.Runtime.InteropServices;

namespace Tavolix.Engine;

/// <summary>
/// One object of the scene: a name, a place in the tree, a pose (<c>Node.Pose.cs</c>) and components.
/// A node made without a parent stands directly in the scene.
/// </summary>
public sealed partial class Node : IAlive
{
    static int lastId;

    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool isActive = true;

    public Node(string name = "", Node? parent = null) : this(name, World.Current, parent ?? World.Current.DefaultParent) { }

    internal Node(string name, World world, Node? parent)
    {
        Name = name;
        World = world;
        Id = Interlocked.Increment(ref lastId);
        Parent = parent;
        Layer = parent?.Layer ?? 0;
        parent?.children.Add(this);
        IsActiveInTree = parent?.IsActiveInTree ?? true;
        parent?.LayoutChanged();
    }

    public World World { get; }
    public int Id { get; }
    /// <summary>The <see cref="Id"/> of the newest node.</summary>
    internal static int LastId => lastId;
    public string Name { get; set; }
    /// <summary>The collision layer: colliders answer queries of their own layer.</summary>
    public int Layer { get; set; }
    public Node? Parent { get; private set; }
    public ReadOnlySpan<Node> Children => CollectionsMarshal.AsSpan(children);
    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(components);
    public bool IsDestroyed { get; private set; }

    /// <summary>The node's own switch. Its parents count too: see <see cref="IsActiveInTree"/>.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value || IsDestroyed) return;
            isActive = value;
            FollowParent();
            Parent?.LayoutChanged();
        }
    }

    public bool IsActiveInTree { get; private set; }

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.LayoutChanged();
        }
    }

    public void ToFront() => SiblingIndex = int.MaxValue;

    public void SetParent(Node? parent, bool keepWorldPose = true)
    {
        parent ??= World.DefaultParent;
        if (parent == Parent || IsDestroyed) return;
        if (parent == this || parent.IsUnder(this)) throw new ArgumentException($"{Name} cannot stand under itself");
        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        Parent?.children.Remove(this);
        Parent?.LayoutChanged();
        Parent = parent;
        parent.children.Add(this);
        PoseChanged();
        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }
        parent.LayoutChanged();
        FollowParent();
    }

    public bool IsUnder(Node other)
    {
        for (var node = Parent; node is not null; node = node.Parent)
            if (node == other) return true;
        return false;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        components.Add(component);
        IndexForDrawing(component);
        component.FollowNode();
        return component;
    }

    /// <summary>The first component of that type on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Finds a component on this node or the nearest one above it.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Finds the first component on this node or below it, in tree order.</summary>
    public T? GetInChildren<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !IsActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(alsoInactive) is { } found) return found;
        return null;
    }

    /// <summary>Collects all components on this node and below it, in tree order.</summary>
    public void GetAllInChildren<T>(List<T> into, bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !IsActiveInTree) return;
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed) into.Add(found);
        foreach (var child in children) child.GetAllInChildren(into, alsoInactive);
    }

    public Node? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name) return child;
        return null;
    }

    /// <summary>Destroys the node and its children at the end of the frame.</summary>
    public void Destroy() => World.Destroy(this);

    /// <summary>Destroys the node and its children at once.</summary>
    public void DestroyNow()
    {
        if (IsDestroyed) return;
        Parent?.children.Remove(this);
        Parent?.LayoutChanged();
        Die();
    }

    internal void Detach(Component component)
    {
        component.Die();
        components.Remove(component);
        Unsort(component);
    }

    void Die()
    {
        foreach (var component in components.ToArray()) component.Die();
        foreach (var child in children.ToArray()) child.Die();
        IsDestroyed = true;
        IsActiveInTree = false;
        children.Clear();
    }

    void FollowParent()
    {
        bool active = isActive && (Parent?.IsActiveInTree ?? true);
        if (active == IsActiveInTree) return;
        IsActiveInTree = active;
        // Hooks may add, remove and switch: walk by index, and stop when this node is switched back meanwhile.
        for (int i = 0; i < components.Count && IsActiveInTree == active; i++) components[i].FollowNode();
        for (int i = 0; i < children.Count && IsActiveInTree == active; i++) children[i].FollowParent();
    }

    public override string ToString() => $"{Name} #{Id}";
}
