/*
 * Builds the window of a won level: rays and chef, the card with reward, news bar and two buttons,
 * then stars and confetti. Build passes the controls to the presenter as a UIView, whose other
 * part fills in the amounts and decides which buttons show. News and Cheering each return a
 * component that animates later: the bar when the view is initialized, the stars when the window
 * has come in.
 */
namespace Tavolix.UiLevel;

public static partial class ModalWinContext
{
    const int WellDone = 1052, Next = 1008, DoubleIt = 1058;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        public required Button BtnNext { get; init; }
        public required Button BtnNextWithAds { get; init; }
        public required Label DefaultMoneyReward { get; init; }
        public required Label ExtraMoneyReward { get; init; }
        public required NewsBar News { get; init; }
        public required WinCheers Cheers { get; init; }
    }

    [Template(nameof(ModalWin))]
    static ModalWin Build()
    {
        // Heights are measured from the window's middle, upwards. The card is placed by its
        // centre, 230 - 1040 / 2 = -290, so its top edge lies at 230; chef and stars are placed
        // from the same cardTop and move along with it.
        const float cardTop = 230, cardHeight = 1040;
        var window = Kit.Window<ModalWin>();
        Kit.Rays(window).At(0, 480);
        var chef = Kit.Area(window, 10, 10).At(0, cardTop + 80).Add<Puppet>();
        chef.Figure = "chef";
        chef.Node.LocalScale = new(1.4f);

        var card = Kit.Card(window, 920, cardHeight, WellDone).At(0, cardTop - cardHeight / 2);
        var field = Kit.Field(card, 800, 400).Top(340);
        var lines = Kit.Column(field, 800, 400, 30);
        var reward = Kit.Row(lines, 760, 210, 24);
        Kit.Icon(reward, "coins-pile-4", 210);
        // Centred, as it stands when no advert is offered. With the advert button beside it,
        // Initialize moves it to the left: 40 + 360 and 450 + 40 then leave 30 of the card's 920
        // between them, where a centred one would overlap.
        var next = Kit.Button(card, Look.Go, Next, width: 360, height: 170).Bottom(60).OnEscape();
        var twice = Kit.BareButton(card, Look.Reward, 450, 170).BottomRight(40, 60);
        Kit.Icon(twice, "ad", 110).Left(24, 8);
        // Takes the upper line of the button. ExtraMoneyReward uses the same column, and its text
        // begins with a line break to stay below this one.
        Kit.Text(twice, DoubleIt, Look.Heading with { Size = 50 }).Size(280, 70).Right(24, 40);

        // The initializers run from top to bottom and some of them add nodes: the amount joins the
        // row after the coins, the news bar joins the column after the reward, and the stars come
        // after the card.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            BtnNext = next,
            BtnNextWithAds = twice,
            DefaultMoneyReward = Kit.Text(reward, "", Look.Title with { Size = 110 }).Size(100, 150).FitWidth(480),
            ExtraMoneyReward = Kit.Text(twice, "", Look.Heading with { Size = 54 }).Size(280, 160).Right(24, 8),
            News = News(lines),
            Cheers = Cheering(window, chef, cardTop - 205),
        };
        return window.SteppingAside();
    }

    /// <summary>
    /// The NewsBar goes on the bar's own node, so when it switches itself off the text and the gift
    /// vanish too.
    /// </summary>
    static NewsBar News(Place lines)
    {
        var bar = Kit.Bar(lines, 640, 56, Look.Reward);
        var text = Kit.Text(bar, "", Look.Small).Fill();
        Kit.Icon(bar, "gift", 130).Right(-60, 10);
        return bar.Node.Add(new NewsBar { Bar = bar, Text = text });
    }

    /// <summary>
    /// WinCheers pairs the stars with its landing times by index, so they are listed in the order
    /// they fall, left to right. It has three times: a fourth star would need a fourth. The last
    /// star in the list sets off the confetti.
    /// </summary>
    static WinCheers Cheering(Place window, Puppet chef, float height)
    {
        var stars = Kit.Area(window, 10, 10).At(0, height).Named("Stars");
        return stars.Add(new WinCheers
        {
            Chef = chef,
            Stars = [Star(-250, -14, 190, 14), Star(0, 0, 230, 0), Star(250, -14, 190, -14)],
            Confetti = [Cannon(-600, 66), Cannon(600, 114)],
        });

        // Sparkles fly out from behind each.
        Particles Star(float x, float y, float size, float turn)
        {
            // The star picture is a child of the sparkles' node, which WinCheers hides, shows and
            // scales, so picture and sparkles go together.
            var sparkles = Kit.Area(stars, 0, 0).At(x, y).Add<Particles>();
            sparkles.Style = new ParticleStyle
            {
                Pictures = [Kit.Picture("effects/sparkle"), Kit.Picture("effects/star-small")],
                Burst = 14,
                Life = (0.5f, 0.9f),
                Speed = (500, 900),
                Drag = 3,
                Size = (0.5f, 1.1f),
                Spin = (-200, 200),
            };
            Kit.Icon(sparkles, "win/star", size).Turn(turn);
            return sparkles;
        }

        // The two directions mirror each other around 90: 66 from the left and 114 from the right.
        // With 20 to either side they spread over 46 to 86 and 94 to 134, so both lean towards the
        // middle.
        Particles Cannon(float x, float direction)
        {
            var cannon = Kit.Area(window, 0, 0).At(x, -500).Add<Particles>();
            cannon.Style = new ParticleStyle
            {
                Pictures = [.. Enumerable.Range(1, 4).Select(kind => Kit.Picture($"effects/confetti-{kind}"))],
                Burst = 70,
                Life = (2.4f, 4),
                Speed = (1600, 4200),
                Direction = (direction - 20, direction + 20),
                Drag = 1.8f,
                Pull = new(0, -900),
                Size = (0.6f, 1.1f),
                Turn = (0, 360),
                Spin = (-400, 400),
            };
            return cannon;
        }
    }
}
