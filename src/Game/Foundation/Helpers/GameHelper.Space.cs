using System.Numerics;
using SkiaSharp;

namespace Tavolix.Foundation;

// Angles are in degrees, counter-clockwise from the x axis.
public static partial class GameHelper
{
    public static float GetAngle(Vector2 t) => float.RadiansToDegrees(MathF.Atan2(t.Y, t.X));
    /// <summary>The turn that points an upright picture at the target.</summary>
    public static float GetAngle(Vector3 t, Vector3 target) => GetAngle(new Vector2(target.X - t.X, target.Y - t.Y)) - 90;
    public static float GetAngle(Node t, Vector3 target) => GetAngle(t.Position, target);
    public static float GetAngle(Vector3 t) => GetAngle(new Vector2(t.X, t.Y));
    public static float GetAngleZero(Vector3 t, Vector3 target) => GetAngle(t, target) + 180;

    /// <summary>Turns about the upright axis alone.</summary>
    public static void LookAtY(Node t, Vector3 target) =>
        t.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(target.X - t.Position.X, target.Z - t.Position.Z));

    /// <summary>Where a point of the world lies on a canvas that fills the window, seen from its middle.</summary>
    public static Vector2 WorldToCanvas(Node canvas, Vector3 world_position, Camera? camera = null)
    {
        camera ??= World.Current.Camera;
        var screen = World.Current.Screen;
        return (camera.WorldToScreen(world_position) / new Vector2(screen.Width, screen.Height) - new Vector2(0.5f)) * canvas.Rect.Size;
    }

    /// <summary>On the ground, the plane of x and z.</summary>
    public static float DistanceEtherY(Node trans1, Node trans2) => ((trans1.Position - trans2.Position) with { Y = 0 }).Length();

    public static List<Vector3> FlipList(List<Vector3> l) => [.. l.Select(point => new Vector3(-point.X, point.Y, 0))];
    public static void SetLocalPosZ(Node t, float z) => t.LocalPosition = t.LocalPosition with { Z = z };
    public static void FlipX(Node t) => t.LocalScale *= new Vector3(-1, 1, 1);
    public static void FlipX(Node t, float dir) => t.LocalScale = t.LocalScale with { X = MathF.CopySign(t.LocalScale.X, dir < 0 ? -1 : 1) };

    public static void SetSizeImageY(Sprite i, float y) => i.Size = i.Size with { Y = y };
    /// <summary>Scales a picture to that width; its height follows.</summary>
    public static void SetSizeX(Sprite render, float size) => SetScale(render, size / render.Picture!.Size.Width);
    public static void SetSizeY(Sprite render, float size) => SetScale(render, size / render.Picture!.Size.Height);
    static void SetScale(Sprite render, float scale) => render.Node.LocalScale = new Vector3(scale, scale, 1);
    public static SKColor SetColorAlpha(SKColor c, float a) => c.WithAlpha((byte)MathF.Round(a * 255));

    public static List<Node> GetAllChilds(Node t) => [.. t.Children];

    public static void RemoveAllChild(Node t)
    {
        for (int i = t.Children.Length - 1; i >= 0; i--) t.Children[i].Destroy();
    }

    /// <summary>At once, not at the frame's end.</summary>
    public static void RemoveAllChildOnEditor(Node t) => GetAllChilds(t).ForEach(child => child.DestroyNow());

    /// <summary>Does nothing.</summary>
    public static void DespawnAllChild(Node t) { }
}
