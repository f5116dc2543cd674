using System.Globalization;

namespace Tavolix.Server;

/// <summary>Puts the player's level on the world and country boards, unless it looks cheated, and reads the boards.</summary>
public sealed partial class LeaderBoardManager : SingletonComponent<LeaderBoardManager>
{
    public const string SAVE_DATA = "leaderboard_save";
    const int LowestUnlock = 5, LongestJump = 2, SecondsBetweenPushes = 15;
    const string TimeFormat = "G";

    /// <summary>From this level on the leaderboard page is open.</summary>
    public int levelUnlock { get; set => field = Math.Max(value, LowestUnlock); } = 10;
    /// <summary>Server ids that never appear on the world, country and monthly boards.</summary>
    public List<string> blocksID { get; init; } = ["1"];
    /// <summary>Whoever is above this level when they first join stays off the boards.</summary>
    public int MAXLEVEL { get; init; } = 4000;
    /// <summary>The highest score that a checked push sends.</summary>
    public int MAXLEVEL2 { get; init; } = 9999;

    /// <summary>Locked until the player has a server id and the stored record is loaded.</summary>
    public LeaderBoardSaveModel leaderBoardSaveModel { get; private set; } = new() { lockLeaderBoard = true };

    /// <summary>From now on <see cref="leaderBoardSaveModel"/> tells whether the player is really kept off the boards.</summary>
    public event Action? OnRecordLoaded;

    static UserProfileDataSave Profile => UserProfileDataSave.Instance;

    public string GetUserId() => Profile.ServerId;
    public string GetUserName() => Profile.UserName;
    public int GetUserAvatar() => Profile.AvatarIndex;
    /// <returns>In upper case.</returns>
    public string GetDeviceCountryCode() => CountryCodes.ForBoards(Node.World.Language);

    protected override void OnCreated()
    {
        base.OnCreated();
        UserProfileManager.OnServerChanged += Forget;
    }

    protected override void OnFirstRun() => Start().Forget();
    protected override void OnDestroyed() => UserProfileManager.OnServerChanged -= Forget;

    void Forget()
    {
        Node.World.Preferences.Delete(SAVE_DATA);
        leaderBoardSaveModel.lastLevelSend = 0;
        leaderBoardSaveModel.lastTimeSend = "";
    }

    async Task Start()
    {
        do await Wait.Seconds(1, Life);
        while (!UserProfileManager.IsReady);
        var record = StoredBoard.Read<LeaderBoardSaveModel>(SAVE_DATA) ?? new();
        leaderBoardSaveModel = record;
        if (!record.joindLeaderBoard)
        {
            record.joindLeaderBoard = true;
            record.lockLeaderBoard = Profile.Level > MAXLEVEL;
        }
        StoredBoard.Write(SAVE_DATA, record);
        OnRecordLoaded?.Invoke();
    }

    /// <summary>Sends the player's level as their score. A push that is refused here changes nothing and tells nobody.</summary>
    /// <param name="skipCheckCheat">Does not compare with the last push, and so frees a player whom the checks keep refusing.</param>
    public void SendUserProfile(bool skipCheckCheat)
    {
        var record = leaderBoardSaveModel;
        if (blocksID.Contains(GetUserId()) || record.lockLeaderBoard) return;
        int level = Profile.Level;
        if (!skipCheckCheat)
        {
            if (LooksCheated(record, level)) return;
            level = Math.Min(level, MAXLEVEL2);
        }
        record.lastLevelSend = level;
        record.lastTimeSend = Time.DeviceNow.ToString(TimeFormat, CultureInfo.InvariantCulture);
        StoredBoard.Write(SAVE_DATA, record);

        string country = GetDeviceCountryCode().ToLowerInvariant();
        OrvexServerApi.Ins.Send(
            new RequestUserProfileModel(GetUserId(), GetUserName(), country, GetUserAvatar(), level, ProfileInfoString.Of(Profile)),
            _ =>
            {
                isLoadingData = false;
                ServerLogger.Log($"Sent user profile successfully. Level: {level}");
            },
            error => Fail($"Error sending user profile: {error}"));
    }

    static bool LooksCheated(LeaderBoardSaveModel record, int level)
    {
        if (record.lastLevelSend > 0 && Math.Abs(level - record.lastLevelSend) > LongestJump)
        {
            ServerLogger.LogWarning($"Suspicious level change detected: {record.lastLevelSend} -> {level}");
            return true;
        }
        if (record.lastTimeSend == "") return false;
        if (!DateTime.TryParseExact(record.lastTimeSend, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last))
        {
            ServerLogger.LogError($"Error parsing last update time: {record.lastTimeSend}");
            return true;
        }
        double seconds = (Time.DeviceNow - last).TotalSeconds;
        // A last push that lies in the future was dated by a clock that was ahead, and does not count.
        bool isTooSoon = seconds is >= 0 and < SecondsBetweenPushes;
        if (isTooSoon) ServerLogger.LogWarning($"Too frequent updates: {seconds} seconds since last update");
        return isTooSoon;
    }
}
