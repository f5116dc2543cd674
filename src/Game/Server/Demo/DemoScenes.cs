/*
 * Builds small scenes in code, each tied by its Template attribute to the name it is created by.
 * Start adds the server services, then creates the splash scene by that name. Every builder begins
 * with Street, which makes the root node, its Launcher and a canvas; the inbox, ranking and team
 * scenes reach it through Framed, which also puts a home button in front.
 */
namespace Tavolix.Server;

/// <summary>Scenes in which developers try the server features without the game around them. No flow of the game leads here.</summary>
public static class DemoScenes
{
    public const string Splash = "SplashScene", Home = "Menu_Profile", Inbox = "DemoInboxScene", Boards = "LeaderBoardScene", Team = "TeamScene";
    const int RankingText = 1101, TeamText = 1102, MailText = 4044;

    /// <summary>Takes the place of the game's first scene.</summary>
    public static void Start()
    {
        // Hung on the persistent node, the services outlive the splash scene.
        ServerServices.AddTo(World.Current.Persistent);
        Template.Find(Splash).Create();
    }

    [Template(Splash)]
    static Node BuildSplash()
    {
        var scene = Street(Splash, out var canvas);
        scene.Add(new SplashController
        {
            imgProgress = Kit.Bar(canvas, 700, 60).Top(1430),
            lblLoading = Kit.Text(canvas, "", Look.Number).Size(900, 70).Top(1340),
        });
        return scene;
    }

    [Template(Home)]
    static Node BuildHome()
    {
        var scene = Street(Home, out var canvas);
        var card = Kit.Card(canvas, 900, 300).Top(60);
        var lines = Kit.Column(card, 560, 240, spacing: 4).Right(40);
        // Line adds each label to the column as it is called, so the order of these assignments is
        // the order of the texts on the card.
        scene.Add(new HomeUserUI
        {
            imgAvatar = Kit.Icon(card, "profile/avatar-unknown", 210).Left(50),
            lblName = Line(Look.Heading).Literal(),
            lblLevel = Line(Look.Text),
            lblUserID = Line(Look.SmallText),
        });
        var menu = scene.Add<HomeProfileUI>();
        var buttons = Kit.Column(canvas, 640, 520).Bottom(80);
        Kit.Button(buttons, Look.Second, MailText, "mail", width: 640).Named("Mail").Clicked += menu.MailBoxAction;
        Kit.Button(buttons, Look.Reward, RankingText, "trophy", width: 640).Named("Rank").Clicked += menu.RankAction;
        Kit.Button(buttons, Look.Go, TeamText, "team", width: 640).Named("Team").Clicked += menu.TeamAction;
        return scene;

        // The height follows the style: a text size of 50 gives a label 70 high.
        Label Line(TextStyle style) => Kit.Text(lines, "", style).Leftwards().Size(560, style.Size * 1.4f);
    }

    [Template(Inbox)]
    static Node BuildInbox()
    {
        var scene = Framed(Inbox, page: null, out var canvas);
        HomeUICtrl.Build(canvas).Bottom(260).Node.LocalScale = new(1.6f);
        return scene;
    }

    [Template(Boards)]
    static Node BuildBoards() => Framed(Boards, nameof(ModalLeaderBoard), out _);

    [Template(Team)]
    static Node BuildTeam() => Framed(Team, nameof(ModalTeam), out _);

    static Node Framed(string name, string? page, out Node canvas)
    {
        var scene = Street(name, out canvas);
        // The button has its own canvas one layer below the popups, so a popup can cover it.
        var front = Layers.AddCanvas(new Node("Front", scene), Layers.Popups - 1);
        // Page is set before Add, so the component already holds it when it joins the scene.
        Kit.IconButton(front, Look.Warning, "home").TopRight(30, 20).Named("Home").Clicked += scene.Add(new HomeDemoUI { Page = page }).CloseAction;
        return scene;
    }

    static Node Street(string name, out Node canvas)
    {
        var scene = new Node(name);
        new Node(nameof(Launcher), scene).Add<Launcher>();
        canvas = Layers.AddCanvas(new Node("Canvas", scene), Layers.Screens - 1).Node;
        // Built before the canvas is handed back, so whatever the caller adds comes after the
        // stall.
        StallScene.Build(canvas);
        return scene;
    }
}
