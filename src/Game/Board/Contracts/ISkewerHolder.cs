using System.Diagnostics.CodeAnalysis;

namespace Tavolix.Board;

/// <summary>A place on the board where skewers stand.</summary>
public interface ISkewerHolder
{
    Node Owner { get; }
    /// <summary>None for what lies on the conveyor.</summary>
    Grill? GrillOwner { get; }
    /// <summary>-1 for what lies open, from 0 on for what waits beneath.</summary>
    int Depth { get; }
    bool CanSuggest { get; }
    bool HasSkewer();
    bool IsEmpty();
    bool IsActive();
    bool TryGetASkewer([NotNullWhen(true)] out Skewer? skewer);
    int GetAllSkewersNonAlloc(Skewer?[] skewers);
    int GetAllSkewersNonAlloc(ref PoolBuffer skewerBuffer);
    void AddSkewer(Skewer skewer);
    void RemoveSkewer(Skewer skewer);
}
