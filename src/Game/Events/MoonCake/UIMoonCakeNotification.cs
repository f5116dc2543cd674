using R3;

namespace Tavolix.Events;

/// <summary>Slides in during a level whenever moon cakes are served, with the number of sets so far.</summary>
public sealed class UIMoonCakeNotification : PassingCounter
{
    const float HiddenX = -320;

    protected override void OnFirstRun() => MoonCakeManager.Instance.MoonCakeResolved.ReactiveProperty.Skip(1)
        .Where(static count => count > 0 && !MoonCakeManager.Instance.IsEventEnded).Subscribe(ShowNotification).RegisterTo(Life);

    protected override void Pose(float progress) => MainNotification.At(HiddenX * (1 - progress), 0).IsActive = progress > 0.1f;

    /// <param name="place">What the notice covers while it shows.</param>
    public static void Build(Place place)
    {
        var notice = Kit.Body(place, 252, 104, MoonCakeLook.Lacquer.ForHeight(104) with { Form = Form.Capsule }).Named("Moon cakes").Hidden();
        Kit.Icon(notice, MoonCakeLook.Cake, 116).Left(-6, 4);
        var count = Kit.Text(notice, "", Look.Heading).Fill(new Edges(110, 0, 30, 10));
        place.Node.Add(new UIMoonCakeNotification { MainNotification = notice.Node, NotificationTxt = count });
    }
}
