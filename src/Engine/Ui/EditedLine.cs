using System.Globalization;
using System.Text;

namespace Tavolix.Engine;

/// <summary>A line of text with a caret and a selection. Places are indices of characters, and never lie inside a letter.</summary>
sealed class EditedLine
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }
    /// <summary>The other end of the selection. Without a selection it is the caret.</summary>
    public int Anchor { get; private set; }

    public bool HasSelection => Caret != Anchor;
    public string Selected => Text[Start..End];
    /// <summary>Every place that the caret can take.</summary>
    public int[] Places => [.. StringInfo.ParseCombiningCharacters(Text), Text.Length];

    int Start => Math.Min(Caret, Anchor);
    int End => Math.Max(Caret, Anchor);

    public void MoveTo(int place) => Caret = Anchor = place;
    public void SelectTo(int place) => Caret = place;
    public void SelectAll()
    {
        Anchor = 0;
        Caret = Text.Length;
    }

    /// <summary>Selects the word that touches the caret, or else the letter beside it.</summary>
    public void SelectWord()
    {
        Anchor = Caret;
        while (Anchor > 0 && IsInWord(Before(Anchor))) Anchor = Before(Anchor);
        while (Caret < Text.Length && IsInWord(Caret)) Caret = After(Caret);
        if (!HasSelection)
        {
            Anchor = Before(After(Caret));
            Caret = After(Caret);
        }
    }

    /// <summary>Writes over the selection, as much as the limit leaves room for.</summary>
    /// <param name="limit">Most characters of the whole line; 0 is any number.</param>
    public void Write(string typed, int limit = 0)
    {
        if (limit > 0) typed = Shorten(typed, limit - Text.Length + End - Start);
        Text = Text[..Start] + typed + Text[End..];
        MoveTo(Start + typed.Length);
    }

    public void Press(Key key)
    {
        switch (key)
        {
            case Key.Backspace or Key.Delete:
                if (!HasSelection) SelectTo(key == Key.Delete ? After(Caret) : Before(Caret));
                Write("");
                break;
            case Key.Cut: Write(""); break;
            case Key.Left: MoveTo(HasSelection ? Start : Before(Caret)); break;
            case Key.Right: MoveTo(HasSelection ? End : After(Caret)); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(Text.Length); break;
            case Key.SelectLeft: SelectTo(Before(Caret)); break;
            case Key.SelectRight: SelectTo(After(Caret)); break;
            case Key.SelectHome: SelectTo(0); break;
            case Key.SelectEnd: SelectTo(Text.Length); break;
            case Key.SelectAll: SelectAll(); break;
        }
    }

    // Letters may consist of several characters: accents, flags.
    int After(int place) => place >= Text.Length ? Text.Length : place + StringInfo.GetNextTextElementLength(Text, place);

    int Before(int place)
    {
        int at = 0;
        while (After(at) < place) at = After(at);
        return at;
    }

    bool IsInWord(int place) => Rune.TryGetRuneAt(Text, place, out var letter) && Rune.IsLetterOrDigit(letter);

    static string Shorten(string whole, int length)
    {
        if (whole.Length <= length) return whole;
        if (length <= 0) return "";
        return whole[..(char.IsHighSurrogate(whole[length - 1]) ? length - 1 : length)];
    }
}
