namespace Tavolix.Engine;

/// <summary>Components with a lower order run first in every step of a frame; 0 when not given.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScriptOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
