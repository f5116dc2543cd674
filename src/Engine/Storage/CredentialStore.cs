using System.Security.Cryptography;
using System.Text.Json;

namespace Tavolix.Engine;

/// <summary>
/// Secrets such as sign-in tokens, encrypted at rest. The key is made on first use and lies in a file of its own that only this
/// user can read, so a copy of the data file alone gives nothing away. Changes are on the disk when the call returns.
/// </summary>
public sealed class CredentialStore
{
    const int NonceSize = 12, TagSize = 16, KeySize = 32;

    readonly string path, keyPath;
    readonly Dictionary<string, string> secrets;

    public CredentialStore(string folder)
    {
        path = Path.Combine(folder, "credentials");
        keyPath = path + ".key";
        secrets = Load();
    }

    public string? Get(string name) => secrets.GetValueOrDefault(name);

    public void Set(string name, string secret)
    {
        secrets[name] = secret;
        Save();
    }

    public void Delete(string name)
    {
        if (secrets.Remove(name)) Save();
    }

    void Save()
    {
        byte[] plain = JsonSerializer.SerializeToUtf8Bytes(secrets);
        byte[] file = new byte[NonceSize + TagSize + plain.Length];
        var nonce = file.AsSpan(0, NonceSize);
        RandomNumberGenerator.Fill(nonce);
        using var cipher = new AesGcm(Key(), TagSize);
        cipher.Encrypt(nonce, plain, file.AsSpan(NonceSize + TagSize), file.AsSpan(NonceSize, TagSize));
        SafeFile.Write(path, file);
    }

    // A file that cannot be read counts as empty: all that it costs the player is a new sign-in.
    Dictionary<string, string> Load()
    {
        if (!File.Exists(path)) return [];
        try
        {
            var file = File.ReadAllBytes(path).AsSpan();
            if (file.Length < NonceSize + TagSize) throw new CryptographicException("The file is cut short");
            byte[] plain = new byte[file.Length - NonceSize - TagSize];
            using var cipher = new AesGcm(Key(), TagSize);
            cipher.Decrypt(file[..NonceSize], file[(NonceSize + TagSize)..], file.Slice(NonceSize, TagSize), plain);
            return JsonSerializer.Deserialize<Dictionary<string, string>>(plain) ?? [];
        }
        catch (Exception failure) when (failure is CryptographicException or JsonException)
        {
            Log.Error(failure, "Stored credentials cannot be read; they are dropped");
            return [];
        }
    }

    byte[] Key()
    {
        if (File.Exists(keyPath) && File.ReadAllBytes(keyPath) is { Length: KeySize } known) return known;
        byte[] key = RandomNumberGenerator.GetBytes(KeySize);
        SafeFile.Write(keyPath, key);
        return key;
    }
}
