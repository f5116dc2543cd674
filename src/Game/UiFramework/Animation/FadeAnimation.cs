/*
 * Drives the opacity of the target's Group with a tween that the target owns.
 */
namespace Tavolix.UiFramework;

/// <summary>Fades a window from one opacity to another.</summary>
public sealed class FadeAnimation(float from, float to, float seconds) : ITransitionAnimation
{
    public float TotalDuration => seconds;

    public Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        var group = target.GetOrAdd<Group>();
        return Tween.Run(0f, 1f, seconds, Apply, owner: target).Task;

        void Apply(float done)
        {
            // The tween runs from 0 to 1 so that progress gets the share done; from 1 to 0.5, half
            // way gives 0.75.
            group.Alpha = float.Lerp(from, to, done);
            progress(done);
        }
    }
}
