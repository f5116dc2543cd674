/*
 * Builds the pan window and names the parts that its presenter drives. Build makes the card, one
 * pan for each of the six places and a hidden closing panel, then hands them over as a UIView.
 * From there the presenter fills the pans from the saved position in the chain. After each taken
 * pan it moves the list on by one, while the places stay as they are.
 */
using System.Numerics;

namespace Tavolix.Events;

public static partial class ModalVovadeZazuzazoContext
{
    const int Title = 1300, Motto = 1301, AllTaken = 3600;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        /// <summary>In the order of their places; the first is the one to take.</summary>
        public required List<ElementVovadeZazuzazo> elementVovadeZazuzazos { get; init; }
        /// <summary>
        /// Pan i of the list belongs at place i. The first pan goes to the end of the list when it
        /// is taken, so the others find their next place by their new index.
        /// </summary>
        public required Vector2[] panTargetLocalPositions { get; init; }
        public required Button BtnClose { get; init; }
        /// <summary>The area around the card.</summary>
        public required Button BtnExit { get; init; }
        public required Label TextTimeRemaining { get; init; }
        public required Node Finished { get; init; }
        public required Puppet Host { get; init; }
    }

    [Template(nameof(ModalVovadeZazuzazo))]
    static ModalVovadeZazuzazo Build()
    {
        const float side = 236, step = 410;
        var window = Kit.Window<ModalVovadeZazuzazo>(Theme.From(card: 0x2E9460, ribbon: 0xE9822B) with { Header = "vovade/header" });
        var around = Kit.Around(window);
        var card = Kit.Card(window, 1000, 1730, Title).At(0, -50);
        Festival.Twinkle(Festival.Opening(card), 900, 300, rate: 3);
        var host = Festival.Host(card, "vovade-host", 310, 0.86f);
        Kit.Text(card, Motto, Look.Heading with { Size = 44 }).Size(560, 170).TopLeft(60, 100);

        var ground = Kit.Icon(card, "vovade/ground").NativeSize().Bottom(30);
        // A refilled pan starts 1000 to the right of the last place, at x = 1236, and is cut off
        // here until it slides in.
        ground.Add<Clip>().Radius = 44;
        // The trail winds down the clearing.
        Vector2[] places = [new(-side, step), new(side, step), new(side, 0), new(-side, 0), new(-side, -step), new(side, -step)];
        List<ElementVovadeZazuzazo> pans = [.. places.Select(_ => ElementVovadeZazuzazo.Build(ground))];
        // Built after the pans, so that it lies over them. The presenter shows it once the chain
        // has no next pan.
        var finished = Kit.Body(ground, 800, 230, Look.Panel).Hidden();
        Kit.Icon(finished, "vovade/idol", 190).Left(26);
        Kit.Text(finished, AllTaken).Size(530, 190).Right(36);

        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup,
            elementVovadeZazuzazos = pans,
            panTargetLocalPositions = places,
            BtnClose = Kit.CloseButton(card),
            BtnExit = around,
            TextTimeRemaining = Kit.Timer(card, width: 250).TopLeft(215, 296).Label(),
            Finished = finished.Node,
            Host = host,
        };
        return window;
    }
}
