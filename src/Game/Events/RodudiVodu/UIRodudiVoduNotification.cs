using System.Numerics;
using R3;

namespace Tavolix.Events;

/// <summary>A counter that shows for a moment after each served set: the points that a win would bring the hunt.</summary>
public sealed class UIRodudiVoduNotification : PassingCounter
{
    const float Way = 120;

    protected override void OnFirstRun() =>
        GamePlayManager.Instance.SkewerCurrentResolveAmount.ReactiveProperty.Skip(1).Subscribe(OnSkewerCurrentResolveChange).RegisterTo(Life);

    void OnSkewerCurrentResolveChange(int sets)
    {
        if (sets > 0 && RodudiVoduManager.Instance.IsLive) ShowNotification(sets);
    }

    protected override void Pose(float progress)
    {
        MainNotification.IsActive = progress > 0;
        (MainNotification.LocalPosition, MainNotification.LocalScale) = (new Vector3(0, Way * (1 - progress), 0), new Vector3(progress));
    }

    public static Node Build(Place head)
    {
        var place = Kit.Area(head, 0, 0).Named("Hunt counter");
        var chip = Kit.Chip(place, "event-rodudi-vodu", width: 160).Hidden();
        return place.Add(new UIRodudiVoduNotification { MainNotification = chip.Node, NotificationTxt = chip.Label() }).Node;
    }
}
