namespace Tavolix.Events;

/// <summary>The ladder's milestones and prizes that ship with the game. They are used unless the remote configuration names others.</summary>
public sealed class DavovuzOradAssetsData : ConfigAsset<DavovuzOradAssetsData>
{
    public DavovuzOradAssetsModel davovuzOradAssetsModel = new();

    public DavovuzOradModel? GetRankWitID(int id) => davovuzOradAssetsModel.davovuzOradModels.Find(milestone => milestone.id == id);
}

public sealed class DavovuzOradAssetsModel
{
    public bool active;
    /// <summary>Stands in the file but is not used: every week begins on Monday.</summary>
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
