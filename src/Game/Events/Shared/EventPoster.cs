namespace Tavolix.Events;

/// <summary>The card that invites to an event: its theme's header (880 by 600), the time left, a line of text and one button.</summary>
public sealed class EventPoster
{
    public EventPoster(Place window, int title, int invitation, int action)
    {
        var card = Kit.Card(window, 920, 1130, title);
        Scene = Kit.Header(card);
        Kit.Text(Kit.ListItem(card, 820, 210).Top(676), invitation, Look.Text with { Size = 48 }).Fill(new Edges(40, 20));
        Time = Kit.Timer(card, width: 260).Top(590).Label();
        Play = Kit.Button(card, Look.Go, action, width: 460).Bottom(54);
        Close = Kit.CloseButton(card);
    }

    /// <summary>The header: the host and the prizes go here.</summary>
    public Node Scene { get; }
    public Label Time { get; }
    public Button Play { get; }
    public Button Close { get; }
}
