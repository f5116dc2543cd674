/*
 * Lays out the card that introduces something new: a clipped stage for the animation, empty labels
 * for title and description, and a button to claim it. UIView is partial: its parts are declared
 * here, and its Initialize fills them from the window's arguments.
 */
namespace Tavolix.UiLevel;

public static partial class ModalNewObjectContext
{
    const int New = 1026;

    public sealed partial class UIView
    {
        public required Group MainView { get; init; }
        public required Label Title { get; init; }
        public required Label Description2 { get; init; }
        public required Button ClaimBtn { get; init; }
        public required Puppet TutorialAnim { get; init; }
    }

    /// <summary>
    /// The first argument has to be a BoosterData or a BlockData, as Initialize expects; here it is
    /// the first configured booster, so that list must not be empty.
    /// </summary>
    [Sample(nameof(ModalNewObject))]
    static Args Sample() => [ItemGlobalConfig.Instance.BoosterDatas[0]];

    [Template(nameof(ModalNewObject))]
    static ModalNewObject Build()
    {
        var window = Kit.Window<ModalNewObject>();
        Kit.Rays(window).At(0, 120);
        var card = Kit.Card(window, 920, 1210, New);
        var stage = Kit.Field(card, 800, 540).Top(210);
        // The inset of 5 keeps the clipped animation off the edge of the field.
        var view = Kit.Area(stage, 0, 0).Fill(5);
        view.Add<Clip>().Radius = 40;
        var puppet = Kit.Area(view, 10, 10).At(0, -18).Add<Puppet>();
        puppet.Node.LocalScale = new(1.06f);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            Title = Kit.Text(card, "", Look.Text with { Size = 72 }).Top(90),
            TutorialAnim = puppet,
            Description2 = Kit.Text(card, "", Look.Text with { Size = 46 }).Size(800, 190).Bottom(240),
            ClaimBtn = Kit.Button(card, Look.Go, Words.GotIt, width: 460, height: 170).Bottom(50).OnEscape(),
        };
        return window;
    }
}
