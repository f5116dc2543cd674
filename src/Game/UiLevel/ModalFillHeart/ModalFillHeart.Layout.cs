/*
 * Lays out the window that refills lives: a field with the heart and the time to the next life, a
 * row with the advert and coin buttons, and a team button below the card. Labels whose text is
 * known only at run time start out empty and are filled by the presenter. The view has two ways to
 * close, a button on the card and the area around it, which the presenter binds alike.
 */
namespace Tavolix.UiLevel;

public static partial class ModalFillHeartContext
{
    const int Title = 1090, NextLife = 1092, Refill = 1093;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnFillCoin { get; init; }
        public required Button BtnFillAds { get; init; }
        public required Button BtnHelpTeam { get; init; }
        public required Button BtnClose { get; init; }
        public required Button BtnClose2 { get; init; }
        public required Label TxtCurrentHeart { get; init; }
        public required Label TxtTimeRemaining { get; init; }
        public required Label TxtFillAllPrice { get; init; }
        public required Label TxtNumbHelpTeam { get; init; }
    }

    [Template(nameof(ModalFillHeart))]
    static ModalFillHeart Build()
    {
        var window = Kit.Window<ModalFillHeart>();
        var around = Kit.Around(window);
        var card = Kit.HostedCard(window, 800, Title, "chef", "idle", out _);
        CoinCounter.OnWindow(window, plus: true);
        var field = Kit.Field(card, 800, 360).Top(120);
        var heart = Kit.Icon(field, "heart", 290).Left(50);
        Kit.Text(field, NextLife).Size(400, 80).Right(30, 60);
        var ways = Kit.Row(card, 860, 190, 30).Bottom(60);
        var advert = Kit.Button(ways, Look.Reward, "+1", "ad", 390, 180);
        // The icon goes to the parent of the label, so that heart and "+1" share one container.
        Kit.Icon(advert.Label().Node.Parent!, "heart", 90);
        // A bare button, because it carries two texts of its own: Refill at the top, and the price
        // at the bottom, which is added with the view.
        var coins = Kit.BareButton(ways, Look.Go, 390, 180);
        Kit.Text(coins, Refill, Look.Heading with { Size = 50 }).Size(340, 70).Top(16);
        // The caption is set when the window opens, and the button is hidden if
        // PopupFreeLivesUI.CanOpen is false.
        var team = Kit.Button(card, Look.Second, "", "team", 640, 140).Bottom(-170);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            BtnFillCoin = coins,
            BtnFillAds = advert,
            BtnHelpTeam = team,
            TxtNumbHelpTeam = CountNotification.Build(team, new LifeNotificationCondition()).CountText,
            BtnClose = Kit.CloseButton(card),
            BtnClose2 = around,
            TxtCurrentHeart = Kit.Text(heart, "", Look.Title with { Size = 110 }).Fill(new Edges(0, 0, 0, 20)),
            TxtTimeRemaining = Kit.Text(field, "", Look.Title).Size(400, 110).Right(30, -35),
            TxtFillAllPrice = Kit.Text(coins, "", Look.Heading with { Size = 60 }).Size(340, 80).Bottom(20),
        };
        return window.SteppingAside();
    }
}
