/*
 * Builds the settings window, which serves both at home and in a level, and collects its parts in
 * a UIView. Build stacks the lines on a card that grows with them, then lays the language list
 * over the window as a popup of its own. Lines makes both cards, and the local functions make the
 * single rows. Parts that belong to one place only are grouped under nodes such as InGameBtnObj
 * and DataButtonObj, so that each group can be switched as one.
 */
namespace Tavolix.UiMenus;

public static partial class ModalSettingContext
{
    /// <summary>
    /// Text ids. Language serves twice, as the caption of the line and as the title of the list.
    /// </summary>
    const int Title = 1130, Music = 1131, Sound = 1132, Vibration = 1133, Language = 1134, FollowUs = 1142;
    const int CloudSave = 2800, Save = 1014, Sync = 2801;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required ReactiveToggleButton MusicToggleButton { get; init; }
        public required ReactiveToggleButton SoundToggleButton { get; init; }
        public required ReactiveToggleButton VibrationToggleButton { get; init; }
        public required Button CloseBtn { get; init; }
        public required Button CloseBtn2 { get; init; }
        public required Button ContinueBtn { get; init; }
        public required Button ReplayBtn { get; init; }
        public required Button LeaveGameBtn { get; init; }
        /// <summary>What there is in a level only.</summary>
        public required Node InGameBtnObj { get; init; }
        /// <summary>What there is at home only: the present language, and the way to the others.</summary>
        public required Node LanguageLine { get; init; }
        public required Button LanguageBtn { get; init; }
        public required Node LanguagePopup { get; init; }
        /// <summary>The cross, and all around the list.</summary>
        public required IReadOnlyList<Button> LanguageCloseBtns { get; init; }
        public required IReadOnlyList<LanguageBtn> Languages { get; init; }
        /// <summary>The cloud save's line, at home only.</summary>
        public required Node DataButtonObj { get; init; }
        public required Button SaveDataBtn { get; init; }
        public required Button SyncDataBtn { get; init; }
        /// <summary>The coins, which a level does not show otherwise.</summary>
        public required Node ResourceWrap { get; init; }
        /// <summary>One for each network that has a link.</summary>
        public required IReadOnlyList<SocialNetworkBtn> SocialNetworkBtns { get; init; }
        public required Node SocialWrap { get; init; }
        /// <summary>For developers only.</summary>
        public required Button HideUIBtn { get; init; }
        public required Button DeveloperBtn { get; init; }

        public void ShowLanguagePopup() => LanguagePopup.IsActive = true;
        public void HideLanguagePopup() => LanguagePopup.IsActive = false;
    }

    /// <summary>
    /// Lines makes the card 100 wider than a line, which its side padding of 50 and 50 uses up.
    /// </summary>
    const float LineWidth = 780, LineHeight = 140;

    [Template(nameof(ModalSetting))]
    static ModalSetting Build()
    {
        var window = Kit.Window<ModalSetting>();
        var around = Kit.Around(window);
        // The card is a column, so the order in which the rows below are created is their order on
        // the card.
        var card = Lines(window, Title, out var close);
        var music = Switch("music", Music);
        var sound = Switch("sound", Sound);
        var vibration = Switch("vibrate", Vibration);
        var language = Line("language", Language);
        // At 270 high this row holds two tiers. The title ends 118 from the top, which is 152 from
        // the bottom, and the buttons reach up to 28 + 112 = 140, so 12 stay free between them.
        var cloud = Kit.ListItem(card, LineWidth, 2 * LineHeight - 10);
        Kit.Icon(cloud, "cloud/cloud", 96).TopLeft(27, 18);
        Kit.Text(cloud, CloudSave, Look.Text with { Size = 50 }).Leftwards().Size(600, 100).TopLeft(150, 18);
        var social = Social(card, out var links);
        var inLevel = Kit.Column(card, LineWidth, 190).Node;
        var ways = Kit.Row(inLevel, LineWidth, 180);
        var tools = Kit.Row(card, LineWidth, 100);
        tools.Add<CheatObject>();
        var coins = CoinCounter.OnWindow(window);

        // A child of the window and not of the card, so the card's column does not count it as a
        // line.
        var popup = Kit.Area(window, 0, 0).Fill().Named("Languages").Hidden();
        // The dimmed ground is itself a button. It goes into LanguageCloseBtns beside the cross,
        // so a tap next to the list can close it too.
        var aroundList = Kit.Dim(popup).Node.Add<Button>();
        var list = Lines(popup, Language, out var closeList);
        list.Node.Add(new PopupEffect { popupTf = list.Node });
        // The initializers run in the written order and add nodes as they go, so Leave, Replay and
        // Continue stand in their row in that order. The same holds for the language entries and
        // the developer buttons.
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            MusicToggleButton = music,
            SoundToggleButton = sound,
            VibrationToggleButton = vibration,
            LeaveGameBtn = Kit.IconButton(ways, Look.Warning, "leave", 170),
            ReplayBtn = Kit.IconButton(ways, Look.Second, "replay", 170),
            ContinueBtn = Kit.Button(ways, Look.Go, Words.Continue, width: 400, height: 170),
            InGameBtnObj = inLevel,
            LanguageLine = language.Node,
            LanguageBtn = Kit.Button(language, Look.Second, "", width: 330, height: 104).Right(18),
            LanguagePopup = popup,
            LanguageCloseBtns = [closeList, aroundList],
            Languages = [.. LanguageGlobalConfig.Instance.listLanguage.Select(it => Choice($"{it}"))],
            DataButtonObj = cloud.Node,
            SaveDataBtn = Kit.Button(cloud, Look.Second, Save, "cloud/up", width: 362, height: 112).BottomLeft(18, 28),
            SyncDataBtn = Kit.Button(cloud, Look.Second, Sync, "cloud/sync", width: 362, height: 112).BottomRight(18, 28),
            ResourceWrap = coins.Node,
            SocialNetworkBtns = links,
            SocialWrap = social,
            HideUIBtn = Kit.Button(tools, Look.Quiet, "Hide UI", width: 380, height: 100),
            DeveloperBtn = Kit.Button(tools, Look.Quiet, "Developer", width: 380, height: 100),
            CloseBtn = close,
            CloseBtn2 = around,
        };
        return window.SteppingAside();

        // Local functions, called above: each adds its row to the card at the moment of the call.
        ReactiveToggleButton Switch(string icon, int textId) => ReactiveToggleButton.On(Kit.Switch(Line(icon, textId)).Right(26));

        Shape Line(string icon, int textId)
        {
            var line = Kit.ListItem(card, LineWidth, LineHeight);
            Kit.Icon(line, icon, 90).Left(30);
            Kit.Text(line, textId, Look.Text with { Size = 50 }).Leftwards().Size(270, 100).Left(150);
            return line;
        }

        LanguageBtn Choice(string name)
        {
            // The button starts without a caption, because Init writes the language's code into
            // its label.
            var button = Kit.Button(list, Look.Quiet, "", width: LineWidth, height: LineHeight);
            var choice = button.Node.Add(new LanguageBtn { Button = button, Mark = Kit.Icon(button, "tick", 84).Right(34, 4).Node });
            // The view is looked up at the click and not now: this runs while the view is still
            // being put together. LanguageBtn calls it before it stores the language, so the list
            // is hidden first.
            choice.Init(name, () => window.UIPresenter.View.HideLanguagePopup());
            return choice;
        }
    }

    /// <summary>
    /// Gives back the whole block, heading included, and the buttons separately through the out
    /// parameter.
    /// </summary>
    static Node Social(Place card, out SocialNetworkBtn[] buttons)
    {
        var wrap = Kit.Column(card, LineWidth, 0, 16);
        wrap.Fits = true;
        Kit.Text(wrap, FollowUs);
        var grid = Kit.Grid(wrap, LineWidth, 0, 0);
        // Three cells take 720 of the 780, so a fourth network begins a new row.
        grid.Cell = new(240, 84);
        grid.Fits = true;
        var links = Enum.GetValues<SocialNetwork>().Select(DefaultGlobalConfig.Instance.GetSocialNetworkLink);
        // A network whose link is null or empty gets no button. The spread runs the query here,
        // once, and so builds each button once. With no links at all the array is empty and the
        // heading stands alone.
        buttons = [.. links.Where(link => link is { link.Length: > 0 }).Select(link => SocialNetworkBtn.Build(grid, link!))];
        return wrap.Node;
    }

    /// <summary>A card that is as high as its lines.</summary>
    static Shape Lines(Place parent, int title, out Button close)
    {
        // The height of 0 is only a start; the column added below fits the card to its rows.
        var card = Kit.Card(parent, LineWidth + 100, 0, title);
        close = Kit.CloseButton(card);
        // The title and the cross hang on the edge, outside the column.
        foreach (var edge in card.Node.Children) edge.GetOrAdd<LayoutItem>().IsIgnored = true;
        // The loop marked only the children present by then, the title and the cross. Rows must be
        // added after this method returns, or they would be left out of the column as well. The
        // top padding of 120 keeps the first row clear of the edge where those two hang.
        card.Node.Add(new Column { Fits = true, Spacing = 24, Padding = new(50, 120, 50, 60) });
        return card;
    }
}
