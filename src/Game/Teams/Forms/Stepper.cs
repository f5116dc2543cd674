/*
 * Holds an index into a fixed list of numbers. The two buttons and the Value setter all go through
 * Choose, which stores the index, updates the label and buttons and raises Changed.
 */
namespace Tavolix.Teams;

/// <summary>Chooses one of a few numbers with a minus and a plus.</summary>
public sealed class Stepper(int[] choices) : Component
{
    public required Label txtValue { get; init; }
    public required Button btnDecrease { get; init; }
    public required Button btnIncrease { get; init; }

    public event Action? Changed;

    public int Index { get; private set; }

    /// <summary>A number that is no choice sets the first.</summary>
    public int Value
    {
        get => choices[Index];
        // IndexOf gives -1 for a number that is not in the list, and Max turns that into 0: with
        // 20, 30 and 40, setting 35 selects 20.
        set => Choose(Math.Max(Array.IndexOf(choices, value), 0));
    }

    /// <summary>One line of a form, with its caption.</summary>
    public static Stepper Build(Place form, int caption, int[] choices, string name)
    {
        var line = Kit.Field(form, TeamForm.Width, 140);
        Kit.Text(line, caption).Leftwards().Size(380, 120).Left(36);
        return line.Node.Add(new Stepper(choices)
        {
            txtValue = Kit.Text(line, "", Look.Amount with { Size = 60 }).Size(180, 84).Right(134),
            btnDecrease = Kit.IconButton(line, Look.Second, "minus", 100).Right(324, 3).Named($"btnDecrease{name}"),
            btnIncrease = Kit.IconButton(line, Look.Second, "plus", 100).Right(24, 3).Named($"btnIncrease{name}"),
        });
    }

    protected override void OnCreated()
    {
        btnDecrease.Clicked += () => Choose(Index - 1);
        btnIncrease.Clicked += () => Choose(Index + 1);
    }

    void Choose(int index)
    {
        Index = index;
        txtValue.Text = $"{Value}";
        // Choose does not check its index. Switching a button off at its end of the list is what
        // keeps the steps inside it.
        btnDecrease.IsInteractable = index > 0;
        btnIncrease.IsInteractable = index < choices.Length - 1;
        // Raised even if the index is the same as before, and also when code sets Value.
        Changed?.Invoke();
    }
}
