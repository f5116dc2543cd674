using System.Net.NetworkInformation;

namespace Tavolix.Engine;

public static class Reachability
{
    /// <summary>Whether the device has any network at all; says nothing about a particular server. Tests set their own answer.</summary>
    public static Func<bool> IsConnected { get; set; } = NetworkInterface.GetIsNetworkAvailable;
}
