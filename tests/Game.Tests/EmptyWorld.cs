namespace Tavolix;

/// <summary>
/// A world without a scene. Make it inside the test's method: between a test class's constructor and the method the runner
/// changes the thread's context, and tasks would no longer come back to the world.
/// </summary>
/// <param name="content">Left out, there is none.</param>
class EmptyWorld(DeviceClock? clock = null, string? content = null, IScreen? screen = null, int seed = 1)
    : Sandbox(new() { Clock = clock, Content = content, Screen = screen, Seed = seed })
{
    public Driver Run => Hand;
}
