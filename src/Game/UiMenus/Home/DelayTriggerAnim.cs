namespace Tavolix.UiMenus;

/// <summary>Has a puppet play one clip at a fixed period, and idle in between.</summary>
public sealed class DelayTriggerAnim : CachedComponent
{
    public required Puppet Graphic { get; init; }
    public required string TriggerAnim { get; init; }
    public float DelayTime { get; init; } = 1;
    public float Timer { get; private set; }

    protected override void OnFrame()
    {
        Timer += Time.Delta;
        if (Timer < DelayTime) return;
        Timer = 0;
        Graphic.Play(TriggerAnim);
        Graphic.Queue("idle", loop: true);
    }
}
