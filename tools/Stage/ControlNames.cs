using System.Reflection;
using Tavolix.Engine;
using Tavolix.UiFramework;

namespace Tavolix.Stage;

/// <summary>Names a control as the code does: by the members of views and components that refer to it, so that layouts need not name it.</summary>
static class ControlNames
{
    /// <summary>The outermost owner's name for it comes first: "BtnPlay", "BattlePassBtn.MainButton". The node's own name comes last.</summary>
    public static List<string> Of(Component control)
    {
        var names = new List<string>();
        for (var node = control.Node; node is not null; node = node.Parent)
            foreach (var component in node.Components)
            {
                if (component is Window) names.InsertRange(0, MembersFor(control, Read(Read(component, "UIPresenter"), "View")));
                else if (component.GetType() is { Name: var owner } type && type.Assembly != typeof(Component).Assembly)
                    names.InsertRange(0, MembersFor(control, component).SelectMany(name => new[] { $"{owner}.{name}", name, owner }));
            }
        names.Add(control.Node.Name is "" ? control.GetType().Name : control.Node.Name);
        return names;
    }

    static object? Read(object? owner, string property) => owner?.GetType().GetProperty(property)?.GetValue(owner);

    static IEnumerable<string> MembersFor(Component control, object? owner)
    {
        var type = owner?.GetType();
        var fields = type?.GetFields().Where(field => MayHold(field.FieldType)).Select(field => (field.Name, Value: field.GetValue(owner)));
        var properties = type?.GetProperties(BindingFlags.Instance | BindingFlags.Public)
            .Where(property => MayHold(property.PropertyType) && property.GetIndexParameters() is [])
            .Select(property => (property.Name, Value: TryRead(property)));
        List<(string Name, object? Value)> members = [.. fields ?? [], .. properties ?? []];
        foreach (var (name, value) in members)
            if (IsIt(value)) yield return name;
        foreach (var (name, value) in members)
            if (value is IEnumerable<Component> list && list.ToList().FindIndex(IsIt) is >= 0 and var index) yield return $"{name}[{index}]";

        bool IsIt(object? value) => value is Component component and not (Graphic or Group) && component != owner && component.Node == control.Node;

        // A getter may fail while its owner is not set up.
        object? TryRead(PropertyInfo property)
        {
            try { return property.GetValue(owner); }
            catch (TargetInvocationException) { return null; }
        }
    }

    static bool MayHold(Type type) => type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(IEnumerable<Component>));
}
