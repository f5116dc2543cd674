namespace Tavolix.Backend;

/// <summary>Identities for development. Everybody can read them, so no player's account ever uses one.</summary>
public sealed class BackendConfig : ConfigAsset<BackendConfig>
{
    /// <summary>With --developer, logs in as <see cref="fallbackDeviceId"/> in place of this device.</summary>
    public bool useFallbackDeviceId;
    public string fallbackDeviceId = "";
    /// <summary>The account that the samples register and log in to.</summary>
    public string sampleEmail = "", samplePassword = "";
}
