namespace Tavolix.Server;

public class RealServersTests
{
    [Fact]
    public void A_game_without_a_network_is_connected_through_its_servers_registers_there_and_takes_their_time()
    {
        using var servers = new LocalServers(residents: true);
        using var run = new GameRun(() => UserProfileDataSave.Instance.Level.Value = 30, servers).Started();
        Assert.True(Reachability.IsConnected());
        Assert.True(run.Hand.Until(() => UserProfileDataSave.Instance.isSyncServerData && DateTimeManager.IsSynced, 10));
        Assert.Equal(servers.Clock.Now, DateTimeManager.UtcNow, TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void A_game_without_network_and_servers_is_not_connected()
    {
        using var run = new GameRun().Started();
        Assert.False(Reachability.IsConnected());
    }
}
