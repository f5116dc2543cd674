/*
 * Plays a two-second gathering of the racers before the course is shown. A single progress from 0
 * to 1 drives the bar, the count, the heading and the figures through UIView.Show, so they cannot
 * drift apart. Initialize draws progress 0, DidPushEnter starts the search, and its end brings up
 * the button that closes this window and opens the course. The run itself is not changed here.
 */
using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>Gathers the crowd on the first pot. The run has begun already.</summary>
public sealed class ModalVurIdaFind : Modal<ModalVurIdaFindContext.UIPresenter>;

public static class ModalVurIdaFindContext
{
    const int Looking = 1319, AllHere = 3115;
    const float SearchSeconds = 2, Spacing = 96;

    /// <summary>How many figures stand in each row, from the front.</summary>
    static readonly int[] rows = [5, 6, 7, 6];
    /// <summary>
    /// These fields must stay below rows: static fields are set in the order they are written, and
    /// avatarValueCurve needs rows.Sum(), which is 5 + 6 + 7 + 6 = 24.
    /// </summary>
    static readonly Curve valueCurve = Curve.EaseInOut, avatarScaleCurve = Curve.Of((0, 0), (0.7f, 1.2f), (1, 1));
    // The player is there from the start.
    static readonly Curve avatarValueCurve = Curve.Of((0, 1), (1, rows.Sum()));

    public sealed class UIModel : IAModel;

    public sealed class UIView : IAView
    {
        public required Button ButtonClose { get; init; }
        public required VurIdaAvatar[] VurIdaAvatarArray { get; init; }
        public required Label TextPlayerCount { get; init; }
        public required Label TextSearch { get; init; }
        public required Slider Bar { get; init; }

        /// <summary>
        /// The whole part of arrived counts the figures at full size, and the fraction belongs to
        /// the next one. At 8.7, figures 0 to 7 have scale 1, figure 8 is at its overshoot of 1.2
        /// and the rest are at 0.
        /// </summary>
        public void Show(float progress)
        {
            Bar.Value = valueCurve.At(progress);
            // The count is taken from the eased bar, so a bar at a quarter reads 25/100. Rounding
            // comes before the cast, which alone would turn 99.9 into 99.
            TextPlayerCount.Text = $"{(int)MathF.Round(Bar.Value * VurIdaManager.Racers)}/{VurIdaManager.Racers}";
            TextSearch.SetLocalizeText(progress < 1 ? Looking : AllHere);
            float arrived = avatarValueCurve.At(progress);
            for (int i = 0; i < VurIdaAvatarArray.Length; i++)
                VurIdaAvatarArray[i].Node.LocalScale = new(avatarScaleCurve.At(Math.Clamp(arrived - i, 0, 1)));
        }
    }

    public sealed class UIPresenter : StackPresenter<UIModel, UIView>
    {
        public override async Task Initialize(Args args)
        {
            await base.Initialize(args);
            foreach (var (i, figure) in View.VurIdaAvatarArray.Index()) figure.Init(i);
            // Fills the texts, which are built empty, and shrinks all figures but the first before
            // the window enters.
            View.Show(0);
            View.ButtonClose.Hidden().SetOnClickDestination(ShowCourse).RegisterTo(Open);
        }

        public override void DidPushEnter(Args args) => Search().Forget();

        async Task Search()
        {
            await Wait.Frame(Open);
            // The tween stays linear because Show applies the curves itself; an ease here would
            // bend the bar twice.
            await Tween.Run(0f, 1f, SearchSeconds, View.Show, Ease.Linear, Window);
            AudioManager.Instance.PlaySoundFx(AudioKey.SfxServingBell, 0);
            View.ButtonClose.PopIn();
        }

        async Task ShowCourse()
        {
            await CloseAsync();
            await GameWindows.Modals.OpenAsync<ModalVurIda>(ModalVurIda.ModalState.ShowCurrentStage);
        }
    }

    [Template(nameof(ModalVurIdaFind))]
    static ModalVurIdaFind Build()
    {
        var window = Kit.Modal<ModalVurIdaFind>(RaceLook.CardWidth, 1080, RaceLook.Title, out var card, RaceLook.Theme);
        var scene = RaceLook.Scene(card);
        // The front row stands at y = -190, with x from -192 to 192, and each row behind it is 54
        // higher, up to -28.
        RaceLook.Art(scene, "raft").At(0, -150);
        var bar = Kit.Bar(card, 740, 90, Look.Reward).Top(750, 20);
        Kit.Icon(bar, "team", 130).Left(-60, 4);
        // The seats are passed in order of arrival, front row first and each row by its distance
        // from the middle, because Show brings in the figures by index.
        window.UIPresenter.View = new()
        {
            VurIdaAvatarArray = VurIdaAvatar.BuildCrowd(scene, rows.SelectMany(Row)),
            TextSearch = Kit.Text(card, "", Look.Heading with { Size = 54 }).Top(650),
            Bar = bar,
            TextPlayerCount = Kit.Text(bar, "", Look.Heading with { Size = 54 }).Fill(),
            ButtonClose = Kit.Button(card, Look.Go, Words.Continue, width: 460).Bottom(50).OnEscape(),
        };
        return window;

        // Each row fills from its middle outwards.
        static IEnumerable<Vector2> Row(int count, int row) =>
            Enumerable.Range(0, count).Select(i => new Vector2((i - (count - 1) / 2f) * Spacing, -190 + row * 54)).OrderBy(it => Math.Abs(it.X));
    }
}
