namespace Tavolix.Server.Common;

/// <summary>Tells when the maker's client has finished starting.</summary>
public sealed class GameManager : Utils.Singleton<GameManager>
{
    public bool Initialized { get; private set; }

    protected override void OnFrameEnd()
    {
        Initialized = OrvexServerApi.Instance is { Initialized: true };
        if (Initialized) IsEnabled = false;
    }
}
