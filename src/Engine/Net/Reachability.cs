using System.Net.NetworkInformation;

namespace Tavolix.Engine;

/// <summary>Tells whether the device has a network.</summary>
public static class Reachability
{
    static readonly PerWorld<Func<bool>> isConnected = new(() => NetworkInterface.GetIsNetworkAvailable);

    /// <summary>Tests for a network, not for a particular server. A <see cref="Sandbox"/> sets its own answer.</summary>
    public static ref Func<bool> IsConnected => ref isConnected.Value;
}
