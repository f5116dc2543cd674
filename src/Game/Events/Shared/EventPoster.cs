namespace Tavolix.Events;

/// <summary>The card that invites to an event: its theme's header (880 by 600), the time left, a line of text and one button.</summary>
public sealed class EventPoster
{
    public EventPoster(Place window, int title, int invitation, int action)
    {
        var card = Kit.Card(window, 920, 1130, title);
        Scene = card.Node.Find("Header")!;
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

    /// <summary>A puppet that repeats a clip, with its origin on the middle of its node.</summary>
    public static Puppet Host(Place parent, string figure, string clip, float scale)
    {
        var host = Kit.Area(parent, 0, 0).Named("Host").Add<Puppet>();
        (host.Figure, host.Node.LocalScale, host.BlocksPointer) = (figure, new(scale), false);
        host.Play(clip, loop: true);
        return host;
    }

    /// <summary>A burst of stars for a prize, each time it is played.</summary>
    public static Particles Sparkles(Place parent) => Kit.Area(parent, 0, 0).Named("Sparkles").Add(new Particles
    {
        Style = new()
        {
            Pictures = [Kit.Picture("effects/sparkle"), Kit.Picture("effects/star-small")],
            Burst = 16, Seconds = 0, Life = (0.5f, 0.9f), Speed = (350, 750), Drag = 3, Size = (0.5f, 1), Spin = (-200, 200),
        },
    });
}
