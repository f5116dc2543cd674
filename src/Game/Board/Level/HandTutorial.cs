using System.Numerics;

namespace Tavolix.Board;

/// <summary>The hand that carries a skewer from one slot to another, again and again.</summary>
public sealed class HandTutorial : CachedComponent
{
    const float MoveSeconds = 1.5f;
    /// <summary>Seconds before the hand appears, so that the player first sees what the last move has done.</summary>
    const float Patience = 0.6f, FadeSeconds = 0.25f;
    /// <summary>The hand fades in on this first part of the way, and out on an equal last part.</summary>
    const float FadePart = 0.03f;

    TweenHandle moveHandle;
    double begun;

    public Group Group { get; set; } = null!;
    public Sprite SkewerMainRenderer { get; set; } = null!;
    public GrillSlot? FromSlot { get; private set; }
    public GrillSlot? ToSlot { get; private set; }

    public HandTutorial SetActive(bool isActive)
    {
        Node.IsActive = isActive;
        if (isActive) return this;
        moveHandle.Cancel();
        FromSlot = ToSlot = null;
        return this;
    }

    /// <summary>Shows the kind of skewer to move.</summary>
    public HandTutorial WithId(int index)
    {
        if (SkewerSetGlobalConfig.Instance.TryGetSkewerSetConfig(index, out var pictures)) SkewerMainRenderer.Picture = pictures.DefaultSprite;
        return this;
    }

    public HandTutorial WithAction(GrillSlot from, GrillSlot to)
    {
        if (from == FromSlot && to == ToSlot) return this;
        FromSlot = from;
        ToSlot = to;
        begun = Time.Now;
        moveHandle.Cancel();
        moveHandle = Tween.Run(0f, 1f, MoveSeconds, OnActionUpdate, Ease.InOutSine, this, loops: -1);
        return this;
    }

    void OnActionUpdate(float way)
    {
        Node.Position = Vector3.Lerp(FromSlot!.Transform.Position, ToSlot!.Transform.Position, way);
        float patience = (float)(Time.Now - begun - Patience) / FadeSeconds;
        Group.Alpha = Math.Clamp(MathF.Min(patience, MathF.Min(way, 1 - way) / FadePart), 0, 1);
    }
}
