/*
 * Moves a window with an AnimationPlayer that UpdateDispatcher steps each frame, while PlayAsync
 * waits for the player to stop. One eased value sets both opacity and position, whereas progress
 * is told the uneased share.
 */
using System.Numerics;

namespace Tavolix.UiFramework;

/// <summary>Fades a window in while it slides into its place from one side.</summary>
/// <param name="share">How much of its own size it starts away.</param>
public sealed class SlideAnimation(SheetAlignment from, float share, float seconds, EaseType ease = EaseType.CubicEaseOut) : ITransitionAnimation
{
    public float TotalDuration => seconds;

    public async Task PlayAsync(Node target, Node? partner, Action<float> progress)
    {
        var group = target.GetOrAdd<Group>();
        var place = target.LocalPosition;
        var away = from.ToPosition(target.Rect) with { Z = 0 } * share;
        var player = new AnimationPlayer();
        // Initialize already applies time 0, so the window stands away and faded before the first
        // frame.
        player.Initialize(new Motion(seconds, done =>
        {
            group.Alpha = Easings.Interpolate(done, ease);
            target.LocalPosition = Vector3.Lerp(place + away, place, group.Alpha);
            progress(done);
        }));
        player.Play();
        var dispatcher = UpdateDispatcher.Instance;
        dispatcher.Register(player);
        // The finally also unregisters when the wait throws; otherwise the dispatcher would go on
        // stepping the player.
        try { await Wait.While(() => player.IsPlaying, group.Life); }
        finally { dispatcher.Unregister(player); }
    }

    sealed record Motion(float Duration, Action<float> Apply) : IAnimation
    {
        public float Delay => 0;
        public void Setup() { }
        /// <summary>
        /// A duration of zero counts as done, since 0 / 0 would put NaN into the position.
        /// </summary>
        public void SetTime(float time) => Apply(Duration > 0 ? time / Duration : 1);
    }
}
