namespace Tavolix.UiMenus;

/// <summary>An image that shows one of several pictures.</summary>
public sealed class SpriteIcon
{
    public Image imgChange = null!;
    public List<Picture> spriteChanges = [];

    /// <summary>A negative index leaves it as it is.</summary>
    public void InitSprite(int index)
    {
        if (index >= 0) imgChange.Picture = spriteChanges[index];
    }
}
