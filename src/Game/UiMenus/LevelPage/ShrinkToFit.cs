namespace Tavolix.UiMenus;

/// <summary>Scales a column down about its top when it holds more than its parent has height for.</summary>
sealed class ShrinkToFit : Component
{
    protected override void OnFrame()
    {
        float scale = Math.Min(Node.Parent!.Rect.Height / Math.Max(Node.Rect.Height, 1), 1);
        if (Node.LocalScale.X != scale) Node.LocalScale = new(scale);
    }
}
