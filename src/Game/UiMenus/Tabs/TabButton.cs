using System.Numerics;

namespace Tavolix.UiMenus;

/// <summary>One button of the tab bar. It widens, and its picture rises, as its page comes near.</summary>
public sealed class TabButton : CachedComponent
{
    public const float SelectFlexibleWith = 1.5f, DeselectFlexibleWith = 1;

    public required Button MainButton { get; init; }
    public required LayoutItem LayoutElement { get; init; }
    public required Group SelectGroup { get; init; }
    public required Group DeselectGroup { get; init; }
    /// <summary>Carries both looks, and any badge.</summary>
    public required Node MovingGroup { get; init; }
    /// <summary>Where <see cref="MovingGroup"/> stands, from the button's middle.</summary>
    public Vector2 DeselectMovePosition { get; init; }
    public Vector2 SelectMovePosition { get; init; }

    public float FlexibleWith { get; private set; } = DeselectFlexibleWith;

    public void AddListener(Action<TabButton> action) => MainButton.Clicked += () => action(this);

    public void ForceClick() => MainButton.ForceClick();

    /// <param name="distance">Of its page from the one shown: 0 is fully selected, 1 or more fully deselected.</param>
    public void SetFlexible(float distance) =>
        OnFlexibleWithChanged(float.Lerp(SelectFlexibleWith, DeselectFlexibleWith, Math.Clamp(distance, 0, 1)));

    public void OnFlexibleWithChanged(float width)
    {
        LayoutElement.Share = FlexibleWith = width;
        float selected = Math.Clamp((width - DeselectFlexibleWith) / (SelectFlexibleWith - DeselectFlexibleWith), 0, 1);
        (SelectGroup.Alpha, DeselectGroup.Alpha) = (selected, 1 - selected);
        MovingGroup.Rect.Offset = Vector2.Lerp(DeselectMovePosition, SelectMovePosition, selected);
    }
}
