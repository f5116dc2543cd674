using R3;

namespace Tavolix.Events;

/// <summary>Shows how many moon cakes the player has.</summary>
public sealed class UIMoonCakeResource : Component
{
    public required Label TextCount { get; init; }
    /// <summary>Opens the shop; the counter in the shop has none.</summary>
    public Button? ButtonBuy { get; init; }

    protected override void OnFirstRun()
    {
        PlayerResourceManager.Instance.GetResourceValue(CurrencyType.MoonCake).ReactiveProperty
            .Subscribe(amount => TextCount.Text = $"{(int)MathF.Round(amount)}").RegisterTo(Life);
        ButtonBuy?.SetOnClickDestination(MoonCakeManager.Instance.ShowShopModal).RegisterTo(Life);
    }

    public static UIMoonCakeResource Build(Place parent, bool opensShop)
    {
        var chip = Kit.Chip(parent, MoonCakeLook.Cake, plus: opensShop, width: 230);
        return chip.Node.Add(new UIMoonCakeResource { TextCount = chip.Label(), ButtonBuy = opensShop ? chip.Button() : null });
    }
}
