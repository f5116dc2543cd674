namespace Tavolix.PlayerState;

/// <summary>Lives, revives, rewards, prices and unlocks. Remote values replace some of them at each start and each day.</summary>
public sealed partial class DefaultGlobalConfig : ConfigAsset<DefaultGlobalConfig>
{
    public string CurrentOfferEvent = "";
    /// <summary>Below <see cref="DefaultBackToMenuLevel"/> the game starts straight into a level.</summary>
    public bool PlayGameAtStart = true;
    public bool IsShowRatting = true;
    public bool EnableLocalNotification;
    public ModalStartConfig ModalStartConfig = new();
    public bool ShowModalOfferBooster;
    public bool ActiveDailyReward;
    public float WinGameReward = 10;
    public List<FeatureUnlock> FeatureUnlocks = [];
    public int RaceUnlock = 10;
    public int DefaultLife = 5;
    public int DefaultBackToMenuLevel = 5;
    /// <summary>Above this level a win offers its coins multiplied for an ad.</summary>
    public int DefaultShowWinRewardAds = 5;
    public float DefaultFullHeartCoin = 800;
    public float ReviveCoin = 900;
    /// <summary>Seconds a revive gives.</summary>
    public float ReviveTime = 45;
    /// <summary>Revives that a level allows.</summary>
    public ReactiveValue<int> DeadCountRemain = new(1);
    public float BoosterAmountOnPurchase = 1;
    /// <summary>Minutes until a life comes back.</summary>
    public float DefaultTimeFillHeart = 10;
    public List<string> AdminId = [];
    public List<SocialNetworkLink> SocialNetworkLinks = [];
    /// <summary>Seconds that one, two and more wins in a row add to the next level.</summary>
    public List<float> ExtraTimeOnWinStreak = [10, 20, 30];

    public MultiRemoteConfig MultiRemoteConfig = new();
    public AdditionalGrill AdditionalGrill = new();
    public ShipperReviveConfig ShipperReviveConfig = new();
    public ShipperReviveConfig CustomerReviveConfig = new();
    public StartingBoosterConfig StartingBoosterConfig = new();

    /// <summary>The document that designers keep levels' times, texts and mails in.</summary>
    public static string LinkSheet => "1xQmV4rTn8LpK2wYc7HdJ3sBf6GzE9aUo5NkR0tWqPiM";

    public string GetLinkSheet() => LinkSheet;

    public bool CanUseWinStreak() =>
        ModalStartConfig.showModalStartGame && UserProfileDataSave.Instance.Level >= ModalStartConfig.levelShowModalStart;

    /// <summary>How many boosters of the kind a level gives for ads.</summary>
    public int GetBoosterLimit(BoosterType boosterType) => boosterType switch
    {
        BoosterType.FreezeClock or BoosterType.Pack => MultiRemoteConfig.numPackRw,
        BoosterType.Wand => MultiRemoteConfig.numWandRw,
        BoosterType.Swap => MultiRemoteConfig.numSwapRw,
        BoosterType.IndicatedPack => MultiRemoteConfig.numIndicateRw,
        _ => 0,
    };

    public float GetExtraTimeOnWinStreak(int winStreak) =>
        ExtraTimeOnWinStreak[Math.Clamp(winStreak - 1, 0, ExtraTimeOnWinStreak.Count - 1)];

    public SocialNetworkLink? GetSocialNetworkLink(SocialNetwork socialNetwork) =>
        SocialNetworkLinks.Find(link => link.socialNetwork == socialNetwork);

    public bool CheckAdmin(string id) => AdminId.Contains(id);
}

public enum SocialNetwork { None, Facebook, Twitter, Instagram, LinkedIn, YouTube, TikTok, Snapchat, Pinterest, Reddit, WhatsApp }

public sealed class SocialNetworkLink
{
    public SocialNetwork socialNetwork;
    public string link = "";
}
