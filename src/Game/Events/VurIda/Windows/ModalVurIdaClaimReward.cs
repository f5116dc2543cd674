/*
 * Celebrates a run that reached the last stage. The coins were added when that win was counted, so
 * this window only reads the share and the number of winners. Initialize fills in the texts and
 * shows as many figures as there are winners, DidPushEnter starts the sound and the fountain, and
 * a second later the button appears that leads to the menu.
 */
using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>Celebrates a finished run, whose coins the player owns already, and leads home.</summary>
public sealed class ModalVurIdaClaimReward : Modal<ModalVurIdaClaimRewardContext.UIPresenter>;

public static class ModalVurIdaClaimRewardContext
{
    /// <summary>
    /// MostWinners is two full rows of FrontRow. Raising it alone would make Seat begin a third
    /// row, 130 above the second.
    /// </summary>
    const int SharedBy = 386, Title = 1035, MadeIt = 1321, MostWinners = 14, FrontRow = 7;
    const double ButtonDelay = 1000;

    static VurIdaManager Race => VurIdaManager.Instance;

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Label TextRewardOnComplete { get; init; }
        public required Label TextShareInfo { get; init; }
        public required VurIdaAvatar[] VurIdaAvatarArray { get; init; }
        public required Button ButtonClose { get; init; }
        public required Particles Fountain { get; init; }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            // The share is a whole number, rounded down: 10000 among 9 winners gives 1111 each,
            // and with no winners it is 0.
            View.TextRewardOnComplete.Text = $"{Race.GoldOnComplete}";
            View.TextShareInfo.SetLocalizeTextFormat(SharedBy, Race.PeopleOnLastStage);
            foreach (var (i, figure) in View.VurIdaAvatarArray.Index())
            {
                figure.Init(i);
                // With 9 winners, figures 0 to 8 stay. With 20, all 14 are shown, while the text
                // above still says 20.
                figure.Node.IsActive = i < Race.PeopleOnLastStage;
            }
            View.ButtonClose.Hidden().SetOnClickDestination(GoHome).RegisterTo(Open);
        }

        public override void DidPushEnter(Args args) => Celebrate().Forget();

        async Task Celebrate()
        {
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxUIRewardClaim, 0);
            // The fountain is built without playsAtOnce, unlike the scene's bubbles and steam, so
            // it waits for this call.
            View.Fountain.Play();
            await Wait.Ms(ButtonDelay, Open);
            View.ButtonClose.PopIn();
        }

        static async Task GoHome()
        {
            await GameWindows.Modals.PopAllAsync();
            await GameManager.Instance.BackToMenu();
        }
    }

    [Template(nameof(ModalVurIdaClaimReward))]
    static ModalVurIdaClaimReward Build()
    {
        var window = Kit.Window<ModalVurIdaClaimReward>(RaceLook.Theme);
        Kit.Rays(window).At(0, 420);
        var card = Kit.Card(window, RaceLook.CardWidth, 1520, Title).At(0, -20);
        var scene = RaceLook.Scene(card);
        // The pot, the prize and the fountain share x = 190; move them together, or the coins will
        // not rise from the prize.
        VurIdaVisual.Build(scene, 1.2f, picture: "pot-finish").At(190, -92);
        RaceLook.Prize(scene, 0.9f).At(190, 56);
        RaceLook.Host(scene, -260, -150, 1, "happy");

        Kit.Text(card, MadeIt, Look.Heading with { Size = 54 }).Top(640);
        var reward = Kit.Row(Kit.ListItem(card, 560, 170).Top(735), 520, 150);
        Kit.Icon(reward, "coin", 130);
        var winners = Kit.Field(card, 860, 350).Top(930);
        window.UIPresenter.View = new()
        {
            TextRewardOnComplete = Kit.Text(reward, "", Look.Amount with { Size = 110 }).Size(100, 150).FitWidth(360),
            TextShareInfo = Kit.Text(winners, "", RaceLook.Words).Top(16),
            VurIdaAvatarArray = VurIdaAvatar.BuildCrowd(winners, Enumerable.Range(0, MostWinners).Select(Seat)),
            ButtonClose = Kit.Button(card, Look.Go, Words.Claim, width: 460).Bottom(50).OnEscape(),
            Fountain = Festival.Emitter(window, Fountain()).At(190, 560),
        };
        return window;
    }

    /// <summary>Both rows fill from the middle outwards; the back one stands in the gaps of the front one.</summary>
    static Vector2 Seat(int index)
    {
        // Both divisions drop the remainder. Seats 0 to 4 give steps 0, -1, 1, -2, 2. Index 8 is
        // row 1, seat 1, so its x is (-1 + 0.5) * 106 = -53 and its y is -152 + 130 = -22.
        int row = index / FrontRow, seat = index % FrontRow;
        float steps = (seat + 1) / 2 * (seat % 2 == 0 ? 1 : -1);
        return new((steps + row * 0.5f) * 106, -152 + row * 130);
    }

    /// <summary>
    /// The directions lie around 90, the angle at which the steam rises, so the pieces shoot
    /// upwards until the negative pull brings them down.
    /// </summary>
    static ParticleStyle Fountain() => new()
    {
        Pictures = [Kit.Picture("coin"), .. Enumerable.Range(1, 4).Select(kind => Kit.Picture($"effects/confetti-{kind}"))],
        Burst = 50, Rate = 40, Seconds = 1.2f, Area = new(200, 30), Life = (1.6f, 2.4f), Speed = (700, 1600), Direction = (55, 145),
        Drag = 1.2f, Pull = new(0, -1400), Size = (0.4f, 0.7f), Turn = (0, 360), Spin = (-400, 400),
    };
}
