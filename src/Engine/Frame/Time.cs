namespace Tavolix.Engine;

/// <summary>The clocks of the running world.</summary>
public static class Time
{
    static World World => World.Current;

    /// <summary>Slows, stops and speeds up the scaled clock; the others do not care.</summary>
    public static float Scale { get => World.TimeScale; set => World.TimeScale = value; }

    public static float Delta => World.Scaled.Delta;
    public static float UnscaledDelta => World.Unscaled.Delta;
    public static double Now => World.Scaled.Seconds;
    public static double UnscaledNow => World.Unscaled.Seconds;
    public static long Frame => World.FrameCount;

    /// <summary>Scaled game time, for waits that stop with the game.</summary>
    public static Clock Scaled => World.Scaled;
    public static Clock Unscaled => World.Unscaled;

    /// <summary>What the device's own clock says; the player can change it.</summary>
    public static TimeProvider Device => World.Device;
    public static DateTime DeviceNow => World.Device.GetLocalNow().DateTime;
}
