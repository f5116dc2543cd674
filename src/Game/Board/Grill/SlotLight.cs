namespace Tavolix.Board;

/// <summary>Shows where a picked-up skewer may go, and most clearly the place under the pointer.</summary>
public sealed class SlotLight : Component
{
    const float Offered = 0.7f, Aimed = 1, AlphaPerSecond = 6;

    bool isOffered;

    public GrillSlot Slot { get; set; } = null!;
    public Sprite Light { get; set; } = null!;

    protected override void OnCreated()
    {
        IsEnabled = false;
        GamePlayEvent.OnSelectSkewer += Offer;
        GamePlayEvent.OnDeselectSkewer += Withdraw;
        GamePlayEvent.TryUnlockGrillByKey += Withdraw;
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.OnSelectSkewer -= Offer;
        GamePlayEvent.OnDeselectSkewer -= Withdraw;
        GamePlayEvent.TryUnlockGrillByKey -= Withdraw;
    }

    void Offer(Skewer skewer) => isOffered = IsEnabled = true;
    void Withdraw(Component what) => isOffered = false;

    protected override void OnFrame()
    {
        float target = !isOffered || !Slot.IsOpened || Slot.HasSkewer() ? 0 : IsAimedAt() ? Aimed : Offered;
        float step = Time.Delta * AlphaPerSecond;
        Light.Alpha += Math.Clamp(target - Light.Alpha, -step, step);
        if (!isOffered && Light.Alpha == 0) IsEnabled = false;
    }

    bool IsAimedAt()
    {
        var pointer = CameraManager.MainCamera.ScreenToWorld(World.Current.Input.Position);
        return Slot.Collider2D.Contains(new(pointer.X, pointer.Y));
    }
}
