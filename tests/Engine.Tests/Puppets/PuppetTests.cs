/*
 * Checks the puppet reader and the PuppetPlayer without a world or a screen. Figures come from
 * JSON text through PuppetFile.Read, Run moves a player on in small even steps, and Place and
 * Posed look up a part by name in the pose that results. The last theory does the same with the
 * puppets in the content folder, and also checks their pictures and that playing them allocates
 * nothing.
 */
using System.Numerics;

namespace Tavolix.Engine.Tests;

public class PuppetTests
{
    /// <summary>
    /// The hand hangs on the arm, 10 units out, and so follows it. The clip slide moves the arm by
    /// 100 in a second; wave turns it by 90 degrees from the start and shuts the hand after one
    /// second.
    /// </summary>
    const string Arm = """
        {
          "parts": { "arm": { "picture": "arm" }, "hand": { "parent": "arm", "at": [10, 0], "looks": { "open": "palm", "shut": "fist" } } },
          "skins": { "glove": { "hand": "glove" } },
          "clips": {
            "slide": { "length": 1, "parts": { "arm": { "move": [[0, 0, 0], [1, 100, 0, "Linear"]] } } },
            "wave": { "length": 2, "parts": { "arm": { "turn": [[0, 90]] }, "hand": { "look": [[0, "open"], [1, "shut"]] } } }
          }
        }
        """;

    static PuppetData Read(string text) => PuppetFile.Read("test", _ => text);
    static Vector2 Place(PuppetPlayer player, string part) => Posed(player, part).Transform.Translation;
    /// <summary>
    /// The player's parts stand in the same order as those of its data, so an index found in one
    /// serves for the other.
    /// </summary>
    static PosedPart Posed(PuppetPlayer player, string part) => player.Parts[Array.FindIndex(player.Data.Parts, p => p.Name == part)];

    static void Run(PuppetPlayer player, float seconds)
    {
        // A 64th of a second is exact in binary, so the steps add up without rounding. A time
        // between two steps is rounded up: 0.2 seconds take 13 frames.
        for (int frame = 0; frame < seconds * 64; frame++) player.Advance(1 / 64f);
    }

    [Fact]
    public void Clips_play_once_or_loop_and_follow_each_other()
    {
        var player = new PuppetPlayer(Read(Arm));
        var completed = new List<string>();
        player.Completed += completed.Add;

        player.Play("slide");
        Run(player, 0.5f);
        Assert.Equal(50, Place(player, "arm").X, 2);
        Assert.Equal(60, Place(player, "hand").X, 2);
        Run(player, 3);
        // A clip that has ended holds its last pose, and it reports its end once, however long the
        // player runs on.
        Assert.Equal(100, Place(player, "arm").X, 2);
        Assert.Equal(["slide"], completed);

        player.Play("slide", loop: true);
        Run(player, 2.25f);
        Assert.Equal(25, Place(player, "arm").X, 2);
        // Without a time, a queued clip waits for the running round to end: at 2.75 seconds slide
        // still plays, at 3 wave begins.
        player.Queue("wave", loop: true);
        Run(player, 0.5f);
        Assert.Equal("slide", player.Clip);
        Run(player, 0.25f);
        Assert.Equal("wave", player.Clip);

        // With a time, the change comes in the middle of a round: 2.75 seconds later slide has
        // been running for 0.25, which puts the arm at 25.
        player.Queue("slide", after: 2.5f);
        Run(player, 2.25f);
        Assert.Equal("wave", player.Clip);
        Run(player, 0.5f);
        Assert.Equal("slide", player.Clip);
        Assert.Equal(25, Place(player, "arm").X, 2);
        // Looped clips do not report an end, so the list still holds only the single run from the
        // beginning.
        Assert.Equal(["slide"], completed);
    }

    [Fact]
    public void A_new_clip_takes_over_without_a_jump()
    {
        var player = new PuppetPlayer(Read(Arm));
        player.Play("slide");
        Run(player, 1);
        player.Play("wave");
        var (steps, last) = (0f, Place(player, "hand"));
        for (int frame = 0; frame < 16; frame++)
        {
            player.Advance(1 / 64f);
            // Arguments are evaluated from left to right, so the first one is still the old place
            // when the second overwrites it.
            steps = Math.Max(steps, Vector2.Distance(last, last = Place(player, "hand")));
        }
        // The hand travels from (110, 0) to (0, 10) within 16 frames. A jump would show as one
        // step of about 110, an even glide as steps of about 7.
        Assert.InRange(steps, 5, 25);
        Assert.Equal(0, last.X, 2);
        Assert.Equal(10, last.Y, 2);
    }

    [Fact]
    public void Looks_and_skins_choose_the_picture()
    {
        var player = new PuppetPlayer(Read(Arm));
        player.Play("wave");
        Run(player, 0.5f);
        Assert.Equal("palm", player.Data.Pictures(null)[1][Posed(player, "hand").Look]);
        // The skin names one picture for the hand, which replaces the look open; shut keeps its
        // fist, as seen below.
        Assert.Equal("glove", player.Data.Pictures("glove")[1][Posed(player, "hand").Look]);
        Run(player, 1);
        Assert.Equal("fist", player.Data.Pictures("glove")[1][Posed(player, "hand").Look]);
    }

    /// <summary>
    /// One fault to a row: an unknown parent, a circle of parents, a clip for an unknown part, an
    /// unknown look, key times that run backwards and an unknown property.
    /// </summary>
    [Theory]
    [InlineData("""{ "parts": { "a": { "parent": "b" } } }""", "'b'")]
    [InlineData("""{ "parts": { "a": { "parent": "b" }, "b": { "parent": "a" } } }""", "hangs on itself")]
    [InlineData("""{ "parts": { "a": {} }, "clips": { "hop": { "length": 1, "parts": { "leg": {} } } } }""", "'leg'")]
    [InlineData("""{ "parts": { "a": { "picture": "x" } }, "clips": { "hop": { "length": 1, "parts": { "a": { "look": [[0, "sad"]] } } } } }""",
        "'sad'")]
    [InlineData("""{ "parts": { "a": {} }, "clips": { "hop": { "length": 1, "parts": { "a": { "turn": [[1, 0], [0, 0]] } } } } }""", "'hop'")]
    [InlineData("""{ "parts": { "a": { "colour": 1 } } }""", "colour")]
    public void A_fault_in_a_file_is_named(string text, string named)
    {
        var fault = Assert.Throws<InvalidDataException>(() => Read(text));
        Assert.Contains("'test'", fault.Message);
        Assert.Contains(named, fault.Message);
    }

    [Fact]
    public void An_unknown_clip_or_skin_is_named()
    {
        var player = new PuppetPlayer(Read(Arm));
        Assert.Contains("'dance', only slide, wave", Assert.Throws<KeyNotFoundException>(() => player.Play("dance")).Message);
        Assert.Contains("'fur', only glove", Assert.Throws<KeyNotFoundException>(() => player.Data.Pictures("fur")).Message);
    }

    public static TheoryData<string> Shipped =>
        [.. Directory.GetFiles(Content("puppets"), "*.json").Select(file => Path.GetFileNameWithoutExtension(file))];

    [Theory]
    [MemberData(nameof(Shipped))]
    public void Every_puppet_of_the_game_is_whole(string name)
    {
        var puppet = PuppetFile.Read(name, other => File.ReadAllText(Content($"puppets/{other}.json")));
        // The null stands for the figure without a skin, which needs its pictures as well.
        foreach (string? skin in puppet.Skins.Append(null))
            Assert.All(puppet.Pictures(skin).SelectMany(looks => looks), picture => Assert.True(File.Exists(Content($"art/{picture}.svg")), picture));

        var player = new PuppetPlayer(puppet);
        foreach (string clip in puppet.Clips)
        {
            player.Play(clip, loop: true);
            // The first steps after the change of clip are not measured; the whole round that
            // follows must allocate nothing.
            Run(player, 0.2f);
            Assert.Equal(0, Garbage.Of(() => Run(player, puppet.Length(clip))));
        }
    }

    static string Content(string path)
    {
        // Climbs from the folder of the test binaries to the nearest one that holds
        // content/puppets, so the tests have to run from somewhere below it.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder!.FullName, "content", "puppets"))) folder = folder.Parent;
        return Path.Combine(folder.FullName, "content", path);
    }
}
