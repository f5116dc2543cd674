/*
 * Gives a cell its button, its mark for being chosen and its lock. A derived class passes Build a
 * function that makes the cell on its face, and then calls StandFor to set the id and the lock.
 * IsLocked reads whether the lock is showing, so picture and state cannot differ.
 */
namespace Tavolix.Server;

/// <summary>A cell of the profile's editor: something that can be chosen, and may be locked.</summary>
public abstract class ChoiceCell : Component
{
    const float LockedAlpha = 0.55f;

    Group face = null!;

    public int Id { get; private set; }
    public bool IsLocked => lockObj.IsActive;
    public Button Button { get; private set; } = null!;
    public Node selectObj { get; private set; } = null!;
    public Node lockObj { get; private set; } = null!;

    public void ShowSelect(bool show) => selectObj.IsActive = show;

    protected void StandFor(int id, bool isUnlocked)
    {
        Id = id;
        lockObj.IsActive = !isUnlocked;
        face.Alpha = isUnlocked ? 1 : LockedAlpha;
    }

    /// <param name="make">Puts what the cell shows on its face.</param>
    protected static T Build<T>(Node parent, float width, float height, Func<Node, T> make) where T : ChoiceCell
    {
        var item = Kit.ListItem(parent, width, height);
        item.BlocksPointer = true;
        var button = item.Add<Button>();
        item.Add<ButtonBehaviour>();
        // Added before the face so that it lies behind it; being 8 larger, it shows as a border.
        var chosen = Kit.Body(item, width + 8, height + 8, Look.ChosenItem with { Outline = Look.Go.Bottom, OutlineWidth = 9 }).Hidden();
        var face = Kit.Area(item, width, height);
        // The button, lock and face are assigned only after make returns, so make must not use
        // them. The cell joins its node last, with its parts in place.
        var cell = make(face);
        cell.Button = button;
        cell.selectObj = chosen.Node;
        cell.face = face.Add<Group>();
        cell.lockObj = Kit.Icon(item, "lock", 64).BottomRight(0, 2).Hidden().Node;
        return item.Node.Add(cell);
    }
}
