using System.Reflection;

namespace Tavolix.Foundation;

public static partial class GameHelper
{
    /// <summary>A deep copy by way of its stored fields, as of a configuration that is then changed.</summary>
    public static T CloneScriptableObject<T>(T original) where T : class => DeepClone(original);

    /// <summary>An object that two members share becomes two objects in the copy.</summary>
    public static T DeepClone<T>(T obj) where T : notnull => FieldJson.Read<T>(FieldJson.Write(obj))!;

    /// <summary>Gives a node the same component with the same settings; one that it has already takes them over.</summary>
    public static T CopyComponent<T>(T original, Node destination) where T : Component
    {
        foreach (var component in destination.Components)
            if (component.GetType() == original.GetType()) return GetCopyOf((T)component, original)!;
        return AddComponent(destination, original);
    }

    public static T AddComponent<T>(this Node go, T toAdd) where T : Component =>
        GetCopyOf((T)go.Add((Component)Activator.CreateInstance(toAdd.GetType())!), toAdd)!;

    /// <summary>Copies public fields and settable properties. Private state stays, since it may refer to the component's own node.</summary>
    public static T? GetCopyOf<T>(this T comp, T other) where T : Component
    {
        var type = comp.GetType();
        if (type != other.GetType())
        {
            Log.Error($"The type \"{type.AssemblyQualifiedName}\" of \"{comp}\" does not match "
                + $"the type \"{other.GetType().AssemblyQualifiedName}\" of \"{other}\"!");
            return null;
        }
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) field.SetValue(comp, field.GetValue(other));
        foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
            if (property is { CanRead: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0)
                property.SetValue(comp, property.GetValue(other));
        return comp;
    }

    public static void CopyCollider2d(Node from, Node to)
    {
        foreach (var component in from.Components.ToArray())
            if (component is BoxCollider collider) AddComponent(to, collider);
    }
}
