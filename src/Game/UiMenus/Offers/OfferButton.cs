using R3;

namespace Tavolix.UiMenus;

/// <summary>Leads from the home screen to the player's present offer. Not there without one.</summary>
public sealed class OfferButton : Component
{
    OfferCountdown countdown = null!;

    public required Button MainButton { get; init; }
    public required Label TextTime { get; init; }

    static OfferManager Offers => OfferManager.Instance;

    public static Button Build(Place parent)
    {
        var button = Kit.IconButton(parent, Look.Reward, "sale", 132);
        button.Node.Add(new OfferButton { MainButton = button, TextTime = Kit.Note(button, "").Size(150, 50).Bottom(-24).Label() });
        return button;
    }

    protected override void OnCreated()
    {
        countdown = new OfferCountdown(TextTime, isBare: true);
        MainButton.SetOnClickDestination(Offers.ShowCurrentOfferAsync).RegisterTo(Life);
        OfferManager.OnInitializeComplete += OnInitializeComplete;
        OnInitializeComplete();
    }

    protected override void OnDestroyed() => OfferManager.OnInitializeComplete -= OnInitializeComplete;
    protected override void OnFrame() => UpdateUI();

    public void OnInitializeComplete()
    {
        Node.IsActive = Offers is { IsInitialize: true, CurrentOffer.OfferModal.Length: > 0 };
        if (Node.IsActive) UpdateUI();
    }

    void UpdateUI()
    {
        if (Offers.IsLastOfferSuccess || !countdown.Show()) Node.IsActive = false;
    }
}
