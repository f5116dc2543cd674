using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>Counts the points that a win would bring the hunt. With each served set it flies off, and is back a moment later.</summary>
public sealed class UIRodudiVoduNotification : PassingCounter
{
    const float Way = 120, GoneFrom = 0.9f;

    protected override void OnFirstRun() =>
        GamePlayManager.Instance.SkewerCurrentResolveAmount.ReactiveProperty.Skip(1).Subscribe(OnSkewerCurrentResolveChange).RegisterTo(Life);

    void OnSkewerCurrentResolveChange(int sets)
    {
        MainNotification.IsActive = sets > 0 && RodudiVoduManager.Instance.IsLive;
        if (MainNotification.IsActive) ShowNotification(sets);
    }

    protected override void Pose(float progress)
    {
        MainNotification.LocalPosition = new Vector3(0, Way * progress, 0);
        MainNotification.LocalScale = new Vector3(progress < GoneFrom ? 1 : 0);
    }

    public static Node Build(Place head)
    {
        var place = Kit.Area(head, 0, 0).Named("Hunt counter");
        var chip = Kit.Chip(place, "event-rodudi-vodu", width: 160).Hidden();
        return place.Add(new UIRodudiVoduNotification { MainNotification = chip.Node, NotificationTxt = chip.Label() }).Node;
    }
}
