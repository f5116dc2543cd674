using System.Numerics;

namespace Tavolix.Engine;

/// <summary>A box of the open world that point queries can find.</summary>
public sealed class BoxCollider : Component
{
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    public bool Contains(Vector2 point)
    {
        var local = Node.ToLocal(new Vector3(point, Node.Position.Z));
        return MathF.Abs(local.X - Offset.X) <= Size.X / 2 && MathF.Abs(local.Y - Offset.Y) <= Size.Y / 2;
    }

    protected override void OnEnabled() => Node.World.Colliders.Add(this);
    protected override void OnDisabled() => Node.World.Colliders.Remove(this);
}

public sealed partial class World
{
    internal List<BoxCollider> Colliders { get; } = [];

    /// <summary>
    /// The boxes of a layer under a point, nearest to the viewer first, equal ones in the order in which they were switched
    /// on. Fills the caller's buffer and allocates nothing.
    /// </summary>
    public int Pick(Vector2 point, Span<BoxCollider> into, int layer = 0)
    {
        int count = 0;
        foreach (var box in Colliders)
        {
            if (box.Node.Layer != layer || !box.Contains(point)) continue;
            float depth = box.Node.Position.Z;
            int at = Math.Min(count, into.Length);
            while (at > 0 && into[at - 1].Node.Position.Z > depth) at--;
            if (at == into.Length) continue;
            if (count < into.Length) count++;
            for (int i = count - 1; i > at; i--) into[i] = into[i - 1];
            into[at] = box;
        }
        return count;
    }
}
