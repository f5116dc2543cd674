using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Tavolix.Servers;

/// <summary>Makes ids and tokens, and the hashes that are stored in place of secrets.</summary>
static class Secrets
{
    const int SaltLength = 16, Rounds = 210_000;

    /// <summary>Later ids sort after earlier ones, which keeps their indexes compact.</summary>
    public static string NewId() => Guid.CreateVersion7().ToString("N");

    public static string NewToken() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    /// <summary>For tokens and device ids, which are random and too long to guess.</summary>
    public static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    /// <summary>The salt, followed by the hash. Slow on purpose: never call it inside a transaction.</summary>
    public static byte[] HashPassword(string password) => HashPassword(password, RandomNumberGenerator.GetBytes(SaltLength));

    /// <summary>Takes as long without a stored hash, so that the time does not tell which accounts exist.</summary>
    public static bool IsPassword(string password, byte[]? stored) =>
        CryptographicOperations.FixedTimeEquals(HashPassword(password, stored?[..SaltLength] ?? new byte[SaltLength]), stored);

    static byte[] HashPassword(string password, byte[] salt) =>
        [.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, Rounds, HashAlgorithmName.SHA512, outputLength: 32)];
}
