namespace Tavolix.UiLevel;

/// <summary>A card with somebody standing behind it, so that bad news comes from a friend.</summary>
static class HostedCard
{
    public const float Middle = -190;
    const float Width = 920;

    /// <param name="middle">The card's height above the window's middle.</param>
    public static Shape Build(Place window, float height, int title, string figure, string mood, out Puppet host, float middle = Middle)
    {
        host = Kit.Area(window, 10, 10).At(0, middle + height / 2 + 100).Named("Host").Add<Puppet>();
        host.Node.LocalScale = new(1.5f);
        host.Figure = figure;
        host.Play(mood, loop: true);
        return Kit.Card(window, Width, height, title).At(0, middle);
    }

    /// <summary>All around a card, where a tap closes it too. Put it in before the card.</summary>
    public static Button Around(Place window)
    {
        var around = Kit.Dim(window).Named("Around");
        around.Color = default;
        return around.Node.Add<Button>();
    }

    /// <summary>What the player can spend.</summary>
    public static Shape ShowCoins(Place window)
    {
        // As large as the settings button, which it covers.
        var chip = Kit.Chip(window, "coin").Size(280, 116).TopRight(14, 16);
        chip.Icon().Size(116, 116);
        chip.Node.Add(new UICurrencyCoin { txtResource = chip.Label(), imgIcon = chip.Icon() });
        return chip;
    }

    /// <summary>Whoever waits at the counter now is the one who speaks.</summary>
    public static void ShowGuest(this Puppet host)
    {
        if (DeliveryManager.Instance.CurrentDeliveryCharacter is not DeliveryCharacter guest) return;
        string mood = host.Clip!;
        host.Figure = guest.Node.GetInChildren<Puppet>(alsoInactive: true)!.Figure;
        host.Play(mood, loop: true);
    }
}
