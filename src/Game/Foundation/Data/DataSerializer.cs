using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using System.Text.Unicode;

namespace Tavolix.Foundation;

/// <summary>
/// The one codec of stored data: saves and levels alike are a record's JSON behind a random salt, encrypted, as Base64.
/// It keeps curious hands off the files; it keeps no secret.
/// </summary>
public static partial class DataSerializer
{
    const int SaltSize = 16;

    static readonly JsonSerializerOptions byName = new()
    {
        WriteIndented = true,
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new ReactiveValueConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepWhatNullWouldErase } },
    };

    public static DataSerializerSettings Settings { get => field ??= DataSerializerSettings.Read(ContentFolder.Find()); set; }

    /// <summary>Throws when the record cannot be encoded, so that no caller stores an empty text over a good one.</summary>
    public static string Serialize(object data) => Encrypt(FieldJson.WriteUtf8(data));

    /// <summary>Gives nothing for a text that does not decrypt.</summary>
    /// <exception cref="JsonException">The text decrypts, but is no such record.</exception>
    public static T? Deserialize<T>(string text) where T : class =>
        Decrypt(text) is { Length: > 0 } json ? FieldJson.Read<T>(json) : null;

    /// <summary>Plain JSON by the names of the public members, for data that others read.</summary>
    public static string ToJson(object data) => JsonSerializer.Serialize(data, data.GetType(), byName);

    /// <summary>A member that is absent or null keeps what the constructor gave it.</summary>
    public static T? FromJson<T>(string json) => JsonSerializer.Deserialize<T>(json, byName);

    public static string Encrypt(string plainText) => Encrypt(Encoding.UTF8.GetBytes(plainText));

    // Saves are written in the middle of play, so the work is done in one borrowed buffer.
    static string Encrypt(ReadOnlySpan<byte> text)
    {
        using var aes = CreateCipher();
        int length = SaltSize + text.Length;
        using var room = MemoryPool<byte>.Shared.Rent(aes.GetCiphertextLengthCbc(length));
        var bytes = room.Memory.Span;
        RandomNumberGenerator.Fill(bytes[..SaltSize]);
        text.CopyTo(bytes[SaltSize..]);
        return Convert.ToBase64String(bytes[..aes.EncryptCbc(bytes[..length], aes.IV, bytes)]);
    }

    /// <summary>Gives the empty text for whatever was not made by <see cref="Encrypt(string)"/>.</summary>
    public static string Decrypt(string cipherText)
    {
        using var aes = CreateCipher();
        try
        {
            byte[] plain = aes.DecryptCbc(Convert.FromBase64String(cipherText), aes.IV);
            // A changed letter garbles one block and leaves the rest readable; such a block is hardly ever valid text.
            return plain.Length < SaltSize || !Utf8.IsValid(plain.AsSpan(SaltSize)) ? "" : Encoding.UTF8.GetString(plain.AsSpan(SaltSize));
        }
        catch (Exception failure) when (failure is FormatException or CryptographicException)
        {
            return "";
        }
    }

    public static byte[] GetKey() => Encoding.ASCII.GetBytes(Settings.Key);
    public static byte[] GetIv() => Encoding.ASCII.GetBytes(Settings.Vector);

    static void KeepWhatNullWouldErase(JsonTypeInfo info)
    {
        foreach (var member in info.Properties)
        {
            if (member.Set is not { } set) continue;
            member.Set = (record, value) =>
            {
                if (value is not null) set(record, value);
            };
        }
    }

    static Aes CreateCipher()
    {
        var aes = Aes.Create();
        aes.Key = GetKey();
        aes.IV = GetIv();
        return aes;
    }
}
