namespace Tavolix.Teams;

/// <summary>The chests and rank prizes of each league. The server picks the league by the size of the team.</summary>
public sealed class TeamTreasureAssetsData : ConfigAsset<TeamTreasureAssetsData>
{
    public List<TeamTreasureDataModel> listTeamTreasureDataModel = [];

    /// <summary>A league that is not listed counts as the last one.</summary>
    public TeamTreasureDataModel? GetLeague(int mode)
    {
        var league = listTeamTreasureDataModel.Find(league => league.id == mode) ?? listTeamTreasureDataModel.LastOrDefault();
        if (league is null) ServerLogger.LogError("Không có league data nào trong teamTreasureAssetsData");
        else if (league.id != mode) ServerLogger.LogWarning($"Không tìm thấy league data cho mode: {mode}, sử dụng league cuối cùng: {league.id}");
        return league;
    }
}

public sealed class TeamTreasureDataModel
{
    public int id;
    /// <summary>The three chests, in order.</summary>
    public List<TeamTreasureRankDataModel> listTeamTreasureRank = [];
    public List<BonusItems> playerTop1Prize = [], playerTop2Prize = [], playerTop3Prize = [];

    public List<BonusItems> PrizeFor(int rank) => rank switch { 1 => playerTop1Prize, 2 => playerTop2Prize, 3 => playerTop3Prize, _ => [] };
}

/// <summary>One chest.</summary>
public sealed class TeamTreasureRankDataModel
{
    public int id;
    /// <summary>The team's points that open it.</summary>
    public int requestPoint;
    public List<BonusItems> winPrizeItems = [];
}
