/*
 * Wires the backend's services into one container whose life is tied to a node. Create makes the
 * context's node, lets an installer on a child node register the services, builds the provider
 * from them and hands it to the context, from which Resolve serves callers. Destroying the node
 * disposes the container, which is how GameBackendSetup changes servers.
 */
using Microsoft.Extensions.DependencyInjection;

namespace Tavolix.GameBackendModule;

/// <summary>Says which class serves each of the backend's interfaces.</summary>
public sealed class GameBackendInstaller : Component
{
    public string baseUrl = ApiConstants.BASE_URL;

    /// <summary>
    /// Only registers. The factories read baseUrl and the data folder when their service is first
    /// resolved. The Lazy entry breaks a circle: GameBackendManager needs IAuthService, which needs
    /// the manager.
    /// </summary>
    public void InstallBindings(IServiceCollection container) => container
        .AddSingleton<IApiClient>(_ => new ApiClient(baseUrl))
        .AddSingleton<IAuthService, AuthService>()
        .AddSingleton<IPlayerService, PlayerService>()
        .AddSingleton<ILeaderboardService, LeaderboardService>()
        .AddSingleton<IClanService, ClanService>()
        .AddSingleton<IGameService, GameService>()
        .AddSingleton<IGameBackendManager, GameBackendManager>()
        .AddSingleton(services => new Lazy<IAuthService>(services.GetRequiredService<IAuthService>))
        .AddSingleton(_ => new CredentialStore(Node.World.DataFolder));
}

/// <summary>Holds the container: one client, one of each service, each made when it is first needed.</summary>
public sealed class GameBackendContext : Component
{
    public required ServiceProvider Container { private get; init; }

    /// <summary>
    /// Throws InvalidOperationException for a type that InstallBindings did not register.
    /// </summary>
    public T Resolve<T>() where T : notnull => Container.GetRequiredService<T>();

    public static GameBackendContext Create(Node parent, string baseUrl)
    {
        var node = new Node(nameof(GameBackendContext), parent);
        var bindings = new ServiceCollection();
        new Node(nameof(GameBackendInstaller), node).Add(new GameBackendInstaller { baseUrl = baseUrl }).InstallBindings(bindings);
        return node.Add(new GameBackendContext { Container = bindings.BuildServiceProvider() });
    }

    protected override void OnDestroyed() => Container.Dispose();
}
