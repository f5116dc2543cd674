namespace Tavolix.UiLevel;

/// <summary>
/// A booster for which the player points at a skewer. There is no way back: it waits until one is chosen, and ends unused when
/// there is none to choose.
/// </summary>
public abstract class PickBooster : UseBooster
{
    PoolBuffer places = new(Board.Level.MaxPlaces);
    bool isUsingBooster;

    protected abstract BoosterType Type { get; }

    protected void WaitForPick() => isUsingBooster = true;

    /// <summary>Whether the booster does anything to that skewer.</summary>
    protected abstract bool Accepts(Skewer skewer);
    /// <summary>Whether it can do so where the skewer lies.</summary>
    protected virtual bool Reaches(GrillSlot slot) => true;
    protected abstract Task UseOn(Skewer skewer);
    /// <summary>Clears the show away and gives the level back.</summary>
    protected abstract void End();

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        End();
    }

    protected void EndUnused()
    {
        isUsingBooster = false;
        Level.ReturnBooster(Type);
        End();
    }

    // The board itself does not answer meanwhile.
    protected override void OnFrame()
    {
        if (!isUsingBooster) return;
        // What was under way at the press goes on: it may serve the last skewer to choose, or the last set of the level.
        if (Level.LevelCompleted || !CanBeUsed)
        {
            EndUnused();
            return;
        }
        if (!World.Current.Input.WasPressed) return;
        Skewer? held = null;
        if (!CameraManager.Instance.TryGetGrillSlotPrioritizeHasSkewer(ref held, out var slot, out _)
            || !slot.TryGetASkewer(out var skewer) || !Accepts(skewer) || !Reaches(slot)) return;
        isUsingBooster = false;
        UseOn(skewer).Forget();
    }

    /// <summary>
    /// There is a skewer to choose, or one may still come: round with the belt, or on a grill that fills or opens. A closed lid
    /// that waits for the clock stays closed, since the clock stands.
    /// </summary>
    public override bool CanBeUsed
    {
        get
        {
            if (Level.CurrentLevel is not { } board) return false;
            int count = board.GetAllSkewersNonAlloc(ref places);
            for (int i = 0; i < count; i++)
                if (places.Skewer[i] is { } skewer && Accepts(skewer)
                    && (places.Holder[i] is Conveyor || places.Holder[i] is GrillSlot slot && Reaches(slot))) return true;
            return Array.Exists(board.GrillArray, static grill => grill.StateMachine.IsChanging);
        }
    }
}
