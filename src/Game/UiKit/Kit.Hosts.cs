namespace Tavolix.UiKit;

public static partial class Kit
{
    /// <summary>How far above the window's middle a hosted card stands, unless told otherwise.</summary>
    public const float HostedMiddle = -190;

    /// <summary>A card with a puppet standing behind it, so that news comes from a friend.</summary>
    public static Shape HostedCard(Place window, float height, int title, string figure, string mood, out Puppet host, float middle = HostedMiddle)
    {
        host = Area(window, 10, 10).At(0, middle + height / 2 + 100).Named("Host").Add<Puppet>();
        host.Node.LocalScale = new(1.5f);
        host.Figure = figure;
        host.Play(mood, loop: true);
        return Card(window, 920, height, title).At(0, middle);
    }

    /// <summary>An unseen button all around a card, for windows that a tap beside it closes. Put it in before the card.</summary>
    public static Button Around(Place window)
    {
        var around = Dim(window).Named("Around");
        around.Color = default;
        return around.Node.Add<Button>();
    }
}
