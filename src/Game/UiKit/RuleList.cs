namespace Tavolix.UiKit;

/// <summary>The body of a "how to play" card: rules one below the other, each a picture beside its text, and the "Got it" button.</summary>
/// <param name="top">From the card's upper edge to the first rule.</param>
/// <param name="height">Of one rule.</param>
public sealed class RuleList(Place card, float top, float width, float height)
{
    const float Margin = 15, TextMargin = 26;

    int count;

    public float PictureWidth { get; init; } = 180;
    public float Spacing { get; init; } = 20;
    public TextStyle TextStyle { get; init; } = Look.Text;
    /// <summary>The rules lie in the card as fields, instead of on it.</summary>
    public bool IsSunken { get; init; }
    /// <summary>Every other picture stands on the right.</summary>
    public bool Alternates { get; init; }

    /// <returns>The empty place for the rule's picture. Its parent is the rule's row.</returns>
    public Node Add(int textId, params object[] values)
    {
        var row = (IsSunken ? Kit.Field(card, width, height) : Kit.ListItem(card, width, height)).Top(top + count * (height + Spacing));
        bool isMirrored = Alternates && count % 2 == 1;
        count++;
        float taken = Margin + PictureWidth + TextMargin;
        var text = Kit.Text(row, textId, TextStyle, values);
        text.Fill(isMirrored ? new Edges(TextMargin, Margin, taken, Margin) : new Edges(taken, Margin, TextMargin, Margin));
        if (!Alternates) text.Leftwards();
        var picture = Kit.Area(row, PictureWidth, height - 2 * Margin);
        return isMirrored ? picture.Right(Margin) : picture.Left(Margin);
    }

    public Button GotIt(float bottom = 50) => Kit.Button(card, Look.Go, Words.GotIt, width: 440).Bottom(bottom);
}
