namespace Tavolix.UiLevel;

/// <summary>What the hosted cards of a level show of it.</summary>
static class HostedCard
{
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
