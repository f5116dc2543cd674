namespace Tavolix.UiMenus;

/// <summary>Whether the player is moving the list on the same object by hand.</summary>
public sealed class ScrollRectDragCheck : Component
{
    public bool IsDragging { get; private set; }

    protected override void OnCreated()
    {
        var list = Get<ScrollView>()!;
        list.DragBegan += () => IsDragging = true;
        list.DragEnded += () => IsDragging = false;
    }
}
