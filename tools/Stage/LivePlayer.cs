using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Tavolix.Board;
using Tavolix.Engine;
using Tavolix.Levels.Play;

namespace Tavolix.Stage;

/// <summary>
/// Plays the running level as a patient or a hasty player: looks at what can be seen, thinks, and moves skewers by taps and drags.
/// Uses no booster, buys nothing, and never touches anything but the pointer.
/// </summary>
sealed class LivePlayer(Driver hand, Level board, Random mood)
{
    const double Calm = 2, Patience = 40;
    const int BeltPart = 3, MostRefusals = 12;

    readonly List<GrillSlot> belt = [];
    int refused;

    static GamePlayManager Run => GamePlayManager.Instance;

    /// <summary>Makes each move as soon as the board takes it, also while food, guests and grills are still on their way.</summary>
    public bool IsHasty { get; init; }
    public Action Moved { get; init; } = static () => { };
    /// <summary>Asked before each plan: whether to leave the level as it is.</summary>
    public Func<bool> Stops { get; init; } = static () => false;

    /// <summary>What ended the game when neither the clock nor a guest did.</summary>
    public string GaveUp { get; private set; } = "";

    public void Play()
    {
        double idle = 0;
        while (!Run.LevelCompleted && !Stops())
        {
            if (!IsHasty) hand.Until(() => IsCalm() || Run.LevelCompleted, Calm);
            var (kitchen, tops) = Look();
            var steps = new Planner(kitchen, mood).Next(tops);
            if (steps.Count == 0)
            {
                // Nothing can be done now; the belt, a lid or a guest may change that.
                double pause = IsHasty ? 0.1 : 1;
                idle += pause;
                if (idle > Patience) { GaveUp = "no way on"; return; }
                if (Run.IsPauseGame) Touch();
                hand.Seconds(pause);
                continue;
            }
            idle = 0;
            Think(Pace.Surprise);
            foreach (var step in steps)
            {
                Think(Pace.Glance);
                if (IsHasty) hand.Until(() => Run.LevelCompleted || CanDo(step, out var holder, out _) && holder.IsOpened, Calm);
                // A new wish makes the player think again.
                if (Run.LevelCompleted || Wishes().Count() > kitchen.Wishes.Count || !Do(step)) break;
            }
            if (refused > MostRefusals) { GaveUp = "the board refuses moves"; return; }
        }
    }

    /// <summary>Makes the moves of one plan, without waiting for the board to come to rest.</summary>
    public void Hurry()
    {
        var (kitchen, tops) = Look();
        foreach (var step in new Planner(kitchen, mood).Next(tops))
            if (Run.LevelCompleted || Run.CurrentLevel != board || !Do(step)) return;
    }

    /// <summary>The board and the open wishes in one line, to tell why a level was lost.</summary>
    public string Sight()
    {
        var (kitchen, tops) = Look();
        return kitchen.Write(tops);
    }

    /// <summary>Taps one place twice, which moves nothing: the clock waits for the first touch.</summary>
    public void Touch()
    {
        if (board.GrillArray.SelectMany(grill => grill.GrillSlots).FirstOrDefault(slot => slot.IsOpened && slot.IsActive()) is not { } slot) return;
        Tap(slot);
        Tap(slot);
    }

    void Think(double seconds)
    {
        if (!IsHasty) hand.Seconds(seconds);
    }

    bool IsCalm() => board.GrillArray.All(grill => grill.GrillState != GrillState.LockByFilling
        && grill.GrillSlots.All(slot => !slot.TryGetASkewer(out var skewer) || !skewer.IsMoving));

    (Kitchen, Top[]) Look()
    {
        var places = new PoolBuffer(Level.MaxPlaces);
        int count = board.GetAllSkewersInGrillNonAlloc(ref places);
        var layers = places.Holder.Take(count).OfType<GrillLayer>().Distinct().ToLookup(layer => layer.GrillOwner);
        var stations = new List<Station>();
        var tops = new List<Top>();
        foreach (var grill in board.GrillArray)
        {
            stations.Add(new Station(grill.GrillType)
            {
                OpensFor = grill.GrillState == GrillState.LockByOrder ? grill.OrderUnlockID : -1,
                OpensByKey = grill.GrillState == GrillState.LockByKey,
                Waiting = [.. layers[grill].Select(Seen)],
            });
            tops.Add(Top.Of(grill.GrillSlots.Select(PieceOn)) with { Shut = ShutFor(grill) });
        }
        belt.Clear();
        if (board.Conveyor is { } conveyor) belt.AddRange(conveyor.GrillSlots.Where(slot => slot.HasSkewer() && IsInReach(conveyor, slot)));
        foreach (var part in belt.Chunk(BeltPart))
        {
            stations.Add(new Station(GrillType.DragOnly) { IsBelt = true });
            tops.Add(Top.Of(part.Select(PieceOn)));
        }
        var kitchen = new Kitchen([.. stations]) { Wishes = [.. Wishes()], IsScarce = !IsHasty && IsScarce() };
        Top[] seen = [.. tops];
        var coming = new Outcome();
        if (IsHasty) kitchen.Settle(seen, ref coming);
        return (kitchen, seen);
    }

    /// <summary>Of the layers only the next one shows, and not what is wrapped.</summary>
    static Top Seen(GrillLayer layer) => layer.Depth > 0
        ? Top.Unseen(layer.GrillOwner!.GrillType == GrillType.Single ? 1 : 3)
        : Top.Of(layer.Skewers.OfType<Skewer>().Select(skewer => skewer.IsPacked ? Piece.Hidden : PieceOf(skewer)));

    /// <summary>A wrap that starts on a grill never comes off. A person finds out what it hides by trying; this player is told.</summary>
    static Piece PieceOn(GrillSlot slot) => slot.TryGetASkewer(out var skewer) ? PieceOf(skewer) : default;

    static Piece PieceOf(Skewer skewer) => Piece.Of(skewer.SkewerID, skewer.SkewerFrozenStack.FrozenStack, skewer.IsLocked);

    byte ShutFor(Grill grill) => grill.GrillState switch
    {
        GrillState.Open when grill.GrillType == GrillType.Switchable && grill.CurrentTimeSwitch.Value < Pace.LidSeconds => Top.Closed,
        GrillState.Open => 0,
        GrillState.LockByFilling or GrillState.ReOpen when IsHasty => 0,
        GrillState.LockByCount => (byte)grill.OrderUnlockCount,
        _ => Top.Closed,
    };

    /// <summary>Whether a slot of the belt can still be tapped before it vanishes under the hood.</summary>
    static bool IsInReach(Conveyor conveyor, GrillSlot slot)
    {
        var (min, max) = (conveyor.SlotMoveRangeMin, conveyor.SlotMoveRangeMax);
        float way = Vector3.Distance(slot.Node.LocalPosition, min) / Vector3.Distance(max, min);
        return way is > 0.1f and < 0.65f;
    }

    static IEnumerable<Wish> Wishes()
    {
        if (DeliveryManager.Instance.CurrentDeliveryCharacter is not DeliveryCharacter guest) return [];
        return guest.OrderData.Take(guest.OrderCount).Where(order => !order.IsCompleted).Select(order => new Wish(order.SkewerID, order.IsSpicy));
    }

    /// <summary>Whoever serves the last sets to nobody lets the customer down.</summary>
    bool IsScarce() => DeliveryManager.Instance.CurrentDeliveryCharacter is Customer { IsCompleteAllOrders: false } guest
        && board.AllSkewerCount - Run.SkewerCurrentResolveAmount <= guest.MaxStepCount - guest.CurrentStepCount + 2;

    bool Do(Step step)
    {
        if (!CanDo(step, out var source, out var target) || !source.TryGetASkewer(out var skewer)) return false;

        if (step.Piece.IsKey || mood.Next(3) == 0) hand.Drag(PixelsOf(source), PixelsOf(target), mood.Next(6, 16));
        else
        {
            Tap(source);
            Think(Pace.BetweenTaps);
            Tap(target);
        }
        Think(Pace.Landing);
        Moved();
        bool hasLeft = source.Skewer != skewer;
        refused = hasLeft ? 0 : refused + 1;
        return hasLeft;
    }

    bool CanDo(Step step, [NotNullWhen(true)] out GrillSlot? source, [NotNullWhen(true)] out GrillSlot? target)
    {
        var from = step.From < board.GrillArray.Length ? board.GrillArray[step.From].GrillSlots
            : belt.Skip((step.From - board.GrillArray.Length) * BeltPart).Take(BeltPart);
        source = from.FirstOrDefault(slot => PieceOn(slot) == step.Piece);
        var targets = board.GrillArray[step.To].GrillSlots.Where(slot => slot.IsActive());
        target = step.Piece.IsKey && board.GrillArray[step.To].GrillState == GrillState.LockByKey ? targets.First()
            : targets.FirstOrDefault(slot => slot.IsOpened && !slot.HasSkewer());
        return source is not null && target is not null;
    }

    void Tap(GrillSlot slot)
    {
        var at = PixelsOf(slot);
        hand.Tap(at.X, at.Y);
    }

    Vector2 PixelsOf(GrillSlot slot) => hand.PixelsOf(slot.SkewerPosition.Position);
}
