namespace Tavolix.Board;

/// <summary>A chain that nothing opens. The skewer still leaves when two of its kind join it.</summary>
public sealed class SkewerLock : CachedComponent
{
    public bool IsLocked { get; private set; }

    public SkewerLock SetActive(bool value)
    {
        Node.IsActive = value;
        return this;
    }

    public void SetLocked(bool value) => IsLocked = value;
    public void SetAlpha(float alpha, float duration, float delay) => SetActive(alpha > 0.5f);
}
