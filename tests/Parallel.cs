// Each test has a world of its own, so classes run side by side. More threads would only crowd a shared machine.
[assembly: CollectionBehavior(MaxParallelThreads = 4)]

namespace Tavolix;

/// <summary>A class marked <c>[Collection(nameof(Alone))]</c> runs with no other beside it: for what changes or counts the whole process.</summary>
[CollectionDefinition(nameof(Alone), DisableParallelization = true)]
public sealed class Alone;
