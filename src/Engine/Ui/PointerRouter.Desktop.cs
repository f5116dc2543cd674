using System.Numerics;
using SkiaSharp;

namespace Tavolix.Engine;

/// <summary>Marks the button on its node as one that the back key presses.</summary>
public sealed class BackKeyTarget : Component
{
    /// <summary>Called in place of the click, for things without a button, such as a tooltip.</summary>
    public Action? Dismiss { get; init; }
}

// What a mouse and a keyboard add to a finger: the hand over what can be pressed, and the back key.
public sealed partial class PointerRouter
{
    /// <summary>Found anew in each frame for the interface; the open world may set it afterwards for its own things.</summary>
    public bool IsOverPressable { get; set; }

    /// <summary>Where the text field lies that takes the keys, in pixels, y down. None while nothing is edited.</summary>
    public SKRectI? EditedField
    {
        get
        {
            if (Selected is not { IsDestroyed: false } || Selected.GetInParents<TextInput>() is not { IsFocused: true } input) return null;
            Span<Vector3> corners = stackalloc Vector3[4];
            input.Node.Rect.GetWorldCorners(corners);
            var lowerLeft = world.Camera.WorldToScreen(corners[0]);
            var upperRight = world.Camera.WorldToScreen(corners[2]);
            int height = world.Screen.Height;
            return SKRectI.Round(new SKRect(lowerLeft.X, height - upperRight.Y, upperRight.X, height - lowerLeft.Y));
        }
    }

    static bool CanPress(Node? node)
    {
        if (node is null) return false;
        foreach (var component in node.Components)
            if (component is IPointerClick { CanClick: true } && component.IsRunning) return true;
        return false;
    }

    /// <summary>Clicks the foremost marked button that the pointer could reach too: so never one behind a window, of whatever kind.</summary>
    void PressBack()
    {
        ForgetTap();
        var drawList = world.DrawList;
        for (int i = drawList.Length - 1; i >= 0; i--)
            if (drawList[i].Graphic is null && FindBackTarget(drawList[i].Node) is { } target)
            {
                if (target.Dismiss is { } dismiss) dismiss();
                else if (CanPress(target.Node)) Tell<IPointerClick>(target.Node, static (ear, press) => ear.OnPointerClick(press));
                return;
            }
    }

    BackKeyTarget? FindBackTarget(Node node)
    {
        if (node.IsDestroyed || !node.IsActiveInTree) return null;
        for (int i = node.Children.Length - 1; i >= 0; i--)
            if (FindBackTarget(node.Children[i]) is { } found) return found;
        if (node.Get<BackKeyTarget>() is not { } target) return null;
        return target.Dismiss is not null || Ear<IPointerClick>(Find(node.Position)) == node ? target : null;
    }
}
