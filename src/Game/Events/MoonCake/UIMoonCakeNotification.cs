using R3;

namespace Tavolix.Events;

/// <summary>Slides in during a level whenever moon cakes are served, with the number of sets so far.</summary>
public sealed class UIMoonCakeNotification : Component
{
    const float SlideSeconds = 0.5f, StaySeconds = 2, HiddenX = -320;

    TweenHandle slide;

    public required Node MainNotification { get; init; }
    public required Label NotificationTxt { get; init; }
    /// <summary>0 is out of sight, 1 in its place.</summary>
    public float CurrentProgress { get; private set; }

    protected override void OnFirstRun() => MoonCakeManager.Instance.MoonCakeResolved.ReactiveProperty.Skip(1)
        .Where(static count => count > 0 && !MoonCakeManager.Instance.IsEventEnded).Subscribe(ShowNotification).RegisterTo(Life);

    void ShowNotification(int count)
    {
        NotificationTxt.Text = $"{count}";
        slide.Cancel();
        slide = Tween.Run(CurrentProgress, 1, SlideSeconds, Move, Ease.OutCubic, this, onDone: HideNotification);
    }

    void HideNotification() => slide = Tween.Run(1f, 0f, SlideSeconds, Move, Ease.OutCubic, this, delay: StaySeconds);

    void Move(float progress)
    {
        CurrentProgress = progress;
        MainNotification.At(HiddenX * (1 - progress), 0).IsActive = progress > 0.1f;
    }

    /// <param name="place">What the notice covers while it shows.</param>
    public static void Build(Place place)
    {
        var notice = Kit.Body(place, 252, 104, MoonCakeLook.Lacquer.ForHeight(104) with { Form = Form.Capsule }).Named("Moon cakes").Hidden();
        Kit.Icon(notice, MoonCakeLook.Cake, 116).Left(-6, 4);
        var count = Kit.Text(notice, "", Look.Heading).Fill(new Edges(110, 0, 30, 10));
        place.Node.Add(new UIMoonCakeNotification { MainNotification = notice.Node, NotificationTxt = count });
    }
}
