namespace Tavolix.UiLevel;

/// <summary>
/// A booster for which the player points at a skewer. There is no way back: it waits until one is chosen, and ends unused when
/// there is none to choose, or when the level or the game ends before it has done anything.
/// </summary>
public abstract class PickBooster : UseBooster
{
    PoolBuffer places = new(Board.Level.MaxPlaces);
    /// <summary>Spent, and nothing has come of it yet.</summary>
    bool isUnused;
    bool isChosen;

    protected abstract BoosterType Type { get; }

    protected override void OnCreated() => Node.World.Quitting += ReturnOnQuit;
    protected override void OnDestroyed() => Node.World.Quitting -= ReturnOnQuit;

    protected void WaitForPick()
    {
        isUnused = true;
        isChosen = false;
    }

    /// <summary>Whether the booster does anything to that skewer.</summary>
    protected abstract bool Accepts(Skewer skewer);
    /// <summary>Whether it can do so where the skewer lies.</summary>
    protected virtual bool Reaches(GrillSlot slot) => true;
    /// <summary>Its way to the skewer. The level may end meanwhile, and the way with it.</summary>
    protected virtual Task GoTo(Skewer skewer) => Task.CompletedTask;
    protected abstract Task UseOn(Skewer skewer);
    /// <summary>Clears the show away and gives the level back.</summary>
    protected abstract void End();

    public override void OnUseBooster()
    {
        base.OnUseBooster();
        End();
    }

    void EndUnused()
    {
        isUnused = false;
        Level.ReturnBooster(Type);
        End();
    }

    void ReturnOnQuit()
    {
        if (!isUnused) return;
        Level.ReturnBooster(Type);
        // There is no next frame.
        ResourceDataSave.Instance.SaveDataImmediate();
    }

    // The board itself does not answer meanwhile.
    protected override void OnFrame()
    {
        if (!isUnused) return;
        // What was under way at the press goes on: it may serve the last skewer to choose, or the last set of the level.
        if (Level.LevelCompleted || !isChosen && !CanBeUsed)
        {
            EndUnused();
            return;
        }
        if (isChosen || !World.Current.Input.WasPressed) return;
        Skewer? held = null;
        if (!CameraManager.Instance.TryGetGrillSlotPrioritizeHasSkewer(ref held, out var slot, out _)
            || !slot.TryGetASkewer(out var skewer) || !Accepts(skewer) || !Reaches(slot)) return;
        isChosen = true;
        Use(skewer).Forget();
    }

    async Task Use(Skewer skewer)
    {
        await GoTo(skewer);
        // A set that was served meanwhile may have melted the ice.
        if (!Accepts(skewer))
        {
            EndUnused();
            return;
        }
        isUnused = false;
        await UseOn(skewer);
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
