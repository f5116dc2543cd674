namespace Tavolix.Engine;

/// <summary>Measures where the caret stands in one line of plain text, whichever way its letters run.</summary>
sealed class CaretRuler : IDisposable
{
    readonly TextBlock block = new() { Rich = false, Wrap = false };
    readonly List<byte> levels = [];
    readonly Dictionary<int, float> distances = [];
    (string Text, TextStyle? Style) measured;

    /// <summary>From the left end of what is drawn to the place before this character.</summary>
    public float DistanceTo(int index, string text, TextStyle style)
    {
        if (text != measured.Text || !ReferenceEquals(style, measured.Style)) distances.Clear();
        measured = (text, style);
        return distances.TryGetValue(index, out float distance) ? distance : distances[index] = Measure(index, text, style);
    }

    public void Dispose() => block.Dispose();

    float Measure(int index, string text, TextStyle style)
    {
        if (text.Length == 0) return 0;
        block.Style = style;
        // Spaces at the end are not drawn, and the end of a right-to-left text is on the left.
        float distance = TextDirection.Resolve(text, levels) % 2 == 1 ? -WidthOf(text[text.TrimEnd().Length..]) : 0;

        // The caret clings to the letter before it. Each stretch of one direction lies wholly to its left or to its right.
        int letter = Math.Max(index - 1, 0);
        for (int start = 0, end; start < text.Length; start = end)
        {
            for (end = start + 1; end < text.Length && end != index && levels[end] == levels[start];) end++;
            var (from, to) = (Math.Min(start, letter), Math.Max(start, letter));
            bool isTurned = levels[from..(to + 1)].Min() % 2 == 1;
            if (start < index != isTurned) distance += WidthOf(text[start..end]);
        }
        return distance;
    }

    float WidthOf(string part)
    {
        block.Text = part;
        return block.PreferredWidth;
    }
}
