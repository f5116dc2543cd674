/*
 * Checks the encoded text form of a record against text produced by another program, and checks
 * how encoding and decoding treat odd input. Decoding answers bad text with null, while encoding
 * throws, so a caller has to handle the two directions differently.
 */
namespace Tavolix.Foundation;

public class DataSerializerTests
{
    sealed class Player
    {
        public string Name { get; set; } = "";
        public int Kind = 1;
    }

    [Fact]
    public void Reads_what_another_program_encoded()
    {
        // made with: openssl enc -aes-128-cbc -base64 -A
        var player = DataSerializer.Deserialize<Player>(
            "ZhenjulsuLdIFn/AasH7rPijKiBhXgMhSLiNEqWeQGqUkECv8I9OgKYo8gClI8a5NOsBbb6zT+U/34uA+fKfyg==")!;

        Assert.Equal(("Zoë", 2), (player.Name, player.Kind));
    }

    [Theory]
    [InlineData("", 44)]
    [InlineData("abc", 44)]
    [InlineData("sixteen letters!", 64)]
    public void Each_encoding_has_a_salt_of_its_own(string text, int length)
    {
        // The same text is encrypted twice because only a fresh salt can make the results differ.
        // Sixteen letters need a whole extra padding block, so 16 + 32 bytes make 64 characters,
        // while shorter texts give 16 + 16 bytes and 44.
        var (one, other) = (DataSerializer.Encrypt(text), DataSerializer.Encrypt(text));

        Assert.NotEqual(one, other);
        Assert.Equal(length, one.Length);
        Assert.Equal((text, text), (DataSerializer.Decrypt(one), DataSerializer.Decrypt(other)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("no base64 at all!")]
    [InlineData("AAAA")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA=")]
    public void A_damaged_text_gives_no_record(string text) => Assert.Null(DataSerializer.Deserialize<Player>(text));

    [Fact]
    public void What_cannot_be_encoded_fails_instead_of_becoming_an_empty_text() =>
        Assert.ThrowsAny<Exception>(() => DataSerializer.Serialize(new Endless()));

    /// <summary>
    /// Next stays null, so the failure comes from a type that contains itself, not from a cycle
    /// between objects.
    /// </summary>
    sealed class Endless
    {
        public Endless? Next { get; set; }
    }
}
