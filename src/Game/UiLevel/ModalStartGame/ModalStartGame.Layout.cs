namespace Tavolix.UiLevel;

public static partial class ModalStartGameContext
{
    const int Choose = 1075, PlayText = 1000;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Label LevelTxt { get; init; }
        public required Button PlayBtn { get; init; }
        public required Button CloseBtn1 { get; init; }
        public required Button CloseBtn2 { get; init; }
        public required Button InfoBtn { get; init; }
    }

    [Template(nameof(ModalStartGame))]
    static ModalStartGame Build()
    {
        var window = Kit.Window<ModalStartGame>();
        var around = Kit.Around(window);
        var card = Kit.HostedCard(window, 1050, Words.Level, "chef", "idle", out var chef, middle: -300);
        chef.Node.LocalScale = new(1.25f);
        Kit.Text(card, Choose, Look.Text with { Size = 50 }).Top(105);
        var boosters = Kit.Row(Kit.Field(card, 800, 550).Top(190), 800, 550, 50);
        Booster(boosters, StartBooster.Pack, SpecialResourceType.InfiniteExtraPack);
        Booster(boosters, StartBooster.Time, SpecialResourceType.InfiniteExtraTime);
        UIExtraRewardCount.Build(window).TopLeft(60, 150);
        CoinCounter.OnWindow(window);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            LevelTxt = card.Label(),
            PlayBtn = Kit.Button(card, Look.Go, PlayText, width: 460, height: 190).Bottom(60, 70),
            InfoBtn = Kit.InfoButton(card, 130).BottomLeft(90, 90),
            CloseBtn1 = Kit.CloseButton(card),
            CloseBtn2 = around,
        };
        return window.SteppingAside();
    }

    static void Booster(Place row, Func<StartBooster> booster, SpecialResourceType endless)
    {
        const float width = 320;
        var column = Kit.Area(row, width, 480);
        var item = Kit.ListItem(column, width, 350).Top(0);
        item.BlocksPointer = true;
        var button = item.Add<Button>();
        item.Add<ButtonBehaviour>();
        var chosen = Kit.ListItem(button, width, 350, isChosen: true).Fill();
        Kit.Icon(chosen, "tick", 110).TopRight(-24, -24);
        var icon = Kit.Icon(button, "booster-extra-pack", 200).At(0, 50);
        button.Node.Add(new ButtonBoosterStart
        {
            Booster = booster,
            MainButton = button,
            Icon = icon,
            StateTxt = Kit.Text(button, "", Look.Amount with { Size = 52 }).Size(280, 80).Bottom(20),
            LockObject = Kit.Icon(button, "lock", 130).At(58, 0).Node,
            SelectObject = chosen.Node,
            Endless = Endless(column, width, endless),
        });
    }

    static ExtraBoosterSelector Endless(Place column, float width, SpecialResourceType type)
    {
        var button = Kit.BareButton(column, Look.Second, width, 110).Bottom(0);
        var selector = new ExtraBoosterSelector
        {
            boosterType = type,
            boosterButton = button,
            boosterIcon = Kit.Icon(button, "special-infinite-extra-pack", 90).Left(44, 4),
            durationTxt = Kit.Text(button, "", Look.Number).Fill(new Edges(140, 0, 24, 12)),
            amountTxt = Kit.Badge(button, "").Hidden().Label(),
            selectedIcon = Kit.Icon(button, "tick", 64).TopLeft(-16, -16).Hidden().Node,
        };
        button.Node.Add(selector);
        return selector;
    }
}
