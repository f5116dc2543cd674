namespace Tavolix.Events;

/// <summary>Explains the pass in three pictures.</summary>
public sealed class ModalBattlePassInfo : Modal<ModalBattlePassInfoContext.UIPresenter>;

public static class ModalBattlePassInfoContext
{
    const int Title = 1400, WinStars = 1404, OpenSteps = 1405, BothRows = 1406;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button BtnExit { get; init; }
    }

    public sealed class UIPresenter() : CloseOnlyPresenter<UIModel, UIView>(static view => [view.BtnExit]);

    [Template(nameof(ModalBattlePassInfo))]
    static ModalBattlePassInfo Build()
    {
        var window = Kit.Modal<ModalBattlePassInfo>(920, 1400, Title, out var card, PassLook.Theme);
        Festival.Host(card, PassLook.Host, 0, 0.8f);
        Line(0, "star", WinStars, PassLook.Teal);
        Line(1, "pass/steamer", OpenSteps, PassLook.Royal);
        Line(2, "pass/ticket", BothRows, Look.Colored(0xFFFF7FAE, 0xFFC92F72));
        var exit = Kit.Button(card, Look.Go, Words.GotIt, width: 420).Bottom(46).OnEscape();
        window.UIPresenter.View = new() { MainView = window.CanvasGroup, BtnExit = exit };
        return window;

        void Line(int place, string picture, int text, ShapeStyle style)
        {
            var item = Kit.ListItem(card, 840, 220).Top(410 + place * 256);
            var medal = PassLook.Medal(item, style, 184).Left(22);
            Kit.Icon(medal, picture, 140).At(0, 6);
            Kit.Text(item, text).Leftwards().Size(570, 190).Right(30);
            if (place > 0) Kit.Icon(item, "arrow", 76).Top(-56).Turn(-90);
        }
    }
}
