namespace Tavolix.UiKit;

public static partial class Kit
{
    /// <summary>How far above the window's middle a hosted card stands, unless told otherwise.</summary>
    public const float HostedMiddle = -190;

    /// <summary>A puppet that repeats a clip. Its origin lies on the middle of its node, and the pointer passes through it.</summary>
    public static Puppet Host(Place parent, string figure, string clip, float scale = 1)
    {
        var host = Area(parent, 0, 0).Named("Host").Add<Puppet>();
        host.Figure = figure;
        host.Node.LocalScale = new(scale);
        host.BlocksPointer = false;
        host.Play(clip, loop: true);
        return host;
    }

    /// <summary>A card with a puppet standing behind it, so that news comes from a friend.</summary>
    public static Shape HostedCard(Place window, float height, int title, string figure, string mood, out Puppet host, float middle = HostedMiddle)
    {
        host = Host(window, figure, mood, 1.5f).At(0, middle + height / 2 + 80);
        host.BlocksPointer = true;
        return Card(window, 920, height, title).At(0, middle);
    }

    /// <summary>The painted header of a card whose theme has one. What is put there may reach beyond its frame.</summary>
    public static Node Header(Shape card) => card.Node.Find(nameof(Header))!;

    /// <summary>An unseen button all around a card, for windows that a tap beside it closes. Put it in before the card.</summary>
    public static Button Around(Place window)
    {
        var around = Dim(window).Named("Around");
        around.Color = default;
        return around.Node.Add<Button>();
    }
}
