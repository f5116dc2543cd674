using System.Numerics;

namespace Tavolix.UiFramework;

public enum SheetAlignment { Left, Top, Right, Bottom, Center }

public static class SheetAlignmentExtensions
{
    /// <summary>Where a rectangle stands when it has moved out to that side by its own size.</summary>
    public static Vector3 ToPosition(this SheetAlignment self, UiRect rect) => new(rect.Size * self switch
    {
        SheetAlignment.Left => -Vector2.UnitX,
        SheetAlignment.Top => Vector2.UnitY,
        SheetAlignment.Right => Vector2.UnitX,
        SheetAlignment.Bottom => -Vector2.UnitY,
        SheetAlignment.Center => Vector2.Zero,
        _ => throw new ArgumentOutOfRangeException(nameof(self), self, null),
    }, rect.Node.LocalPosition.Z);
}
