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
        var around = HostedCard.Around(window);
        var card = HostedCard.Build(window, 940, LevelText, "chef", "idle", out _);
        HostedCard.ShowCoins(window);
        Kit.Text(card, Choose, Look.Text with { Size = 50 }).Top(105);
        var boosters = Kit.Row(Kit.Field(card, 800, 440).Top(190), 800, 440, 50);
        Booster(boosters, StartBooster.Pack);
        Booster(boosters, StartBooster.Time);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            LevelTxt = card.Label(),
            PlayBtn = Kit.Button(card, Look.Go, PlayText, width: 460, height: 190).Bottom(60, 70),
            InfoBtn = Kit.IconButton(card, Look.Second, "info", 130).BottomLeft(90, 90),
            CloseBtn1 = Kit.CloseButton(card),
            CloseBtn2 = around,
        };
        return window;
    }

    static void Booster(Place row, Func<StartBooster> booster)
    {
        var item = Kit.ListItem(row, 320, 370);
        item.BlocksPointer = true;
        var button = item.Add<Button>();
        item.Add<ButtonBehaviour>();
        var icon = Kit.Icon(button, "booster-extra-pack", 210).At(0, 50);
        button.Node.Add(new ButtonBoosterStart
        {
            Booster = booster,
            MainButton = button,
            Icon = icon,
            StateTxt = Kit.Text(button, "", Look.Number).Size(280, 80).Bottom(24),
            LockObject = Kit.Icon(button, "lock", 110).At(70, -10).Node,
            SelectObject = Kit.Icon(button, "tick", 110).TopRight(-24, -24).Node,
        });
    }
}
