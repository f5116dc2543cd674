using System.Numerics;

namespace Tavolix.UiFramework;

public static class RectTransformExtensions
{
    /// <summary>Stands straight, unscaled and exactly over its parent.</summary>
    public static Node FillParent(this Node self)
    {
        self.LocalRotation = Quaternion.Identity;
        self.LocalScale = Vector3.One;
        var rect = self.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.One, new Vector2(0.5f));
        (rect.Offset, rect.SizeDelta) = (Vector2.Zero, Vector2.Zero);
        return self;
    }
}
