using System.Numerics;

namespace Tavolix.Shell;

/// <summary>The window pops up a little too large and settles.</summary>
public sealed class ModalPushAnim : ITransitionAnimation
{
    public Task PlayAsync(Node target, Node? partner, Action<float> progress) => Tween.Run(0f, 1f, 0.25f, done =>
    {
        target.LocalScale = new Vector3(Ease.OutBack.At(done));
        progress(done);
    }, owner: target).Task;
}
