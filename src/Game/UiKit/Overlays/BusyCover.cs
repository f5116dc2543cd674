namespace Tavolix.UiKit;

/// <summary>Covers a part of a window while it waits for an answer. It blocks the pointer at once, but shows only if the wait lasts.</summary>
public sealed class BusyCover(Node[] dots) : Component
{
    const float UnseenSeconds = 0.15f, FadeSeconds = 0.15f, HopHeight = 22;

    int waits;
    float seconds;

    public bool IsBusy { get => Node.IsActive; set => Node.IsActive = value; }

    /// <summary>Stays until this work and any other has ended, well or badly.</summary>
    public async Task During(Task work)
    {
        waits++;
        IsBusy = true;
        try { await work; }
        finally
        {
            waits--;
            IsBusy = waits > 0;
        }
    }

    public async Task<T> During<T>(Task<T> work)
    {
        await During((Task)work);
        return await work;
    }

    protected override void OnEnabled()
    {
        seconds = 0;
        Node.GetOrAdd<Group>().Alpha = 0;
    }

    protected override void OnFrame()
    {
        seconds += Time.UnscaledDelta;
        Get<Group>()!.Alpha = Math.Clamp((seconds - UnseenSeconds) / FadeSeconds, 0, 1);
        for (int i = 0; i < dots.Length; i++)
            dots[i].Rect.Offset = dots[i].Rect.Offset with { Y = HopHeight * (Math.Max(MathF.Sin(seconds * 7 - i * 0.9f), 0) - 0.3f) };
    }
}
