using System.Globalization;

namespace Tavolix.Engine;

/// <summary>A single-line text field. It takes the keys while it is the selected object.</summary>
public sealed class TextInput : Component
{
    const float BlinkSeconds = 0.5f;

    readonly CaretRuler ruler = new();
    string text = "";
    int caret;
    float blink;

    /// <summary>Shows the text; lies to the left in its parent, which clips it.</summary>
    public Label Label { get; set; } = null!;
    /// <summary>Shown as long as nothing is written.</summary>
    public Label? Placeholder { get; set; }
    /// <summary>A line beside the label, in the same parent.</summary>
    public Node? Caret { get; set; }

    /// <summary>Most characters; 0 is any number.</summary>
    public int Limit { get; set; }
    public bool IsInteractable { get; set; } = true;

    public string Text
    {
        get => text;
        set
        {
            value = Shorten(value ?? "");
            Change(value, value.Length);
        }
    }

    public event Action<string>? Changed;
    public event Action<string>? Submitted;

    static PointerRouter Pointer => World.Current.Pointer;
    public bool IsFocused => IsRunning && IsInteractable && Pointer.Selected is { IsDestroyed: false } selected
        && (selected == Node || selected.IsUnder(Node));

    public void Focus()
    {
        Pointer.Selected = Node;
        caret = text.Length;
    }

    protected override void OnFrame()
    {
        bool isFocused = IsFocused;
        if (isFocused) Edit(World.Current.Input);
        Show(isFocused);
    }

    protected override void OnDestroyed() => ruler.Dispose();

    void Edit(Input input)
    {
        if (input.WasPressed) caret = CaretAt(Label.Node.ToLocal(World.Current.Camera.ScreenToWorld(input.Position)).X - Label.Node.Rect.Area.Left);
        if (input.Text.Length > 0) Insert(input.Text);
        foreach (var key in input.Keys) Press(key);
        if (input.WasPressed || input.Text.Length > 0 || input.Keys.Count > 0) blink = 0;
    }

    void Insert(string typed)
    {
        typed = string.Concat(typed.Where(letter => !char.IsControl(letter)));
        if (Limit > 0) typed = Shorten(typed, Limit - text.Length);
        Change(text.Insert(caret, typed), caret + typed.Length);
    }

    void Change(string whole, int caret)
    {
        this.caret = caret;
        if (text == whole) return;
        text = whole;
        Changed?.Invoke(text);
    }

    void Press(Key key)
    {
        switch (key)
        {
            case Key.Backspace when caret > 0:
                int start = Before(caret);
                Change(text.Remove(start, caret - start), start);
                break;
            case Key.Delete when caret < text.Length: Change(text.Remove(caret, After(caret) - caret), caret); break;
            case Key.Left: caret = Before(caret); break;
            case Key.Right: caret = After(caret); break;
            case Key.Home: caret = 0; break;
            case Key.End: caret = text.Length; break;
            case Key.Enter: Submitted?.Invoke(text); break;
        }
    }

    void Show(bool isFocused)
    {
        Label.Text = text;
        if (Placeholder is not null) Placeholder.Node.IsActive = text.Length == 0;
        if (Caret is null) return;

        blink = (blink + Time.UnscaledDelta) % (2 * BlinkSeconds);
        Caret.IsActive = isFocused && blink < BlinkSeconds;
        if (!isFocused) return;
        // The text slides so far that the caret stays in sight.
        float at = DistanceTo(caret), room = Label.Node.Parent!.Rect.Width - Caret.Rect.Width;
        float slide = at - Math.Min(Math.Max(at, 0), room);
        PutLeft(Label.Node, -slide);
        PutLeft(Caret, at - slide);
    }

    static void PutLeft(Node node, float distance)
    {
        float x = node.Parent!.Rect.Area.Left + distance - node.Rect.Area.Left;
        if (node.LocalPosition.X != x) node.LocalPosition = node.LocalPosition with { X = x };
    }

    // Letters may consist of several characters: accents, flags.
    int After(int index) => index >= text.Length ? text.Length : index + StringInfo.GetNextTextElementLength(text, index);

    int Before(int index)
    {
        int at = 0;
        while (After(at) < index) at = After(at);
        return at;
    }

    int CaretAt(float x)
    {
        int[] places = [.. StringInfo.ParseCombiningCharacters(text), text.Length];
        return places.MinBy(index => Math.Abs(DistanceTo(index) - x));
    }

    float DistanceTo(int index) => ruler.DistanceTo(index, text, Label.Style);

    string Shorten(string whole) => Limit > 0 ? Shorten(whole, Limit) : whole;

    static string Shorten(string whole, int length)
    {
        if (whole.Length <= length) return whole;
        if (length <= 0) return "";
        return whole[..(char.IsHighSurrogate(whole[length - 1]) ? length - 1 : length)];
    }
}
