namespace Tavolix.Events;

/// <summary>A number that slides along a short path during a level, stays for a moment and slides back.</summary>
public abstract class PassingCounter : Component
{
    const float SlideSeconds = 0.5f, StaySeconds = 2;

    TweenHandle notificationHandle;

    public required Node MainNotification { get; init; }
    public required Label NotificationTxt { get; init; }
    /// <summary>0 at rest, 1 at the far end of the path.</summary>
    public float CurrentProgress { get; private set; }

    /// <summary>Places <see cref="MainNotification"/> for that progress.</summary>
    protected abstract void Pose(float progress);

    protected void ShowNotification(int count)
    {
        NotificationTxt.Text = $"{count}";
        notificationHandle.Cancel();
        notificationHandle = Tween.Run(CurrentProgress, 1, SlideSeconds, OnProgressUpdate, Ease.OutCubic, this, onDone: HideNotification);
    }

    void HideNotification() =>
        notificationHandle = Tween.Run(1f, 0f, SlideSeconds, OnProgressUpdate, Ease.OutCubic, this, delay: StaySeconds);

    void OnProgressUpdate(float progress)
    {
        CurrentProgress = progress;
        Pose(progress);
    }
}
