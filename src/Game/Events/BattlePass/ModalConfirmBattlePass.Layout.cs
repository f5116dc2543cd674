/*
 * Lays out the purchase window: a stage with the golden ticket and the player's avatar, a field
 * with the premium rewards added up, and the buy button. Build leaves the price and the avatar
 * unfilled and passes them on in the view, where the presenter sets them on opening.
 */
namespace Tavolix.Events;

public static partial class ModalConfirmBattlePassContext
{
    /// <summary>
    /// Cells of 180 in a width of 800 go four to a row, so eight kinds need two rows, 360 of the
    /// field's height of 420.
    /// </summary>
    const int Promise = 3302, UntilSeasonEnds = 3303, MostKinds = 8;

    public sealed class UIView : IAView
    {
        public required Group MainView { get; init; }
        public required Button btnClose { get; init; }
        public required Button btnBuy { get; init; }
        public required Label txtPrice { get; init; }
        public required UserAvatarFrame imageAvatarUser { get; init; }
    }

    [Template(nameof(ModalConfirmBattlePass))]
    static ModalConfirmBattlePass Build()
    {
        var theme = Theme.From(card: 0x7A34A6, ribbon: 0xF5A623) with { Header = "pass/premium-header" };
        var window = Kit.Modal<ModalConfirmBattlePass>(920, 1420, PassLook.Premium, out var card, theme);
        var stage = Festival.Opening(card);
        Kit.Rays(stage).At(0, -20);
        Kit.Icon(stage, "pass/curtains").NativeSize();
        var ticket = Kit.Icon(stage, "pass/golden-pass").NativeSize().At(0, -30);
        ticket.Node.Add(new Sway { Degrees = 3 });
        // Built on the ticket, so the avatar sways with it.
        var avatar = UserAvatarFrame.Build(ticket, 190).Left(62, 4);
        Festival.Twinkle(stage, 800, 380, rate: 6);

        Kit.Text(card, Promise, Look.Heading with { Size = 48 }).Size(820, 130).Top(510);
        var field = Kit.Field(card, 840, 420).Top(652);
        // Rewards of 100 and 50 of one kind show as a single 150. Currencies come first, then
        // rewards without an amount text, then the rest, so the cut to MostKinds falls on the end
        // of that order.
        Kit.Rewards(field, 800, cell: 180).InitData(PremiumTotals());
        Kit.Text(card, UntilSeasonEnds, Look.Small).Size(820, 100).Top(1086);
        var buy = ShopPacks.Buy(card, 500, 160).Bottom(50);
        window.UIPresenter.View = new()
        {
            MainView = window.CanvasGroup, btnClose = Kit.CloseButton(card), btnBuy = buy, txtPrice = buy.Label(), imageAvatarUser = avatar,
        };
        return window;
    }

    /// <summary>What the premium row holds in all, kind by kind. Portraits and frames are not added up: their amount says which one.</summary>
    static IEnumerable<GameResource> PremiumTotals() => BattlePassManager.Steps
        .SelectMany(step => step.premiumBattlePassDetail.rewards)
        .GroupBy(reward => reward.GetSpecificType())
        .Select(kind => SlotReward.TextOf(kind.First()) == "" ? kind.First() : new(kind.Key!, kind.Sum(reward => reward.Value)))
        .OrderBy(total => total.Type != ResourceType.Currency).ThenBy(total => SlotReward.TextOf(total) != "")
        .Take(MostKinds);
}
