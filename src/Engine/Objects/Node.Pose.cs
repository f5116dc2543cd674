using System.Numerics;

namespace Tavolix.Engine;

// Where a node stands: x to the right, y up, z away from the viewer. Rectangles of the interface (UiRect) place themselves
// in their parent's rectangle; setting their position moves them by the same rules.
public sealed partial class Node
{
    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 matrix = Matrix4x4.Identity;
    bool isMatrixOld = true;
    UiRect? rect;

    /// <summary>The node's interface rectangle, created on first use.</summary>
    public UiRect Rect => rect ??= new UiRect(this);
    public bool HasRect => rect is not null;

    public Vector3 LocalPosition
    {
        get => rect is null ? localPosition : new Vector3(rect.PlaceInParent(), localPosition.Z);
        set
        {
            rect?.MoveTo(new Vector2(value.X, value.Y));
            localPosition = value;
            PoseChanged();
        }
    }

    public Quaternion LocalRotation { get => localRotation; set { localRotation = value; PoseChanged(); } }
    public Vector3 LocalScale { get => localScale; set { localScale = value; PoseChanged(); } }

    /// <summary>Turn about the viewing axis in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => 2 * MathF.Atan2(localRotation.Z, localRotation.W) * (180 / MathF.PI);
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * (MathF.PI / 180));
    }

    /// <summary>The matrix from this node's own space to the world.</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            if (isMatrixOld)
            {
                var own = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
                own.Translation = LocalPosition;
                matrix = Parent is null ? own : own * Parent.Matrix;
                isMatrixOld = false;
            }
            return matrix;
        }
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set => LocalPosition = Parent is null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Normalize(Parent.Rotation * localRotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>The scale in the world; exact as long as no parent is both turned and stretched.</summary>
    public Vector3 Scale
    {
        get => Parent is null ? localScale : Parent.Scale * localScale;
        set
        {
            var above = Parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(value.X, above.X), Ratio(value.Y, above.Y), Ratio(value.Z, above.Z));
        }
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);

    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(Matrix, out var back) ? Vector3.Transform(world, back) : Vector3.Zero;

    static float Ratio(float value, float by) => by == 0 ? 0 : value / by;

    // A node whose matrix is old has only old ones below it, so the walk can stop there.
    internal void PoseChanged()
    {
        if (isMatrixOld) return;
        isMatrixOld = true;
        foreach (var child in children) child.PoseChanged();
    }

    /// <summary>Places everything below anew after the rectangle was resized.</summary>
    internal void SizeChanged()
    {
        isMatrixOld = true;
        foreach (var child in children)
            if (child.rect is { } inner && inner.DependsOnParentSize) child.SizeChanged();
            else child.PoseChanged();
        LayoutChanged();
        Parent?.LayoutChanged();
    }
}
