namespace Tavolix.Engine;

/// <summary>Detects that its node has been held for a while. The release then is no click any more.</summary>
public sealed class LongPress : Component, IPointerDown, IPointerUp
{
    PointerEvent? press;
    float held;

    public float Seconds { get; set; } = 0.5f;
    public event Action? Held;

    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        press = pointer;
        held = 0;
    }
    void IPointerUp.OnPointerUp(PointerEvent pointer) => press = null;
    protected override void OnDisabled() => press = null;

    protected override void OnFrame()
    {
        if (press is null) return;
        held += Time.UnscaledDelta;
        if (held < Seconds) return;
        press.MayClick = false;
        press = null;
        Held?.Invoke();
    }
}
