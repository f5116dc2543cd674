namespace Tavolix.Board;

/// <summary>Layers of ice. Each delivery anywhere on the board melts one, once the skewer stands in a slot.</summary>
public sealed class SkewerFrozenStack : CachedComponent
{
    public const int MaxFrozenStack = 3;
    const float MeltSeconds = 0.3f;

    readonly float[] fromAlpha = new float[MaxFrozenStack];
    TweenHandle frozenHandle;
    Action<float> FrozenUpdate => field ??= OnFrozenUpdate;
    Action<DeliveryInfo> Delivery => field ??= OnDelivery;

    /// <summary>How many are left.</summary>
    public int FrozenStack { get; private set; }
    /// <summary>The first shows the last layer that is left.</summary>
    public Sprite[] FrozenEffectRenderer { get; set; } = [];
    public bool IsStartListeningEvent { get; private set; }

    public SkewerFrozenStack SetActive(bool active)
    {
        Node.IsActive = active;
        return this;
    }

    public bool IsFrozen() => FrozenStack > 0;

    public void SetFrozenStack(int stack)
    {
        FrozenStack = stack;
        for (int i = 0; i < FrozenEffectRenderer.Length; i++) FrozenEffectRenderer[i].Alpha = AlphaAtRest(i);
    }

    public void StartListeningEvent()
    {
        if (IsStartListeningEvent) return;
        IsStartListeningEvent = true;
        GamePlayEvent.OnDelivery += Delivery;
    }

    public void StopListeningEvent()
    {
        if (!IsStartListeningEvent) return;
        IsStartListeningEvent = false;
        GamePlayEvent.OnDelivery -= Delivery;
    }

    public void OnDelivery(DeliveryInfo deliveryInfo)
    {
        // Ice that breaks can set off another delivery during this one, and that may have melted this stack already.
        if (IsFrozen()) DecrementFrozenStack();
    }

    public void DecrementFrozenStack() => Break(FrozenStack - 1);
    public void ForceFrozenStackToZero() => Break(0);

    void Break(int to)
    {
        GamePlayEvent.OnFrozenBreak?.Invoke(this);
        TransitionFrozenStack(to);
    }

    public void TransitionFrozenStack(int to)
    {
        FrozenStack = to;
        if (to == 0)
        {
            GamePlayEvent.OnCheckDelivery?.Invoke();
            GamePlayEvent.OnCheckRefill?.Invoke();
            StopListeningEvent();
        }
        for (int i = 0; i < FrozenEffectRenderer.Length; i++) fromAlpha[i] = FrozenEffectRenderer[i].Alpha;
        frozenHandle.Cancel();
        frozenHandle = Tween.Run(0f, 1f, MeltSeconds, FrozenUpdate, owner: this);
    }

    /// <summary>Ice does not fade: it is there or not.</summary>
    public void SetAlpha(float alpha, float duration, float delay) => SetActive(alpha > 0.5f);

    protected override void OnDestroyed() => StopListeningEvent();

    float AlphaAtRest(int layer) => FrozenStack == layer + 1 ? 1 : 0;

    void OnFrozenUpdate(float progress)
    {
        for (int i = 0; i < FrozenEffectRenderer.Length; i++)
            FrozenEffectRenderer[i].Alpha = float.Lerp(fromAlpha[i], AlphaAtRest(i), Math.Clamp(progress, 0, 1));
    }
}
