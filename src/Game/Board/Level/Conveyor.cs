using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tavolix.Board;

/// <summary>
/// A belt whose slots travel across the board, lap after lap. Whatever is still on a slot at the end of its lap goes back
/// into the hidden stock, and the slot starts anew with a skewer drawn from there, or empty.
/// </summary>
public sealed class Conveyor : CachedComponent, ISkewerHolder
{
    /// <summary>Of a hundred laps, so many run empty.</summary>
    const int EmptyLaps = 30;

    /// <summary>The hidden stock, and how many of its entries are in use.</summary>
    Skewer[] skewerArray = [];
    int skewerLength;
    float[] lastProgress = [];

    public Node Owner { get; set; } = null!;
    public Grill? GrillOwner => null;
    public int Depth { get; set; }
    public Node SkewerContainer { get; set; } = null!;
    /// <summary>Laps a second, here and below.</summary>
    public float PatternSpeed { get; set; }
    public Node[] PatternLoop { get; set; } = [];
    /// <summary>Piece i of the pattern moves from point i to point i + 1.</summary>
    public Vector3[] PositionLoop { get; set; } = [];
    public float SlotSpeed { get; set; }
    public GrillSlot[] GrillSlots { get; set; } = [];
    public Vector3 SlotMoveRangeMin { get; set; }
    public Vector3 SlotMoveRangeMax { get; set; }
    public ConveyorData ConveyorData { get; private set; } = new();

    public bool CanSuggest => false;

    public Conveyor SetupData(ConveyorData conveyorData)
    {
        ConveyorData = conveyorData;
        return this;
    }

    public void Run()
    {
        InitSlot();
        RunSlotLoop();
        RunPatternLoop();
    }

    void RunSlotLoop() => Tween.Run(0f, 1f, 1 / SlotSpeed, UpdateSlot, Ease.Linear, this, loops: -1, loop: Loop.Incremental);

    void RunPatternLoop() => Tween.Run(0f, 1f, 1 / PatternSpeed, UpdateConveyor, Ease.Linear, this, loops: -1);

    void InitSlot()
    {
        var records = ConveyorData.ConveyorLayerData?.SkewerDataArray ?? [];
        lastProgress = new float[GrillSlots.Length];
        skewerArray = new Skewer[records.Length];
        foreach (var record in records) AddSkewer(FactoryManager.Instance.CreateSkewer(new SkewerData { SkewerID = record.SkewerID }));
    }

    public void UpdateConveyor(float progress)
    {
        for (int i = 0; i < PatternLoop.Length; i++)
            PatternLoop[i].LocalPosition = Vector3.Lerp(PositionLoop[i], PositionLoop[i + 1], Math.Clamp(progress, 0, 1));
    }

    public void UpdateSlot(float progress)
    {
        for (int i = 0; i < GrillSlots.Length; i++)
        {
            float at = (float)i / GrillSlots.Length + progress;
            at -= MathF.Floor(at);
            if (lastProgress[i] > at) UpdateGrillSlot(GrillSlots[i]);
            GrillSlots[i].Node.LocalPosition = Vector3.Lerp(SlotMoveRangeMin, SlotMoveRangeMax, at);
            lastProgress[i] = at;
        }
    }

    /// <summary>What happens to a slot between two laps.</summary>
    public void UpdateGrillSlot(GrillSlot grillSlot)
    {
        if (grillSlot.TryGetASkewer(out var back))
        {
            // A skewer in the player's hand or in the air still belongs to its slot, and a full stock takes none.
            if (InputManager.Instance.IsDraggingSkewer(back) || back.IsMoving || skewerLength == skewerArray.Length) return;
            InputManager.Instance.ForceToDelivery(back);
            grillSlot.ClearSkewer();
            AddSkewer(back);
        }
        if (skewerLength == 0 || GameStaticData.Random.Next(100) < EmptyLaps) return;
        var next = skewerArray[GameStaticData.Random.Next(skewerLength)];
        RemoveSkewer(next);
        grillSlot.InitSkewer(next);
    }

    public void AddSkewer(Skewer skewer)
    {
        skewer.SetPositionImmediate(SkewerContainer, SkewerContainer);
        skewerArray[skewerLength++] = skewer;
    }

    public void RemoveSkewer(Skewer skewer)
    {
        int at = Array.IndexOf(skewerArray, skewer, 0, skewerLength);
        if (at < 0) return;
        skewer.WithOwnerGrillSlot(null);
        skewerLength--;
        skewerArray[at] = skewerArray[skewerLength];
        skewerArray[skewerLength] = null!;
    }

    public bool IsActive() => true;
    public bool HasSkewer() => skewerLength > 0;
    public bool IsEmpty() => skewerLength == 0;

    public bool TryGetASkewer([NotNullWhen(true)] out Skewer? skewer)
    {
        skewer = skewerLength > 0 ? skewerArray[0] : null;
        return skewer is not null;
    }

    public bool IsComplete() => skewerLength == 0 && GrillSlots.All(slot => !slot.HasSkewer());

    public int GetAllSkewersNonAlloc(Skewer?[] skewers)
    {
        int count = Math.Min(skewerLength, skewers.Length);
        Array.Copy(skewerArray, skewers, count);
        return count;
    }

    public int GetAllSkewersNonAlloc(ref PoolBuffer skewerBuffer)
    {
        for (int i = 0; i < skewerLength; i++) skewerBuffer.Set(i, skewerArray[i], this);
        return skewerLength;
    }

    /// <summary>The stock, then what rides on the slots.</summary>
    public int GetSkewersIDNonAlloc(ref PoolBuffer poolBuffer)
    {
        int count = GetAllSkewersNonAlloc(ref poolBuffer);
        foreach (var slot in GrillSlots)
            if (slot.TryGetASkewer(out var skewer)) poolBuffer.Set(count++, skewer, slot);
        return count;
    }
}
