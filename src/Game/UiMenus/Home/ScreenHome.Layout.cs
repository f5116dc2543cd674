namespace Tavolix.UiMenus;

public static partial class ScreenHomeContext
{
    const int Hard = 1050, SuperHard = 1051;

    public sealed class UIView : IAView
    {
        public required Button BtnPlay { get; init; }
        public required Label TxtLevel { get; init; }
        public required Node BtnLevelHard { get; init; }
        public required Node BtnLevelSuperHard { get; init; }
        public required Label TxtLife { get; init; }
        public required Label TxtCoin { get; init; }
    }

    [Template(nameof(ScreenHome))]
    static ScreenHome Build()
    {
        var screen = new Node(nameof(ScreenHome)).Add<ScreenHome>();
        StallScene.Build(screen);
        var life = Kit.Chip(screen, "heart").TopLeft(70, 36);
        var coin = Kit.Chip(screen, "coin", width: 320).TopLeft(400, 36);
        var play = Kit.Button(screen, Look.Go, "", width: 540, height: 200).Top(1360);
        screen.UIPresenter.View = new()
        {
            BtnPlay = play,
            TxtLevel = play.Label(),
            BtnLevelHard = Tag(Hard, Look.Reward),
            BtnLevelSuperHard = Tag(SuperHard, Look.Warning),
            TxtLife = life.Label(),
            TxtCoin = coin.Label(),
        };
        return screen;

        Node Tag(int textId, ShapeStyle style)
        {
            var tag = Kit.Note(play, "", style).Size(330, 62).Bottom(-36).Hidden();
            tag.Label().Node.Add(new LocalizeText { textId = textId, txt = tag.Label() });
            return tag.Node;
        }
    }
}
