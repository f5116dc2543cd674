namespace Tavolix.Server;

/// <param name="id">The device's <see cref="DeviceIdentity.Fingerprint"/>.</param>
public sealed record IdRequestModel(string cmd, string id);

public sealed class IdResponseModel : ProjectResponseModel<IdResponseData>;

public sealed class IdResponseData
{
    public long nId;
    /// <summary>The present week, for a player who has joined the weekly contest there.</summary>
    public int wk;
    /// <summary>The player has joined their team's treasure hunt there.</summary>
    public bool tt;
}

public sealed record RequestLoadProfileModel(string cmd, string id);

public sealed class RespondLoadProfileModel : ProjectResponseModel<DataRespondProfileModel>;

public sealed class DataRespondProfileModel
{
    /// <summary>A <see cref="UserProfileSaveServer"/> as JSON; empty when the player has no copy.</summary>
    public string d = "";
    public string aV = "";
    public long vrs;
    public int pl;
}

/// <param name="d">A <see cref="UserProfileSaveServer"/> as JSON.</param>
/// <param name="pl">The platform.</param>
/// <param name="aV">The version of the format.</param>
/// <param name="vrs">Counts the pushes.</param>
public sealed record RequestSaveModel(string cmd, string id, string d, int pl, int aV, long vrs);

public sealed class RespondSaveProfileModel : ProjectResponseModel<object>;

/// <summary>The reply of /health.</summary>
public sealed class HealthModel
{
    public HealthData? data;
}

public sealed class HealthData
{
    /// <summary>The random id of the servers' database.</summary>
    public string database = "";
}

/// <summary>The copy of a profile that the server keeps and shows to anybody. The team's fields and the lives are never filled.</summary>
public sealed class UserProfileSaveServer
{
    public int level, avatar, avatarFrame;
    public string name = "";
    public int teamID, life;
    /// <summary>All coins ever earned, not the balance.</summary>
    public long gold;
    public bool joinTeamTreasuare;
    public List<int> chestTeamTreasureClaim = [];
    public int teamTreasureID;
    public long versionSave;
    public int HelpSend, HelpRevive, TotalCoinEarn, VurIdaWin, LiftNServerClaim, FirstTryWin;

    public static UserProfileSaveServer Of(UserProfileDataSave profile) => new()
    {
        level = profile.Level, avatar = profile.AvatarIndex, avatarFrame = profile.AvatarFrameIndex, name = profile.UserName,
        gold = profile.TotalCoinEarn, versionSave = profile.versionSave, HelpSend = profile.HelpSend, HelpRevive = profile.HelpRevive,
        TotalCoinEarn = profile.TotalCoinEarn, VurIdaWin = profile.VurIdaWin, LiftNServerClaim = profile.LiftNServerClaim,
        FirstTryWin = profile.FirstTryWin,
    };

    /// <summary>A profile to look at, apart from the player's save.</summary>
    public UserProfileDataSave ToProfile(string serverId) => new()
    {
        ServerId = serverId, UserName = new(name), Level = new(level), AvatarIndex = new(avatar), AvatarFrameIndex = new(avatarFrame),
        versionSave = versionSave, TotalCoinEarn = (int)Math.Clamp(gold, 0, int.MaxValue), VurIdaWin = VurIdaWin,
        LiftNServerClaim = LiftNServerClaim, FirstTryWin = FirstTryWin, HelpSend = HelpSend, HelpRevive = HelpRevive,
    };

    public void GetData(UserProfileModel other)
    {
        level = other.level;
        avatar = other.avatar;
        name = other.name;
        teamID = other.teamID;
        life = other.life;
        gold = other.gold;
        joinTeamTreasuare = other.joinTeamTreasuare;
        chestTeamTreasureClaim = [.. other.chestTeamTreasureClaim];
        teamTreasureID = other.teamTreasureID;
    }
}

/// <summary>The copy together with what only the device knows.</summary>
public sealed class UserProfileModel
{
    public string userId = "", name = "", serverId = "";
    public int level, avatar, teamID, life, maxLive, teamTreasureID;
    public bool isSyncServerData, joinTeamTreasuare;
    public long versionSave, gold, lastLeaveTeamTime;
    public List<int> chestTeamTreasureClaim = [];

    public void GetData(UserProfileSaveServer copy)
    {
        level = copy.level;
        avatar = copy.avatar;
        name = copy.name;
        teamID = copy.teamID;
        life = copy.life;
        gold = copy.gold;
        joinTeamTreasuare = copy.joinTeamTreasuare;
        chestTeamTreasureClaim = [.. copy.chestTeamTreasureClaim];
        teamTreasureID = copy.teamTreasureID;
    }
}
