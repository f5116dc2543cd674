/*
 * Lets callers hand over components where the work is done on nodes. The methods reach the node
 * through Component.Node, then read it, set it or pass it to the node overload of the same name.
 * List results are new lists in the order of the input, so equal indices belong together.
 */
using System.Numerics;

namespace Tavolix.Foundation;

// The same operations for components, which stand for their nodes.
public static partial class Helper
{
    /// <summary>
    /// T is unconstrained, so null or an object that is no component gives null instead of an
    /// exception.
    /// </summary>
    public static Node? GetObjectTransform<T>(T obj) => (obj as Component)?.Node;
    public static UiRect? GetObjectRectTransform<T>(T obj) => GetObjectTransform(obj) is { HasRect: true } node ? node.Rect : null;
    public static Vector3 GetObjectPosition<T>(T obj) where T : Component => obj.Node.Position;

    public static List<Node> GetObjectTransforms<T>(List<T> list) where T : Component => list.ConvertAll(obj => obj.Node);
    public static List<Vector3> GetObjectPositions<T>(List<T> list) where T : Component => list.ConvertAll(obj => obj.Node.Position);
    public static List<Quaternion> GetObjectRotations<T>(List<T> list) where T : Component => list.ConvertAll(obj => obj.Node.Rotation);

    public static void SetObjectPosition(Component component, Vector3 position) => component.Node.Position = position;
    public static void SetObjectPosition(Component component, Node transform, float height) => SetObjectPosition(component.Node, transform, height);

    /// <summary>
    /// Pairs by index, so points needs at least as many entries as objects.
    /// </summary>
    public static void SetObjectPositions<T>(List<T> objects, List<Node> points, float height) where T : Component =>
        SetObjectPositions(GetObjectTransforms(objects), points, height);

    /// <summary>
    /// Only the objects are copied into a new list; points is the caller's own list and loses the
    /// entries that are used.
    /// </summary>
    public static void SetObjectRandomPositions<T>(List<T> objects, List<Node> points, float height) where T : Component =>
        SetObjectRandomPositions(GetObjectTransforms(objects), points, height);

    public static void SetActive(Component target, bool active) => SetActive(target.Node, active);
    public static void SetActive(Node target, bool active) => target.IsActive = active;
}
