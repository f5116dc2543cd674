/*
 * Holds the controls of a rescue card and lays them out. Build makes the card with its host, its
 * reason field and the two purchase buttons; Offering and Showing then rework that field and
 * return the view, so that a layout can chain them. RescuePresenter calls Show with the terms each
 * time it initializes, which decides which ways to pay can be seen.
 */
namespace Tavolix.UiLevel;

public sealed class RescueView : IAView
{
    public required Group MainView { get; init; }
    public required Button CloseBtn { get; init; }
    /// <summary>Around the card, where a tap may close it too.</summary>
    public Button? CloseBtn2 { get; set; }
    public required Label TitleTxt { get; init; }
    public required Button PurchaseByMoneyBtn { get; init; }
    public required Button PurchaseByAdsBtn { get; init; }
    public required Label PriceTxt { get; init; }
    public required Label FreeTxt { get; init; }
    /// <summary>What has happened, or what there is to win.</summary>
    public required Label ReasonTxt { get; init; }
    public required Puppet Host { get; init; }
    /// <summary>A picture beside the reason.</summary>
    public Image? Picture { get; private set; }

    public void Show(RescueTerms terms)
    {
        // Either button can be missing: a grill whose coin value is 0 leaves only the advert, if
        // that is offered.
        PurchaseByMoneyBtn.Node.IsActive = terms.OffersCoins;
        PurchaseByAdsBtn.Node.IsActive = terms.OffersAdvert;
        PriceTxt.Text = $"{terms.Price} <sprite=0>";
        FreeTxt.SetLocalizeText(Words.Free);
    }

    /// <summary>Makes whoever waits at the counter the card's host.</summary>
    public void ShowGuest()
    {
        // With no delivery character at the counter, the card keeps the host it was built with.
        if (DeliveryManager.Instance.CurrentDeliveryCharacter is not DeliveryCharacter guest) return;
        // Read before the figure is swapped, so that the guest plays the clip the former host was
        // in.
        string mood = Host.Clip!;
        Host.Figure = guest.Node.GetInChildren<Puppet>(alsoInactive: true)!.Figure;
        Host.Play(mood, loop: true);
    }

    public RescueView Showing(string picture)
    {
        var field = ReasonTxt.Node.Parent!;
        // In a card of the default height the field is 380 high, so the picture is 266 and the
        // text starts at 341, which is 25 past the picture's edge.
        float size = field.Rect.Height * 0.7f;
        Picture = Kit.Icon(field, picture, size).Left(50);
        ReasonTxt.Fill(new Edges(size + 75, 24, 30, 24));
        return this;
    }

    /// <summary>Says above the buttons what they buy, where the reason does not. Call it before a picture is shown.</summary>
    public RescueView Offering(int text)
    {
        // Taken off the field's height, 380 to 290 by default. A picture takes its size from that
        // height, so one shown earlier would stay too large.
        const float room = 90;
        var field = ReasonTxt.Node.Parent!;
        field.Size(field.Rect.Width, field.Rect.Height - room).Top(120);
        Kit.Text(field.Parent!, text, Look.Text with { Size = 50 }).Size(820, 80).Bottom(270);
        return this;
    }

    public static RescueView Build<T>(T window, int title, string figure, string mood, float height = 800, float middle = Kit.HostedMiddle)
        where T : Modal
    {
        var card = Kit.HostedCard(window.SteppingAside(), height, title, figure, mood, out var host, middle);
        CoinCounter.OnWindow(window);
        // Of the 420 held back, 120 lie above the field and 300 below it, where the buttons take
        // up 250 from the bottom edge.
        var reason = Kit.Field(card, 800, height - 420).Top(120);
        var ways = Kit.Row(card, 860, 190, 30).Bottom(60);
        var advert = Kit.Button(ways, Look.Reward, "", "ad", 390, 180);
        var coins = Kit.Button(ways, Look.Go, "", width: 390, height: 180);
        return new()
        {
            MainView = window.CanvasGroup,
            TitleTxt = card.Label(),
            CloseBtn = Kit.CloseButton(card),
            PurchaseByMoneyBtn = coins,
            PurchaseByAdsBtn = advert,
            PriceTxt = coins.Label(),
            FreeTxt = advert.Label(),
            ReasonTxt = Kit.Text(reason, "", Look.Text with { Size = 56 }).Fill(40),
            Host = host,
        };
    }
}
