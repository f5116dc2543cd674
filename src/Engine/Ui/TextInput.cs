namespace Tavolix.Engine;

/// <summary>A single-line text field. It takes the keys while it is the selected object.</summary>
public sealed class TextInput : Component, IPointerDown, IPointerDrag
{
    const float BlinkSeconds = 0.5f, DoubleClickSeconds = 0.4f;

    readonly EditedLine line = new();
    readonly CaretRuler ruler = new();
    (double Time, int Place, int Count) click;
    /// <summary>How far the text has slid to the left, to keep the caret in sight.</summary>
    float slide;
    float blink;

    /// <summary>Shows the text; lies to the left in its parent, which clips it.</summary>
    public Label Label { get; set; } = null!;
    /// <summary>Shown as long as nothing is written.</summary>
    public Label? Placeholder { get; set; }
    /// <summary>A line beside the label, in the same parent.</summary>
    public Node? Caret { get; set; }
    /// <summary>A band behind the label, in the same parent, that is laid under the selected letters.</summary>
    public Node? Selection { get; set; }

    /// <summary>Most characters; 0 is any number.</summary>
    public int Limit { get; set; }
    public bool IsInteractable { get; set; } = true;

    public string Text
    {
        get => line.Text;
        set
        {
            string before = Text;
            line.SelectAll();
            line.Write(value ?? "", Limit);
            ReportChange(before);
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
        line.MoveTo(Text.Length);
    }

    protected override void OnFrame()
    {
        bool isFocused = IsFocused;
        if (isFocused) Edit(World.Current.Input);
        Show(isFocused);
    }

    protected override void OnDestroyed() => ruler.Dispose();

    // One click sets the caret, a second selects the word there, a third the line.
    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        int place = PlaceUnder(pointer);
        bool isRepeated = place == click.Place && Time.UnscaledNow - click.Time < DoubleClickSeconds;
        click = (Time.UnscaledNow, place, isRepeated ? click.Count + 1 : 1);
        line.MoveTo(place);
        if (click.Count == 2) line.SelectWord();
        else if (click.Count > 2) line.SelectAll();
    }

    void IPointerDrag.OnDrag(PointerEvent pointer) => line.SelectTo(PlaceUnder(pointer));

    void Edit(Input input)
    {
        if (input.Text.Length > 0) Type(input.Text);
        foreach (var key in input.Keys) Press(key);
        if (input.IsHeld || input.Text.Length > 0 || input.Keys.Count > 0) blink = 0;
    }

    void Type(string typed)
    {
        string before = Text;
        line.Write(string.Concat(typed.Where(letter => !char.IsControl(letter))), Limit);
        ReportChange(before);
    }

    void Press(Key key)
    {
        string before = Text;
        if (key is Key.Copy or Key.Cut && line.HasSelection) World.Current.Copy(line.Selected);
        line.Press(key);
        ReportChange(before);
        if (key == Key.Enter) Submitted?.Invoke(Text);
    }

    void ReportChange(string before)
    {
        if (Text != before) Changed?.Invoke(Text);
    }

    void Show(bool isFocused)
    {
        Label.Text = Text;
        Placeholder?.Node.IsActive = Text.Length == 0;
        if (Caret is null) return;

        blink = (blink + Time.UnscaledDelta) % (2 * BlinkSeconds);
        Caret.IsActive = isFocused && !line.HasSelection && blink < BlinkSeconds;
        Selection?.IsActive = isFocused && line.HasSelection;
        if (isFocused) FollowCaret(Caret);
        else slide = 0;
        PutLeft(Label.Node, -slide);
    }

    void FollowCaret(Node caret)
    {
        float at = DistanceTo(line.Caret), anchor = DistanceTo(line.Anchor), room = Label.Node.Parent!.Rect.Width - caret.Rect.Width;
        // A text that has become shorter slides back; otherwise it stays for as long as the caret is in sight.
        slide = Math.Min(slide, Label.PreferredWidth - room);
        slide = Math.Min(Math.Max(Math.Max(slide, 0), at - room), at);
        PutLeft(caret, at - slide);
        if (Selection is not { IsActive: true } band) return;
        band.Rect.Width = Math.Abs(at - anchor);
        PutLeft(band, Math.Min(at, anchor) - slide);
    }

    static void PutLeft(Node node, float distance)
    {
        float x = node.Parent!.Rect.Area.Left + distance - node.Rect.Area.Left;
        if (node.LocalPosition.X != x) node.LocalPosition = node.LocalPosition with { X = x };
    }

    int PlaceUnder(PointerEvent pointer)
    {
        float x = Label.Node.ToLocal(pointer.World).X - Label.Node.Rect.Area.Left;
        return line.Places.MinBy(place => Math.Abs(DistanceTo(place) - x));
    }

    float DistanceTo(int place) => ruler.DistanceTo(place, Text, Label.Style);
}
