using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>
/// Short motions that windows share. Each can be awaited, and ends as cancelled when its object goes. Where a motion ends with
/// a turn or a settling, the callback waits for it and the task does not.
/// </summary>
public static class UIAnimationBase
{
    /// <summary>Degrees.</summary>
    public static readonly Vector3 VectorRotate = new(0, 0, 3);

    public static async Task ButtonBasic1(Node? trs, Action? actionCallBack = null)
    {
        VibrationManager.Instance.CallHaptic(HapticPreset.LightImpact);
        AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIClickBtn, 0);
        if (trs.IsMissing())
        {
            actionCallBack?.Invoke();
            return;
        }
        await Scale(trs, 1, 0.9f, 0.08f);
        await Scale(trs, 0.9f, 1.2f, 0.08f);
        await Scale(trs, 1.2f, 1, 0.08f, actionCallBack);
    }

    public static async Task ButtonClickDown(Node trs, Action? actionCallBack = null)
    {
        await Scale(trs, 0, 0.9f);
        Turn(trs, Vector3.Zero, VectorRotate, actionCallBack);
    }

    public static async Task ButtonClickUp(Node trs, Action? actionCallBack = null)
    {
        await Scale(trs, 0.9f, 1.2f);
        Turn(trs, VectorRotate, -VectorRotate);
        await Scale(trs, 1.2f, 1);
        Turn(trs, -VectorRotate, Vector3.Zero, actionCallBack);
    }

    /// <summary>Stays larger than before.</summary>
    public static async Task HighLight(Node trs, Action? actionCallBack = null)
    {
        await Scale(trs, 1, 1.4f);
        _ = Scale(trs, 1.4f, 1.2f, done: actionCallBack);
    }

    /// <summary>Swells, then shrinks to nothing.</summary>
    public static async Task Pop(Node trs, Action? actionCallBack = null)
    {
        await Scale(trs, 1, 1.1f);
        await Scale(trs, 1.1f, 0, done: actionCallBack);
    }

    /// <summary>Grows from nothing to its size.</summary>
    public static async Task Push(Node trs, Action? actionCallBack = null)
    {
        trs.LocalScale = Vector3.Zero;
        await Scale(trs, 0, 1.1f);
        await Scale(trs, 1.1f, 1, done: actionCallBack);
    }

    static TweenHandle Scale(Node trs, float from, float to, float seconds = 0.1f, Action? done = null) =>
        Tween.Run(from, to, seconds, scale => trs.LocalScale = new(scale), owner: trs, onDone: done);

    static void Turn(Node trs, Vector3 from, Vector3 to, Action? done = null) =>
        Tween.Run(from.Z, to.Z, 0.1f, degrees => trs.Angle = degrees, owner: trs, onDone: done);
}
