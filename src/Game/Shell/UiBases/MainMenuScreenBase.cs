using System.Numerics;

namespace Tavolix.Shell;

/// <summary>Base of menu windows that lie side by side, each one width further to the right.</summary>
public abstract class MainMenuScreenBase : Modal
{
    public required UiRect mainRect { get; init; }

    public virtual Task InitData(Args args) => Task.CompletedTask;
    public virtual void InitContent() { }

    public void Resize(UiRect rect)
    {
        mainRect.Size = rect.Size;
        mainRect.Offset = new Vector2(rect.Width * Node.SiblingIndex, 0);
    }
}
