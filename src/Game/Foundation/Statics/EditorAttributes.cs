namespace Tavolix.Foundation;

// Marks that tell an editor how to draw a field. The game does not read them.

public sealed class BigNumberEditorAttribute : Attribute;
public sealed class IntRangeEditorAttribute : Attribute;
public sealed class FloatRangeEditorAttribute : Attribute;
public sealed class NavMeshMaskAttribute : Attribute;

public sealed class ProbabilityAttribute(string dataMember, string colors) : Attribute
{
    public string DataMember => dataMember;
    public string ColorName => colors;
}

public sealed class ASingletonBindingAttribute(Type type) : Attribute
{
    public Type Type => type;
}

/// <param name="resourceTypeAction">Name of the sibling whose kind decides which enumeration is offered.</param>
public sealed class ResourceSpecificTypeEditorAttribute(string resourceTypeAction) : Attribute
{
    public string ResourceTypeAction => resourceTypeAction;
}
