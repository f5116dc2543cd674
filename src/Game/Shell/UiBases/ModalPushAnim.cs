using System.Numerics;

namespace Tavolix.Shell;

/// <summary>A modal's enter animation: it grows a little too large and settles.</summary>
public sealed class ModalPushAnim : SimpleTransitionAnimationBehaviour
{
    public override float TotalDuration => 0.25f;

    public override Task PlayAsync(Node target, Node? partner, Action<float> progress) => Tween.Run(0f, 1f, TotalDuration, done =>
    {
        target.LocalScale = new Vector3(Ease.OutBack.At(done));
        progress(done);
    }, owner: target).Task;
}

/// <summary>A modal's exit animation: it disappears at once.</summary>
public sealed class ModalPopAnim : SimpleTransitionAnimationBehaviour;
