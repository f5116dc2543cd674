using System.Collections.Concurrent;
using System.Reflection;

namespace Tavolix.Engine;

/// <summary>Registers a static method that builds an object, by the name it is loaded by.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TemplateAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>
/// A named function that builds an object. The function returns the node or any component on it;
/// no hook runs before it has returned, so it can fill all references first.
/// </summary>
public sealed class Template(string name, Func<object> build)
{
    static readonly ConcurrentDictionary<string, Template> known = new();
    static readonly HashSet<Assembly> registered = [];

    public string Name { get; } = name;
    /// <summary>The declared return type of a registered template's method.</summary>
    public Type? Type { get; private init; }

    public static IEnumerable<Template> All => known.Values;
    public static bool Exists(string name) => known.ContainsKey(name);

    public static Template Find(string name) =>
        known.TryGetValue(name, out var template) ? template : throw new KeyNotFoundException($"There is no template named \"{name}\"");

    /// <summary>Registers every method of the assembly that carries <see cref="TemplateAttribute"/>.</summary>
    public static void Register(Assembly assembly)
    {
        lock (registered)
            if (registered.Add(assembly)) Scan(assembly);
    }

    static void Scan(Assembly assembly)
    {
        const BindingFlags any = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in assembly.GetTypes())
        {
            if (type.ContainsGenericParameters) continue;
            foreach (var method in type.GetMethods(any))
                if (method.GetCustomAttribute<TemplateAttribute>() is { } mark)
                    known[mark.Name] = new Template(mark.Name, method.CreateDelegate<Func<object>>()) { Type = method.ReturnType };
        }
    }

    /// <summary>Builds a new copy under <paramref name="parent"/>, or in the scene.</summary>
    public Node Create(Node? parent = null)
    {
        var world = World.Current;
        var outerParent = world.DefaultParent;
        world.DefaultParent = world.Staging;
        Node node;
        try
        {
            node = build() switch
            {
                Node it => it,
                Component it => it.Node,
                var other => throw new InvalidOperationException($"Template \"{Name}\" returned {other?.GetType().Name ?? "nothing"}"),
            };
        }
        finally { world.DefaultParent = outerParent; }
        node.SetParent(parent ?? outerParent, keepWorldPose: false);
        return node;
    }

    public T Create<T>(Node? parent = null) where T : class =>
        Create(parent).Get<T>() ?? throw new InvalidOperationException($"Template \"{Name}\" has no {typeof(T).Name}");

    public override string ToString() => Name;
}
