namespace Tavolix.PlayerState;

/// <summary>Who the player is and how far they have come.</summary>
public sealed class UserProfileDataSave : SharedDataSave<UserProfileDataSave>
{
    public const string NoName = "Player";
    /// <summary>No player can have chosen a longer one.</summary>
    const int LongestName = 100;
    /// <summary>No player can have pushed their profile more often.</summary>
    const long MostPushes = 1_000_000_000;

    public ReactiveValue<string> UserName { get; set; } = new(NoName);
    public ReactiveValue<string> PlayerID { get; set; } = new("");
    public ReactiveValue<int> AvatarIndex { get; set; } = new();
    public ReactiveValue<int> AvatarFrameIndex { get; set; } = new();
    /// <summary>-1 for none.</summary>
    public ReactiveValue<int> BadgeIndex { get; set; } = new(-1);
    public ReactiveValue<int> EffectNameID { get; set; } = new();
    /// <summary>The level last started.</summary>
    public ReactiveValue<int> PlayedLevel { get; set; } = new();
    /// <summary>The level to play next.</summary>
    public ReactiveValue<int> Level { get; set; } = new(1);
    public ReactiveValue<int> Retry { get; set; } = new();
    public ReactiveValue<int> WinStreak { get; set; } = new();
    public string LevelHashCheckSum { get; set; } = DataSerializer.Encrypt("1");
    // Dates are the device's own: they count a player's days, not an event's.
    public string? InstallDate { get; set; }
    public string? LastDate { get; set; }
    public string? InstallVersion { get; set; }
    public int Retention { get; set; }
    public int IAPCount { get; set; }
    public int RewardAdsCount { get; set; }
    public int InterAdsCount { get; set; }
    public int TotalCoinEarn { get; set; }
    public int TotalCoinSpend { get; set; }
    public int TotalBoosterEarn { get; set; }
    public int TotalBoosterSpend { get; set; }
    public int NoAdsShowCount { get; set; }
    public int FirstTryWin { get; set; }
    public int VurIdaWin { get; set; }
    public int LiftNServerClaim { get; set; }
    public int ContinuousWinStreak { get; set; }
    public string ServerId { get; set; } = "";
    public bool isSyncServerData { get; set; }
    /// <summary>
    /// Counts the pushes of the profile. A number that no player reaches counts as 0: strangers can write one into the server's copy, and
    /// the servers would refuse every push after it.
    /// </summary>
    public long versionSave { get => field is >= 0 and <= MostPushes ? field : 0; set; }
    /// <summary>Unix time in seconds.</summary>
    public long lastLeaveTeamTime { get; set; }
    public bool joinTeamTreasuare;
    public List<int> chestTeamTreasureClaim = [];
    /// <summary>The team's treasure hunt that the two fields above belong to.</summary>
    public int teamTreasureID;
    /// <summary>0 or less for none.</summary>
    public int TeamID { get; set; }
    public int HelpSend { get; set; }
    public int HelpRevive { get; set; }
    public bool GameRated { get; set; }

    public override void Mend()
    {
        if (UserName.Value.Length > LongestName) UserName.Value = NoName;
        Level.Value = Math.Max(1, Level);
        foreach (var count in new[] { PlayedLevel, Retry, WinStreak }) count.Value = Math.Max(0, count);
    }

    public string GetUserName() => UserName;
    public string GetPlayerId() => PlayerID;

    public void ChangeUserName(string name) { UserName.Value = name; this.SaveData(); }
    public void SetPlayerId(string id) { PlayerID.Value = id; this.SaveData(); }
    public void ChangeAvatarIndex(int index) { AvatarIndex.Value = index; this.SaveData(); }
    public void ChangeAvatarFrameIndex(int index) { AvatarFrameIndex.Value = index; this.SaveData(); }
    public void OnBuyIAP() { IAPCount++; this.SaveData(); }
    public void AddRewardAdsCount() { RewardAdsCount++; this.SaveData(); }
    public void AddInterAdsCount() { InterAdsCount++; this.SaveData(); }
    public void AddNoAdsShowCount() { NoAdsShowCount++; this.SaveData(); }

    /// <summary>Whole days since the first run.</summary>
    public int GetDayRetentionIgnoreEmpty()
    {
        if (string.IsNullOrEmpty(InstallDate)) FillInstall();
        Retention = DaysSince(InstallDate);
        LastDate = Now;
        this.SaveData();
        return Math.Max(0, Retention);
    }

    /// <summary>Whole days that passed between one visit and the next, summed up.</summary>
    public int GetDayRetentionPlayOnly()
    {
        if (string.IsNullOrEmpty(LastDate)) FillInstall();
        Retention = Math.Max(0, Retention + DaysSince(LastDate));
        LastDate = Now;
        return Retention;
    }

    public string GetInstallVersion()
    {
        if (string.IsNullOrEmpty(InstallVersion)) FillInstall();
        return InstallVersion!;
    }

    /// <summary>"2025-09-15"</summary>
    public string GetLastDate() => DataTimeHelper.StringToDateTime(LastDate).ToString("yyyy-MM-dd");

    /// <summary>Copies into the reactive values that stand here, since others watch them.</summary>
    public Task CopyUserProfileData(UserProfileDataSave? source) => Copy(source, other =>
    {
        UserName.Value = other.UserName;
        PlayerID.Value = other.PlayerID;
        AvatarIndex.Value = other.AvatarIndex;
        AvatarFrameIndex.Value = other.AvatarFrameIndex;
        BadgeIndex.Value = other.BadgeIndex;
        EffectNameID.Value = other.EffectNameID;
        PlayedLevel.Value = other.PlayedLevel;
        Level.Value = other.Level;
        Retry.Value = other.Retry;
        WinStreak.Value = other.WinStreak;
        InstallDate = other.InstallDate;
        LastDate = other.LastDate;
        InstallVersion = other.InstallVersion;
        ServerId = other.ServerId;
        Retention = other.Retention;
        IAPCount = other.IAPCount;
        FirstTryWin = other.FirstTryWin;
        GameRated = other.GameRated;
        RewardAdsCount = other.RewardAdsCount;
        InterAdsCount = other.InterAdsCount;
        NoAdsShowCount = other.NoAdsShowCount;
        TotalCoinEarn = other.TotalCoinEarn;
        TotalCoinSpend = other.TotalCoinSpend;
        TotalBoosterEarn = other.TotalBoosterEarn;
        TotalBoosterSpend = other.TotalBoosterSpend;
        isSyncServerData = other.isSyncServerData;
        versionSave = other.versionSave;
        lastLeaveTeamTime = other.lastLeaveTeamTime;
        joinTeamTreasuare |= other.joinTeamTreasuare;
        TakeChests(other);
        TeamID = other.TeamID;
        HelpSend = other.HelpSend;
        HelpRevive = other.HelpRevive;
    });

    /// <summary>A chest that either device has opened in the later hunt stays open. The hunts are numbered by their weeks.</summary>
    void TakeChests(UserProfileDataSave other)
    {
        if (other.teamTreasureID < teamTreasureID) return;
        List<int> opened = [.. other.chestTeamTreasureClaim ?? []];
        chestTeamTreasureClaim = other.teamTreasureID == teamTreasureID ? [.. chestTeamTreasureClaim.Union(opened)] : opened;
        teamTreasureID = other.teamTreasureID;
    }

    static string Now => DataTimeHelper.DateTimeToString(Time.DeviceNow);

    static int DaysSince(string? date) => (Time.DeviceNow.Date - DataTimeHelper.StringToDateTime(date).Date).Days;

    void FillInstall()
    {
        InstallDate = Now;
        LastDate = Now;
        InstallVersion = GameVersion.Text;
    }
}
