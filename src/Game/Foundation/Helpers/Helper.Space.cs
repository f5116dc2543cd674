/*
 * Computes directions, angles and rotations between places, and puts nodes at points. Node
 * overloads read the positions and pass them to the vector versions. LookRotation is the shared
 * base of the rotation methods: it takes yaw from x and z and pitch from the height against the
 * length on the ground. The pitch is negated because a positive turn about x tips the z axis
 * downwards.
 */
using System.Numerics;

namespace Tavolix.Foundation;

// Places and directions. The ground is the plane of x and z; angles are in degrees.
public static partial class Helper
{
    /// <summary>
    /// Points no further apart than this count as one place. Normalizing a zero difference would
    /// divide by zero and give NaN, so GetDirection returns zero instead.
    /// </summary>
    const float SamePlace = 0.00001f;

    public static Vector3 GetDirection(Node a, Node b) => GetDirection(a.Position, b.Position);
    public static Vector3 GetDirection(Vector3 a, Vector3 b) =>
        Vector3.Distance(a, b) > SamePlace ? Vector3.Normalize(b - a) : Vector3.Zero;

    /// <summary>Along the ground.</summary>
    public static Vector3 GetSpecificDirection(Node a, Node b) => GetSpecificDirection(a.Position, b.Position);
    /// <summary>
    /// Levels b to the height of a before normalizing, so the result still has length 1: from (0,
    /// 0, 0) to (3, 5, 4) it is (0.6, 0, 0.8).
    /// </summary>
    public static Vector3 GetSpecificDirection(Vector3 a, Vector3 b) => GetDirection(a, b with { Y = a.Y });

    public static bool CheckDistance(Vector3 start, Vector3 end, float threshold) => Vector3.Distance(start, end) <= threshold;

    /// <summary>From 0 to 360, both included.</summary>
    public static float GetNormalizedAngle(float angle)
    {
        while (angle < 0) angle += 360;
        while (angle > 360) angle -= 360;
        return angle;
    }

    /// <summary>
    /// Subtracting 90 makes the z axis the zero direction: a target straight along z has 90 - 90 =
    /// 0, one along x has 0 - 90 = -90, which becomes 270. A missing node also gives 0.
    /// </summary>
    public static float GetAngleFromTwoPositions(Node? from, Node? to) => from.IsMissing() || to.IsMissing()
        ? 0
        : GetNormalizedAngle(float.RadiansToDegrees(MathF.Atan2(to.Position.Z - from.Position.Z, to.Position.X - from.Position.X)) - 90);

    public static Quaternion GetQuaternion(Vector3 targetPosition, Node transform) =>
        LookRotation(new(targetPosition.X - transform.Position.X, transform.Position.Y, targetPosition.Z - transform.Position.Z));

    public static void SetRotationFromTwoTransforms(Node self, Node from, Node to) => self.Rotation = LookRotation(from.Position - to.Position);

    /// <summary>Sets the roll about the direction in which the object faces. The direction stays.</summary>
    public static void SetEulerAnglesZAxis(Node self, float z) => self.Rotation =
        LookRotation(Vector3.Transform(Vector3.UnitZ, self.Rotation)) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(z));

    public static void SetObjectPosition(Node obj, Node transform, float height) => obj.Position = transform.Position + height * Vector3.UnitY;

    public static void SetObjectPositions(List<Node> objects, List<Node> points, float height)
    {
        // Each object takes the point of its own index, so points must not be shorter than
        // objects; surplus points are ignored.
        for (int i = 0; i < objects.Count; i++) SetObjectPosition(objects[i], points[i], height);
    }

    public static void SetObjectRotations(List<Node> objectTransforms, List<Quaternion> quaternions)
    {
        // Here too the second list must be at least as long as the first.
        for (int i = 0; i < objectTransforms.Count; i++) objectTransforms[i].Rotation = quaternions[i];
    }

    /// <summary>Removes each point that it uses from the list.</summary>
    public static void SetObjectRandomPositions(List<Node> objects, List<Node> points, float height)
    {
        foreach (var obj in objects)
        {
            var point = points.GetRandomElement();
            // Taken out so that no later object draws the same entry. The list therefore needs at
            // least one point per object.
            points.Remove(point);
            SetObjectPosition(obj, point, height);
        }
    }

    /// <summary>The rotation without roll that points the z axis in this direction.</summary>
    static Quaternion LookRotation(Vector3 direction) => direction == Vector3.Zero
        ? Quaternion.Identity
        : Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z),
            -MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length()), 0);
}
