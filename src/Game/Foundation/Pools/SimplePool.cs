using System.Numerics;

namespace Tavolix.Foundation;

/// <summary>Copies of templates for the whole game to take and give back. Idle ones wait, inactive, under one root.</summary>
public static class SimplePool
{
    const int DefaultPoolSize = 10;

    sealed class Pools
    {
        public readonly Dictionary<Template, Pool> ByTemplate = [];
        /// <summary>Which pool a copy came from, by the copy's id.</summary>
        public readonly Dictionary<int, Pool> Owners = [];
        public Node? Root;
    }

    sealed class Pool(Template template, int qty, Pools pools)
    {
        readonly Queue<Node> idle = new(qty);
        int lastId;

        public int IdleCount => idle.Count;

        public Node Take(Node? parent)
        {
            // Copies may have gone with their scene.
            while (idle.TryDequeue(out var copy))
                if (!copy.IsDestroyed) return copy;
            return Create(parent);
        }

        public Node Create(Node? parent)
        {
            var copy = template.Create(parent);
            lastId++;
            copy.Name = $"{template.Name} ({lastId})";
            pools.Owners.Add(copy.Id, this);
            return copy;
        }

        public void Park(Node copy)
        {
            if (!copy.IsActive) return;
            copy.IsActive = false;
            idle.Enqueue(copy);
        }
    }

    static readonly PerWorld<Pools> pools = new(() => new());

    /// <summary>Makes room for so many idle copies, but no copy.</summary>
    public static void Init(Template? template, int qty = DefaultPoolSize)
    {
        if (template is not null) PoolOf(template, qty);
    }

    public static Node Spawn(Template template, Vector3 pos = default, Quaternion? rot = null, Node? parent = null)
    {
        var copy = PoolOf(template).Take(parent);
        if (parent is not null) copy.SetParent(parent);
        copy.Position = pos;
        copy.Rotation = rot ?? Quaternion.Identity;
        copy.IsActive = true;
        return copy;
    }

    public static T Spawn<T>(Template template, Vector3 pos = default, Quaternion? rot = null, Node? parent = null) where T : Component =>
        Spawn(template, pos, rot, parent).Get<T>()!;

    public static T Spawn<T>(Template template, Node parent) where T : Component => Spawn<T>(template, default, null, parent);

    /// <summary>Takes so many copies and gives them back, so that at least as many are idle.</summary>
    public static Node[] Preload(Template template, int qty = 1, Node? newParent = null)
    {
        Node[] copies = [.. Enumerable.Range(0, qty).Select(_ => Spawn(template, parent: newParent))];
        foreach (var copy in copies) DeSpawn(copy);
        return copies;
    }

    /// <summary>Makes copies ahead of time; they wait under <paramref name="newParent"/>.</summary>
    public static void PoolPreLoad(Template template, int qty, Node? newParent = null)
    {
        var pool = PoolOf(template);
        for (int i = 0; i < qty; i++) pool.Park(pool.Create(newParent ?? GetRootObject()));
    }

    /// <summary>Takes a copy back. What came from no pool is destroyed.</summary>
    public static void DeSpawn(Node obj)
    {
        if (pools.Value.Owners.TryGetValue(obj.Id, out var pool))
        {
            pool.Park(obj);
            obj.SetParent(GetRootObject());
            return;
        }
        Log.Info($"Object '{obj.Name}' wasn't spawned from a pool. Destroying it instead.");
        obj.Destroy();
    }

    public static int GetStackCount(Template template) => pools.Value.ByTemplate.GetValueOrDefault(template)?.IdleCount ?? 0;

    /// <summary>Forgets all copies; they stay where they are.</summary>
    public static void ClearPool()
    {
        pools.Value.ByTemplate.Clear();
        pools.Value.Owners.Clear();
    }

    public static Node GetRootObject()
    {
        if (pools.Value.Root.IsMissing()) pools.Value.Root = new Node("PoolingRoot", World.Current.Scene);
        return pools.Value.Root;
    }

    // A node is its own transform and finds a component without allocating, so nothing needs to be kept for these.
    public static Node GetCachedTransform(Node obj) => obj;
    public static T? GetCachedComponent<T>(Node obj) where T : Component => obj.Get<T>();

    static Pool PoolOf(Template template, int qty = DefaultPoolSize)
    {
        if (pools.Value.ByTemplate.TryGetValue(template, out var pool)) return pool;
        return pools.Value.ByTemplate[template] = new Pool(template, qty, pools.Value);
    }
}
