namespace Tavolix.Shell;

/// <summary>The time server: any public server that speaks SNTP.</summary>
public sealed class TimeServerConfig : ConfigAsset<TimeServerConfig>
{
    public string Host = "pool.ntp.org";
    public int Port = 123;
    /// <summary>How long an answer may take.</summary>
    public float Seconds = 4;
}
