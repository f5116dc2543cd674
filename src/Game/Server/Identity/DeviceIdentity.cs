using System.Security.Cryptography;
using System.Text;

namespace Tavolix.Server;

/// <summary>
/// What proves to the servers who plays here: 256 random bits in a file that only this user can read. A reset of the save
/// leaves the file alone, and whoever carries it to another machine takes the account along.
/// </summary>
public static class DeviceIdentity
{
    public const string FileName = "device-id";
    const int Digits = 64;

    static readonly PerWorld<string> id = new(ReadOrMake);

    /// <summary>A password: never log or show it.</summary>
    public static string Id => id.Value;

    /// <summary>What the game's server knows the device by: a hash, since this travels over plain HTTP too.</summary>
    public static string Fingerprint => Convert.ToHexStringLower(SHA256.HashData(Encoding.ASCII.GetBytes(Id)));

    static string ReadOrMake()
    {
        string path = Path.Combine(World.Current.DataFolder, FileName);
        if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: Digits } known && known.All(char.IsAsciiHexDigit)) return known;
        string fresh = RandomNumberGenerator.GetHexString(Digits, lowercase: true);
        SafeFile.Write(path, Encoding.ASCII.GetBytes(fresh), previous: path + ".damaged");
        return fresh;
    }
}
