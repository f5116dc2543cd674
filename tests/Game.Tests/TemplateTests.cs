/*
 * Builds every registered template once and uses reflection to list the component properties that
 * are declared as never null but are null all the same. Failures are collected rather than thrown,
 * so one run names them all.
 */
using System.Reflection;

namespace Tavolix;

public class TemplateTests
{
    /// <summary>What a component needs is set by its template: whatever may not be missing has to be there afterwards.</summary>
    [Fact]
    public void Every_template_fills_the_references_of_its_components()
    {
        using var empty = new EmptyWorld(content: ContentFolder.Find());
        Template.Register(typeof(GameStaticData).Assembly);
        var nullability = new NullabilityInfoContext();
        var missing = new List<string>();
        foreach (var template in Template.All)
        {
            // The parent is inactive, so what is built below it is inactive too, and the search
            // has to ask for such nodes.
            var node = template.Create(new Node("Cupboard") { IsActive = false });
            var components = new List<Component>();
            node.GetAllInChildren(components, alsoInactive: true);
            // Only properties with a public setter and a non-nullable reference type count, each
            // on the class that declares it.
            foreach (var component in components)
                foreach (var property in component.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
                    if (property is { CanRead: true, SetMethod.IsPublic: true, PropertyType.IsValueType: false }
                        && property.GetIndexParameters().Length == 0
                        && nullability.Create(property).WriteState == NullabilityState.NotNull && property.GetValue(component) is null)
                        missing.Add($"{template.Name}: {component.GetType().Name}.{property.Name}");
            node.DestroyNow();
        }
        Assert.Empty(missing.Distinct());
    }
}
