namespace Tavolix.PlayerState;

/// <summary>The features that are unlocked by level.</summary>
public enum FeatureName
{
    None,
    Shop,
    Leaderboard,
    Team,
    Quest,
    /// <summary>The weekly ladder.</summary>
    Capybara,
    TeamTreasure,
    RodudiVodu,
    BattlePass,
    VurIdaQuest,
    VovadeZazuzazo,
    MoonCake,
    Halloween,
}
