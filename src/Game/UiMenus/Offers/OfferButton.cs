/*
 * Shows the offer button on the home screen while a current offer runs. OnInitializeComplete
 * decides whether it appears, and UpdateUI, called every frame, can only hide it.
 */
using R3;

namespace Tavolix.UiMenus;

/// <summary>Leads from the home screen to the player's present offer. Not there without one.</summary>
public sealed class OfferButton : Component
{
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
        MainButton.SetOnClickDestination(Offers.ShowCurrentOfferAsync).RegisterTo(Life);
        OfferManager.FollowStart(OnInitializeComplete, Life);
    }

    protected override void OnFrame() => UpdateUI();

    public void OnInitializeComplete()
    {
        // The pattern also fails when CurrentOffer is null. An offer without a window name keeps
        // the button hidden, as a press would have nothing to open.
        Node.IsActive = Offers is { IsInitialize: true, CurrentOffer.OfferModal.Length: > 0 };
        if (!Node.IsActive) return;
        TextTime.CountDown(static () => Offers.TimeToExpireOfferPack);
        // Checks at once, so an offer already bought or expired does not show for a frame.
        UpdateUI();
    }

    void UpdateUI()
    {
        if (Offers.IsLastOfferSuccess || Offers.TimeToExpireOfferPack < TimeSpan.Zero) Node.IsActive = false;
    }
}
