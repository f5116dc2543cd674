using R3;

namespace Tavolix.Events;

/// <summary>Leads from the home page to one event's offer, while that is on sale.</summary>
public sealed class EventOfferButton : Component
{
    public required string EventName { get; init; }
    public required Button MainButton { get; init; }
    public required Label TextTime { get; init; }

    static EventOfferManager Offer => EventOfferManager.Instance;

    /// <summary>One for each event; at most one of them shows.</summary>
    public static void Build(LevelPage page)
    {
        foreach (var row in EventOfferGlobalConfig.Instance.EventOfferConfigArray)
        {
            var face = new HomeButton(page.Right, row.Skin, Look.Colored(0xFFFF8FB8, 0xFFCF3A7A));
            face.Node.Add(new EventOfferButton { EventName = row.EventName, MainButton = face.Button, TextTime = face.Caption().Label() });
        }
    }

    public void OnInitializeComplete() => Node.IsActive = Offer.IsOnSale(EventName);

    protected override void OnFirstRun()
    {
        MainButton.SetOnClickDestination(Offer.ShowCurrentOfferAsync).RegisterTo(Life);
        TextTime.CountDown(static () => Offer.TimeToExpireOfferPack);
        EventOfferManager.FollowStart(OnInitializeComplete, Life);
    }

    protected override void OnFrame() => OnInitializeComplete();
}
