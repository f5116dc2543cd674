using System.Numerics;

namespace Tavolix.Shell;

/// <summary>Scales a node up with an overshoot each time this is enabled.</summary>
public sealed class PopupEffect : Component
{
    const float FromScale = 0.7f, Seconds = 0.3f;

    TweenHandle running;
    Action<float> ScaleUpdate => field ??= scale => popupTf.LocalScale = new Vector3(scale);

    public Node popupTf { get; set; } = null!;
    public float scaleTarget { get; set; } = 1;

    protected override void OnEnabled()
    {
        running.Cancel();
        ScaleUpdate(FromScale);
        running = Tween.Run(FromScale, scaleTarget, Seconds, ScaleUpdate, Ease.OutBack, this);
    }
}
