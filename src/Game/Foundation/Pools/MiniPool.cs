using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>A screen's own pool for one repeated widget. Its copies stay under the one parent, idle ones hidden.</summary>
public sealed class MiniPool<T> where T : Component
{
    readonly Queue<T> pools = new();
    readonly List<T> listActives = [];
    Template? template;
    Node? parent;

    public MiniPool() { }
    public MiniPool(Template template, int amount, Node parent) => OnInit(template, amount, parent);

    public IReadOnlyList<T> Actives => listActives;

    /// <summary>Without a template nothing happens.</summary>
    public void OnInit(Template? template, int amount, Node parent)
    {
        if (template is null) return;
        this.template = template;
        this.parent = parent;
        for (int i = 0; i < amount; i++) Despawn(Create());
    }

    public T Spawn() => Activate(Take());

    public T Spawn(Vector3 pos, Quaternion rot)
    {
        var copy = Take();
        copy.Node.Position = pos;
        copy.Node.Rotation = rot;
        return Activate(copy);
    }

    /// <summary>Does nothing to a copy that is idle already.</summary>
    public void Despawn(T obj)
    {
        if (obj.Node.IsActive) Park(obj);
    }

    void Park(T obj)
    {
        obj.Node.IsActive = false;
        pools.Enqueue(obj);
        listActives.Remove(obj);
    }

    /// <summary>Takes all back, each after <paramref name="action"/> has seen it.</summary>
    public void Collect(Action<T>? action = null)
    {
        while (listActives.Count > 0)
        {
            action?.Invoke(listActives[0]);
            if (listActives is not [var first, ..]) return;
            Park(first);   // also a copy that somebody has hidden: Despawn would skip it, and this loop would never end
        }
    }

    /// <summary>Takes all back and destroys them.</summary>
    public void Release()
    {
        Collect();
        while (pools.TryDequeue(out var copy)) copy.Node.Destroy();
    }

    T Take() => pools.TryDequeue(out var idle) ? idle : Create();

    T Create() => template!.Create<T>(parent);

    T Activate(T copy)
    {
        listActives.Add(copy);
        copy.Node.IsActive = true;
        return copy;
    }
}
