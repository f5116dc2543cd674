using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IAlive
{
    bool IsDestroyed { get; }
}

public static class Alive
{
    /// <summary>Whether an object is null or destroyed.</summary>
    public static bool IsMissing([NotNullWhen(false)] this IAlive? it) => it is null || it.IsDestroyed;
}
