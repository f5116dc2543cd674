namespace Tavolix.Events;

/// <summary>The ladder that ships with the game. A remote one takes its place.</summary>
public sealed class DavovuzOradAssetsData : ConfigAsset<DavovuzOradAssetsData>
{
    public DavovuzOradAssetsModel davovuzOradAssetsModel = new();

    public DavovuzOradModel? GetRankWitID(int id) => davovuzOradAssetsModel.davovuzOradModels.Find(milestone => milestone.id == id);
}

public sealed class DavovuzOradAssetsModel
{
    public bool active;
    /// <summary>Carried along; every week begins on Monday.</summary>
    public DayOfWeek day;
    /// <summary>From the bottom up; a milestone's id is its place in the list.</summary>
    public List<DavovuzOradModel> davovuzOradModels = [];
}

/// <summary>One milestone of the ladder.</summary>
public sealed class DavovuzOradModel
{
    public int id;
    /// <summary>The wins that it takes, counted from the milestone below.</summary>
    public int winStreak;
    public List<BonusItems> winPrizeItems = [];

    public List<GameResource> Prize() => winPrizeItems.ToResources();
}
