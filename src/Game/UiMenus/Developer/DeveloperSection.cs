namespace Tavolix.UiMenus;

/// <summary>One titled part of the developer panel. Its controls fill it three to a line, in the order in which they are added.</summary>
public sealed class DeveloperSection
{
    const float Width = 900, Inner = Width - 40, CellWidth = 276, CellHeight = 92;

    Grid? line;

    public DeveloperSection(Place list, string title)
    {
        Node = Kit.Field(list, Width, 0).Node.Named(title);
        Node.Add(new Column { Fits = true, Spacing = 14, Padding = new(20, 12, 20, 26) });
        Kit.Text(Node, title).Leftwards().Size(Inner - 20, 56);
    }

    public Node Node { get; }

    public Button Button(string text, Action action, ShapeStyle? style = null) => Button(text, () =>
    {
        action();
        return Task.CompletedTask;
    }, style);

    /// <param name="style">Give <c>Look.Warning</c> to what destroys something.</param>
    public Button Button(string text, Func<Task> action, ShapeStyle? style = null)
    {
        var button = Kit.Button(Line(), style ?? Look.Second, text, width: CellWidth, height: CellHeight).Named(text);
        button.SetOnClickDestination(action);
        return button;
    }

    public TextInput Input(string hint) => Kit.Input(Line(), CellWidth, hint, limit: 10, CellHeight).Named(hint);

    /// <summary>An input and its button. Nothing happens unless a whole number was typed.</summary>
    public void Number(string hint, string text, Func<int, Task> action)
    {
        var input = Input(hint);
        Button(text, () => int.TryParse(input.Text, out int number) ? action(number) : Task.CompletedTask);
    }

    public void Number(string hint, string text, Action<int> action) => Number(hint, text, number =>
    {
        action(number);
        return Task.CompletedTask;
    });

    /// <summary>A line of text that is asked for every frame.</summary>
    public void Status(Func<string> text) =>
        Kit.Text(Block(44), "", Look.SmallText).Leftwards().Fill(new Edges(10, 0)).Node.Add(new Readout(text));

    /// <summary>Room across the whole section. The controls after it begin a new line.</summary>
    public Node Block(float height)
    {
        line = null;
        return Kit.Area(Node, Inner, height);
    }

    Grid Line()
    {
        if (line is not null) return line;
        line = Kit.Grid(Node, Inner, 0, CellWidth, 16);
        line.Cell = new(CellWidth, CellHeight);
        line.Fits = true;
        line.Along = Align.Start;
        return line;
    }

    sealed class Readout(Func<string> text) : Component
    {
        protected override void OnFrame() => Get<Label>()!.Text = text();
    }
}
