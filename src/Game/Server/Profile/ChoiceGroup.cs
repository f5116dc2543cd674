namespace Tavolix.Server;

/// <summary>The cells of one tab of the profile's editor, of which at most one is selected.</summary>
/// <param name="saved">The id that the profile holds.</param>
/// <param name="preview">Tries an id on.</param>
public sealed class ChoiceGroup(Func<int> saved, Action<int> preview)
{
    public List<ChoiceCell> Cells { get; } = [];
    /// <summary>Missing where the saved id has no cell, as that of a player without a badge.</summary>
    public ChoiceCell? Selected { get; private set; }

    public int SelectedId => Selected?.Id ?? saved();
    public bool IsChanged => SelectedId != saved();
    /// <summary>What the player wears already is theirs, whatever the catalogue says by now.</summary>
    public bool IsLocked => IsChanged && Selected is { IsLocked: true };

    public void Select(ChoiceCell? cell)
    {
        Selected?.ShowSelect(false);
        Selected = cell;
        cell?.ShowSelect(true);
        preview(SelectedId);
    }

    public void SelectSaved() => Select(Cells.Find(cell => cell.Id == saved()));
}
