namespace Tavolix.Engine;

/// <summary>The clocks of the running world.</summary>
public static class Time
{
    static World World => World.Current;

    /// <summary>The speed of the scaled clock; 0 stops it. The other clocks are not affected.</summary>
    public static float Scale { get => World.TimeScale; set => World.TimeScale = value; }

    public static float Delta => World.Scaled.Delta;
    public static float UnscaledDelta => World.Unscaled.Delta;
    public static double Now => World.Scaled.Seconds;
    public static double UnscaledNow => World.Unscaled.Seconds;
    public static long Frame => World.FrameCount;

    /// <summary>Scaled game time, for waits that stop with the game.</summary>
    public static Clock Scaled => World.Scaled;
    public static Clock Unscaled => World.Unscaled;

    /// <summary>The device's clock, which the player can change.</summary>
    public static TimeProvider Device => World.Device;
    public static DateTime DeviceNow => World.Device.GetLocalNow().DateTime;
}
