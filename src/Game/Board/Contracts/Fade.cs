namespace Tavolix.Board;

/// <summary>The one way in which pieces of the board fade: what is shorter than a tenth of a second happens at once.</summary>
static class Fade
{
    const float Shortest = 0.1f;

    public static void To(ref TweenHandle running, float from, float to, float duration, float delay, Action<float> update, IAlive owner)
    {
        running.Cancel();
        if (duration < Shortest && delay < Shortest) update(to);
        else running = Tween.Run(from, to, duration, update, owner: owner, delay: delay);
    }
}
