/*
 * Writes secrets through one CredentialStore and reads them through another on the same folder, so
 * that what comes back has been on disk. One test also searches the files for the plain text and
 * checks who may open them. The other spoils a file and expects the old secret to be lost but the
 * store to stay usable.
 */
using System.Text;

namespace Tavolix.Engine.Tests;

public sealed class CredentialStoreTests : IDisposable
{
    readonly TempFolder folder = new();
    public void Dispose() => folder.Dispose();

    [Fact]
    public void Secrets_come_back_but_never_lie_in_the_clear()
    {
        var store = new CredentialStore(folder.Path);
        store.Set("token", "s3cret-token");
        store.Set("old", "gone");
        store.Delete("old");

        var next = new CredentialStore(folder.Path);
        Assert.Equal(("s3cret-token", null), (next.Get("token"), next.Get("old")));
        foreach (string file in Directory.GetFiles(folder.Path))
        {
            // Latin-1 turns each byte into one character, so plain text can be found in the middle
            // of binary data.
            Assert.DoesNotContain("s3cret", Encoding.Latin1.GetString(File.ReadAllBytes(file)));
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Theory]
    [InlineData("credentials", 5)]
    [InlineData("credentials", 40)]
    [InlineData("credentials.key", 0)]
    public void Unreadable_secrets_are_dropped(string file, int length)
    {
        new CredentialStore(folder.Path).Set("token", "s3cret-token");
        File.WriteAllBytes(folder.File(file), new byte[length]);

        // Opening must not throw on the damage; the secret simply reads as null.
        var next = new CredentialStore(folder.Path);
        Assert.Null(next.Get("token"));
        next.Set("token", "new");
        Assert.Equal("new", new CredentialStore(folder.Path).Get("token"));
    }
}
