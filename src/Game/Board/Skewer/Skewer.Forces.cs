namespace Tavolix.Board;

// What boosters do to a skewer.
public sealed partial class Skewer
{
    /// <summary>Makes it ready to leave, whatever covers it.</summary>
    public void ForceToDelivery()
    {
        GamePlayEvent.ForceToDelivery?.Invoke(this);
        ForceBreakIce();
        ForceUnpack();
        ForceAlpha();
    }

    /// <summary>Breaks ice first, a stone once it is free of ice; food stays whole.</summary>
    public void ForceBreak()
    {
        if (IsFrozen) ForceBreakIce();
        else if (IsStoneSkewer)
        {
            DestroySkewer();
            GamePlayEvent.OnBrickBreak?.Invoke(Root.Position);
        }
    }

    public void ForceBreakIce()
    {
        if (IsFrozen) SkewerFrozenStack.ForceFrozenStackToZero();
    }

    /// <summary>Leaves the board at once and fades; the object goes with the level.</summary>
    public void DestroySkewer()
    {
        // Whoever still held it could put it down again.
        GamePlayEvent.ForceToDelivery?.Invoke(this);
        SetAlpha(0, 0.5f, 0);
        SkewGraphicController.SetEffect(false);
        OwnerGrillSlot?.RemoveSkewer(this);
    }

    public void ForceUnpack()
    {
        if (IsPacked) SkewerPack.UnPack();
    }
}
