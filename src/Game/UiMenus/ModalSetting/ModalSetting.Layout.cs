namespace Tavolix.UiMenus;

public static partial class ModalSettingContext
{
    const int Title = 1130, Music = 1131, Sound = 1132, Vibration = 1133, Continue = 1001;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Toggle MusicToggleButton { get; init; }
        public required Toggle SoundToggleButton { get; init; }
        public required Toggle VibrationToggleButton { get; init; }
        public required Button CloseBtn { get; init; }
        public required Button CloseBtn2 { get; init; }
        public required Button ContinueBtn { get; init; }
        public required Button ReplayBtn { get; init; }
        public required Button LeaveGameBtn { get; init; }
        /// <summary>What there is in a level only.</summary>
        public required Node InGameBtnObj { get; init; }
    }

    [Template(nameof(ModalSetting))]
    static ModalSetting Build()
    {
        const float width = 780;
        var window = Kit.Window<ModalSetting>();
        var around = HostedCard.Around(window);
        var card = Kit.Card(window, 880, 0, Title);
        var close = Kit.CloseButton(card);
        // The card is as high as its lines; what hangs on its edge is none of them.
        foreach (var edge in card.Node.Children) edge.GetOrAdd<LayoutItem>().IsIgnored = true;
        card.Node.Add(new Column { Fits = true, Spacing = 24, Padding = new(50, 120, 50, 60) });
        var (music, sound, vibration) = (Switch("music", Music), Switch("sound", Sound), Switch("vibrate", Vibration));
        var inLevel = Kit.Column(card, width, 190).Node;
        var ways = Kit.Row(inLevel, width, 180);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            MusicToggleButton = music,
            SoundToggleButton = sound,
            VibrationToggleButton = vibration,
            LeaveGameBtn = Kit.IconButton(ways, Look.Warning, "leave", 170),
            ReplayBtn = Kit.IconButton(ways, Look.Second, "replay", 170),
            ContinueBtn = Kit.Button(ways, Look.Go, Continue, width: 400, height: 170),
            InGameBtnObj = inLevel,
            CloseBtn = close,
            CloseBtn2 = around,
        };
        return window;

        Toggle Switch(string icon, int textId)
        {
            var line = Kit.ListItem(card, width, 140);
            Kit.Icon(line, icon, 90).Left(30);
            Kit.Text(line, textId, Look.Text with { Size = 50 }).Align(HorizontalAlign.Left).Size(390, 100).Left(150);
            return Kit.Switch(line).Right(26);
        }
    }
}
