namespace Tavolix.Shell;

/// <summary>Glides a bar to new values. A new call takes over from the last one, wherever the bar is.</summary>
public sealed class ProgressBar : Component
{
    TweenHandle glide;

    public required Slider progressSlider { get; init; }

    public void ChangeValue(float value, float duration = 0.15f, float timeDelay = 0)
    {
        glide.Cancel();
        glide = Tween.Run(progressSlider.Value, value, duration, at => progressSlider.Value = at, owner: this, delay: timeDelay);
    }
}
