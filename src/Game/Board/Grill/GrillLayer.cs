using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Tavolix.Board;

/// <summary>A tray of skewers that wait before a grill and hop onto it together when its slots are empty.</summary>
public sealed class GrillLayer : CachedComponent, ISkewerHolder
{
    const float RefillStagger = 0.1f, EdgeHeight = 0.125f, DepthOfLayer = 0.02f, MoveUpSeconds = 0.2f;
    /// <summary>The edges of a deep stack close up so that it never reaches the next row. More than so many could not be told apart.</summary>
    const int MostEdges = 6;
    const float StackHeight = 0.46f;

    TweenHandle moveHandle;
    float edgeHeight;
    Action<Vector3> MoveUpdate => field ??= place => Transform.LocalPosition = place;
    Vector3 PlaceInStack => new(0, -edgeHeight * Math.Min(Depth, MostEdges), DepthOfLayer * Depth);

    public Node Owner { get; private set; } = null!;
    public Grill? GrillOwner { get; private set; }
    /// <summary>The place in the grill's queue; the layer at 0 comes up next.</summary>
    public int Depth { get; set; }
    public GrillLayerGraphicController GrillLayerGraphicController { get; set; } = null!;
    public Skewer?[] Skewers { get; private set; } = [];
    public Node[] SkewerPosition { get; set; } = [];

    public bool CanSuggest => false;
    public bool IsActive() => true;
    public bool HasSkewer() => TryGetASkewer(out _);
    public bool IsEmpty() => !HasSkewer();

    public bool IsComplete()
    {
        foreach (var skewer in Skewers)
            if (!skewer.IsMissing() && !skewer.IsStoneSkewer) return false;
        return true;
    }

    public GrillLayer WithGrillLayerData(GrillLayerData data)
    {
        Skewers = new Skewer?[data.SkewerDataArray.Length];
        for (int i = 0; i < Skewers.Length; i++)
            if (data.SkewerDataArray[i].SkewerID != -1) Put(FactoryManager.Instance.CreateSkewer(data.SkewerDataArray[i]), i);
        return this;
    }

    public GrillLayer WithOwner(Node owner, Grill grill)
    {
        Owner = owner;
        GrillOwner = grill;
        return this;
    }

    public GrillLayer WithDepth(int depth)
    {
        Depth = depth;
        return this;
    }

    /// <summary>Stacks the trays so that the next one lies on top. Only its skewers show; of the others, an edge each.</summary>
    public void SetPosition(Node container, int layerCount)
    {
        edgeHeight = MathF.Min(EdgeHeight, StackHeight / Math.Clamp(layerCount - 1, 1, MostEdges));
        Transform.SetParent(container, keepWorldPose: false);
        Transform.LocalPosition = PlaceInStack;
        if (Depth != 0) SetSkewerAlpha(0, 0, 0);
    }

    /// <summary>Closes the gap that the tray above has left.</summary>
    public void MoveUp()
    {
        moveHandle.Cancel();
        moveHandle = Tween.Run(Transform.LocalPosition, PlaceInStack, MoveUpSeconds, MoveUpdate, Ease.OutCubic, this);
    }

    /// <summary>Sends each skewer up to the slot above it, one after the other, and opens the slots that get none.</summary>
    public void Refill(GrillSlot[] slots, out float duration)
    {
        duration = 0;
        for (int i = 0; i < Skewers.Length; i++)
        {
            if (Skewers[i] is { IsDestroyed: false } skewer) skewer.Refill(slots[i], i * RefillStagger, out duration);
            else slots[i].SetGrillState(GrillState.Open);
        }
        duration += Skewers.Length * RefillStagger;
    }

    public void GrillLayerSetAlpha(float alpha, float duration) => GrillLayerGraphicController.SetAlpha(alpha, duration);

    public void SetSkewerAlpha(float alpha, float duration, float delay)
    {
        foreach (var skewer in Skewers)
            if (!skewer.IsMissing()) skewer.SetAlpha(alpha, duration, delay);
    }

    public bool TryGetASkewer([NotNullWhen(true)] out Skewer? skewer)
    {
        foreach (var waiting in Skewers)
        {
            skewer = waiting;
            if (!skewer.IsMissing()) return true;
        }
        skewer = null;
        return false;
    }

    public int GetAllSkewersNonAlloc(Skewer?[] skewers)
    {
        Skewers.CopyTo(skewers, 0);
        return Skewers.Length;
    }

    public int GetAllSkewersNonAlloc(ref PoolBuffer skewerBuffer)
    {
        for (int i = 0; i < Skewers.Length; i++) skewerBuffer.Set(i, Skewers[i].IsMissing() ? null : Skewers[i], this);
        return Skewers.Length;
    }

    public void AddSkewer(Skewer skewer)
    {
        int free = Array.FindIndex(Skewers, static waiting => waiting.IsMissing());
        if (free >= 0) Put(skewer, free);
    }

    public void RemoveSkewer(Skewer skewer)
    {
        int index = Array.IndexOf(Skewers, skewer);
        if (index < 0) return;
        Skewers[index] = null;
        skewer.OwnerGrillLayer = null;
    }

    /// <summary>Lays a skewer of this layer back to where it came up from.</summary>
    public void TakeBack(Skewer skewer) => skewer.SetPositionImmediate(SkewerPosition[Array.IndexOf(Skewers, skewer)], Transform);

    void Put(Skewer skewer, int index)
    {
        Skewers[index] = skewer;
        skewer.OwnerGrillLayer = this;
        TakeBack(skewer);
    }
}
