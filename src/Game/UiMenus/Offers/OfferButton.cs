using R3;

namespace Tavolix.UiMenus;

/// <summary>Leads from the home screen to the player's present offer. Not there without one.</summary>
public sealed class OfferButton : Component
{
    OfferCountdown countdown = null!;

    public required Button MainButton { get; init; }
    public required Label TextTime { get; init; }

    static OfferManager Offers => OfferManager.Instance;

    public static Node Build(Place column)
    {
        var face = new HomeButton(column, "sale", Look.Reward);
        face.Node.Add(new OfferButton { MainButton = face.Button, TextTime = face.Caption().Label() });
        return face.Node;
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
