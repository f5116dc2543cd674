namespace Tavolix.Events;

/// <summary>The weekly ladder. There is one only while the event's scene objects stand.</summary>
public sealed class DavovuzOradManager : SingletonComponent<DavovuzOradManager>
{
    public bool EventActive() => false;
    public void SetWinPoint(int point) { }
    public void SetLose() { }
    /// <summary>Points above the last milestone, which a loss takes away.</summary>
    public int PointAtRisk => 0;
}
