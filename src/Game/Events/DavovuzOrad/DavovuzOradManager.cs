namespace Tavolix.Events;

/// <summary>The weekly ladder. There is one only while the event's scene objects stand.</summary>
public sealed class DavovuzOradManager : SingletonComponent<DavovuzOradManager>
{
    public bool EventActive() => false;
    public void SetWinPoint(int point) { }
}
