namespace Tavolix.Teams;

/// <summary>The team's common hunt. There is one only with a server.</summary>
public sealed class TeamTreasureManager : SingletonComponent<TeamTreasureManager>
{
    public bool IsTeamTreasureActive() => false;
    public void SendScore(int levelScore, string userID) { }
}
