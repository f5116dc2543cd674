namespace Tavolix.Server;

/// <summary>The player as the game's server knows them. There is no connection yet.</summary>
public sealed class UserProfileManager : SingletonComponent<UserProfileManager>
{
    public void SendScoreEvent(int score) { }
}
