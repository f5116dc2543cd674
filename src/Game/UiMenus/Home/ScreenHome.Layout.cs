namespace Tavolix.UiMenus;

public static partial class ScreenHomeContext
{
    const int Hard = 1050, SuperHard = 1051;

    public sealed class UIView : IAView
    {
        public required Button BtnPlay { get; init; }
        public required Button BtnSetting { get; init; }
        public required Label TxtLevel { get; init; }
        public required Node BtnLevelHard { get; init; }
        public required Node BtnLevelSuperHard { get; init; }
    }

    [Template(nameof(ScreenHome))]
    static ScreenHome Build()
    {
        var screen = new Node(nameof(ScreenHome)).Add<ScreenHome>();
        StallScene.Build(screen);
        AddLives(screen);
        AddCoins(screen);
        OfferButton.Build(screen).TopRight(28, 190);
        var call = Kit.Area(screen, 540, 200).Top(1360);
        call.Add(new ScaleLoopFollowCurve { Duration = 1.6f, Curve = Curve.Of((0, 1), (0.5f, 1.04f), (1, 1)) });
        var play = Kit.Button(call, Look.Go, "", width: 540, height: 200);
        screen.UIPresenter.View = new()
        {
            BtnPlay = play,
            BtnSetting = Kit.IconButton(screen, Look.Second, "gear", 104).TopRight(22, 22),
            TxtLevel = play.Label(),
            BtnLevelHard = Tag(Hard, Look.Reward),
            BtnLevelSuperHard = Tag(SuperHard, Look.Warning),
        };
        return screen;

        Node Tag(int textId, ShapeStyle style)
        {
            var tag = Kit.Note(play, "", style).Size(330, 62).Bottom(-36).Hidden();
            tag.Label().Node.Add(new LocalizeText { textId = textId, txt = tag.Label() });
            return tag.Node;
        }
    }

    static void AddLives(Place screen)
    {
        var chip = Kit.Chip(screen, "heart", plus: true).TopLeft(70, 36);
        var next = Kit.Note(chip, "").Size(170, 46).Bottom(-52).Hidden();
        chip.Node.Add(new UICurrenctLife
        {
            currencyType = CurrencyType.Life,
            txtResource = chip.Label(),
            imgIcon = chip.Icon(),
            btnAdd = chip.Button(),
            showRerealLife = true,
            TimeRemain = next.Node,
            TimeRemainCount = next.Label(),
        });
    }

    static void AddCoins(Place screen)
    {
        var chip = Kit.Chip(screen, "coin", plus: true, width: 300).TopLeft(410, 36);
        var flight = Kit.Area(chip, 0, 0).Left(12).Hidden();
        chip.Node.Add(new UICurrencyCoin
        {
            txtResource = chip.Label(),
            imgIcon = chip.Icon(),
            btnAdd = chip.Button(),
            coinParticle = flight.Add<CoinFlight>(),
        });
    }
}
