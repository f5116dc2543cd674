namespace Tavolix.GameBackendModule;

/// <summary>Builds the game's backend container once the address of the servers is known.</summary>
public sealed class GameBackendSetup : DDOLSingleton<GameBackendSetup>
{
    static readonly TimeSpan probeLimit = TimeSpan.FromSeconds(10);

    GameBackendContext? context;

    /// <summary>The launch's servers unless it was set; empty while there are none.</summary>
    public string baseUrl
    {
        get;
        set => field = value == "" || value.StartsWith("http", StringComparison.OrdinalIgnoreCase) ? value : $"https://{value}";
    } = "";
    /// <summary>Lets the health probe, which carries no secret, use plain HTTP.</summary>
    public bool allowInsecureConnection { get; set; }
    public bool isInitialized => context is not null;

    /// <summary>Gives one of the container's services as soon as there is a container.</summary>
    public static async Task<T> Resolve<T>() where T : notnull
    {
        var setup = Instance;
        if (!setup.isInitialized) await Wait.Until(() => setup.isInitialized, setup.Life);
        return setup.context!.Resolve<T>();
    }

    protected override void OnFirstRun() => InitializeBackend().Forget();

    public async Task InitializeBackend()
    {
        await Wait.Frame(Life);
        if (baseUrl == "") baseUrl = await GameThread.Track(LaunchOptions.Current.ServerAddress) ?? "";
        try
        {
            context ??= GameBackendContext.Create(Node, baseUrl);
            Log.Info("Game Backend Module đã được khởi tạo thành công!");
            Log.Info($"Base URL: {baseUrl}");
        }
        catch (Exception failure) { Log.Error(failure, "Lỗi khởi tạo Backend Module"); }
    }

    /// <summary>The new container begins signed out, so that no token reaches another server.</summary>
    public void ReinitializeWithNewURL()
    {
        context?.Node.DestroyNow();
        context = null;
        InitializeBackend().Forget();
    }

    /// <summary>Asks whether the servers run, and logs the answer.</summary>
    public async Task TestServerConnection()
    {
        Log.Info($"Testing connection to: {baseUrl}");
        if (baseUrl.StartsWith("http://", StringComparison.OrdinalIgnoreCase) && !allowInsecureConnection)
        {
            Log.Warning("""
                HTTP connection detected but not allowed!
                Solutions:
                1. Use HTTPS URL instead
                2. Enable 'Allow Insecure Connection' in GameBackendSetup
                """);
            return;
        }

        string origin = baseUrl.Replace(ApiConstants.Prefix, "");
        var reply = await Http.Shared.Get($"{origin}/health", probeLimit);
        if (reply.IsSuccess) Log.Info($"Server connection successful! Response: {reply.Status}");
        else if (reply.Status != 0) Log.Error($"Server connection failed: {reply.Error}\nResult: ProtocolError\nResponse Code: {reply.Status}");
        else Log.Error($"""
            Server connection failed: {reply.Error}
            Result: ConnectionError
            Response Code: 0
            Possible solutions:
            1. Check if server is running
            2. Verify server URL in GameBackendSetup
            3. Check firewall/antivirus settings
            4. Try accessing {origin} in browser
            """);
    }
}
