namespace Tavolix.PlayerState;

/// <summary>What opens at a level of its own.</summary>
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
