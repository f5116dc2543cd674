namespace Tavolix.Server;

/// <summary>The time where the servers' days, weeks and months turn.</summary>
public static class ServerTime
{
    public static readonly TimeSpan Zone = TimeSpan.FromHours(7);

    /// <summary>By the device's clock.</summary>
    public static DateTime Now => Time.Device.GetUtcNow().UtcDateTime + Zone;
    public static DateTime Today => Now.Date;
}
