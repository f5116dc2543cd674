namespace Tavolix.Services;

/// <summary>Tells the advertiser's service how far its players come.</summary>
public static class OrvexAppsFlyerManager
{
    public static void TrackCompleteLevel(int level) { }
}
