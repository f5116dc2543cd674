namespace Tavolix.Board;

/// <summary>Marks what counts as a grill for tools that read a level off its scene. It does nothing.</summary>
public sealed class GrillDataCollector : Component;
