namespace Tavolix.Board;

/// <summary>Shows where a picked-up skewer may go, and most clearly the place under the pointer.</summary>
public sealed class SlotLight : Component
{
    const float Offered = 0.7f, Aimed = 1, AlphaPerSecond = 6;

    Skewer? pickedUp;

    public GrillSlot Slot { get; set; } = null!;
    public Sprite Light { get; set; } = null!;

    protected override void OnCreated()
    {
        IsEnabled = false;
        GamePlayEvent.OnSelectSkewer += Offer;
        GamePlayEvent.OnDeselectSkewer += Withdraw;
    }

    protected override void OnDestroyed()
    {
        GamePlayEvent.OnSelectSkewer -= Offer;
        GamePlayEvent.OnDeselectSkewer -= Withdraw;
    }

    void Offer(Skewer skewer)
    {
        pickedUp = skewer;
        IsEnabled = true;
    }

    // Only the skewer that was picked up counts. Others are put down too, as by the conveyor at the end of each lap.
    void Withdraw(Skewer skewer)
    {
        if (skewer == pickedUp) pickedUp = null;
    }

    protected override void OnFrame()
    {
        // A key that has opened a grill is gone without having been put down.
        bool isOffered = !pickedUp.IsMissing();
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
