using System.Numerics;
using Tavolix.Engine;

namespace Tavolix.Foundation;

// Angles are in degrees, counter-clockwise from the x axis.
public static partial class GameHelper
{
    public static float GetAngle(Vector2 t) => float.RadiansToDegrees(MathF.Atan2(t.Y, t.X));
    /// <summary>The turn that points an upright picture at the target.</summary>
    public static float GetAngle(Vector3 t, Vector3 target) => GetAngle(new Vector2(target.X - t.X, target.Y - t.Y)) - 90;
    public static float GetAngle(Node t, Vector3 target) => GetAngle(t.Position, target);
    public static float GetAngleZero(Vector3 t, Vector3 target) => GetAngle(t, target) + 180;

    /// <summary>On the ground, the plane of x and z.</summary>
    public static float DistanceEtherY(Node trans1, Node trans2) => ((trans1.Position - trans2.Position) with { Y = 0 }).Length();

    public static List<Vector3> FlipList(List<Vector3> l) => [.. l.Select(point => new Vector3(-point.X, point.Y, 0))];
    public static void SetLocalPosZ(Node t, float z) => t.LocalPosition = t.LocalPosition with { Z = z };
    public static void FlipX(Node t) => t.LocalScale *= new Vector3(-1, 1, 1);
    public static void FlipX(Node t, float dir) => t.LocalScale = t.LocalScale with { X = MathF.CopySign(t.LocalScale.X, dir < 0 ? -1 : 1) };

    public static void SetSizeImageY(Sprite i, float y) => i.Size = i.Size with { Y = y };

    public static List<Node> GetAllChilds(Node t) => [.. t.Children];

    public static void RemoveAllChild(Node t)
    {
        for (int i = t.Children.Length - 1; i >= 0; i--) t.Children[i].Destroy();
    }
}
