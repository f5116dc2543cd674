namespace Tavolix.Events;

/// <summary>A day's run of seven levels without a loss. No run is on yet.</summary>
public sealed class VurIdaManager : Singleton<VurIdaManager>
{
    public bool IsInitialize => false;
    public void MarkStartLevel() { }
    public void AddProgress(int progress) { }
}
