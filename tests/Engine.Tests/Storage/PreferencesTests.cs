/*
 * Checks that Preferences pass from one instance to the next, and what remains of them when their
 * files are damaged. An instance loads when it is made and has saved by the time it is disposed,
 * so a test ends one before it opens the next. The state before the last save stays behind in
 * preferences.json.old, and the damage tests turn on that copy.
 */
namespace Tavolix.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly TempFolder folder = new();
    public void Dispose() => folder.Dispose();

    [Fact]
    public void Every_kind_of_value_comes_back()
    {
        using (var first = new Preferences(folder.Path))
        {
            first.SetText("", "an empty key, \"quotes\" and ü");
            first.SetInt("coins", int.MaxValue);
            first.SetFloat("volume", 0.1f);
            first.SetFloat("odd", float.NaN);
            first.SetInt("gone", 1);
            // A key holds one kind of value: the later text replaces this number, so GetInt below
            // returns the 7 it was given as a fallback.
            first.SetInt("kind", 1);
            first.SetText("kind", "now a text");
            first.Delete("gone");
        }

        using var next = new Preferences(folder.Path);
        Assert.Equal("an empty key, \"quotes\" and ü", next.GetText(""));
        // Tuples are compared with Equals, by which NaN equals NaN; the == operator would say it
        // does not.
        Assert.Equal((int.MaxValue, 0.1f, float.NaN), (next.GetInt("coins"), next.GetFloat("volume"), next.GetFloat("odd")));
        Assert.Equal(("now a text", 7), (next.GetText("kind"), next.GetInt("kind", 7)));
        Assert.False(next.Has("gone"));

        next.DeleteAll();
        Assert.False(next.Has(""));
    }

    // What a process can leave behind when it ends in the middle of a write, or a disk that loses the end of a file.
    [Theory]
    [InlineData("preferences.json.new", "{ \"Ints\": { \"lev", 2)]
    [InlineData("preferences.json", "{ \"Ints\": { \"lev", 1)]
    [InlineData("preferences.json", "", 1)]
    [InlineData("preferences.json", "\0\0\0\0", 1)]
    [InlineData("preferences.json", null, 1)]
    [InlineData("preferences.json", "{}", 1)]
    [InlineData("preferences.json", """{ "Texts": {}, "Intz": { "level": 2 }, "Floats": {} }""", 1)]
    public void A_broken_write_costs_at_most_the_last_one(string file, string? content, int expected)
    {
        // Two runs leave level 2 in the file and level 1 in its copy. A half-written .new file
        // touches neither, hence 2 in the first case; damage to the file itself falls back to 1.
        // Readable JSON that lacks the Ints section counts as damage too.
        for (int level = 1; level <= 2; level++)
        {
            using var run = new Preferences(folder.Path);
            run.SetInt("level", level);
        }
        if (content is null) File.Delete(folder.File(file));
        else File.WriteAllText(folder.File(file), content);

        using (var next = new Preferences(folder.Path))
        {
            Assert.Equal(expected, next.GetInt("level"));
            // The next save has to work as well, whatever state the files were found in.
            next.SetInt("level", 3);
        }
        using var last = new Preferences(folder.Path);
        Assert.Equal(3, last.GetInt("level"));
    }

    [Fact]
    public void Many_flushes_end_with_the_newest_state()
    {
        // One flush follows another without a pause, so an older state that reached the disk late
        // would show up as a number below 200.
        using (var run = new Preferences(folder.Path))
            for (int frame = 1; frame <= 200; frame++)
            {
                run.SetInt("frame", frame);
                run.Flush();
            }
        using var next = new Preferences(folder.Path);
        Assert.Equal(200, next.GetInt("frame"));
    }

    [Fact]
    public void A_cut_file_without_a_copy_gives_the_texts_that_stand_whole()
    {
        // A raw string keeps the escape as six characters, so the rescue has to decode it to a
        // plus sign. The second text has no closing quote and is left out.
        File.WriteAllText(folder.File("preferences.json"), """{ "Texts": { "first": "a\u002Bb", "second": "cu""");
        // Nothing is set here, yet the rescued text must still be found at the next opening.
        new Preferences(folder.Path).Dispose();

        using var next = new Preferences(folder.Path);
        Assert.Equal(("a+b", false), (next.GetText("first"), next.Has("second")));
        Assert.True(File.Exists(folder.File("preferences.json.damaged")));
    }

    [Fact]
    public void A_file_that_cannot_be_read_gives_way_to_its_copy_but_never_to_a_new_start()
    {
        // A directory under this name cannot be read as a file. Without a copy the constructor
        // throws instead of starting empty.
        Directory.CreateDirectory(folder.File("preferences.json"));
        Assert.StartsWith(folder.File("preferences.json"), Assert.Throws<UnusableFileException>(() => new Preferences(folder.Path)).Message);

        File.WriteAllText(folder.File("preferences.json.old"), """{ "Texts": {}, "Ints": { "level": 9 }, "Floats": {} }""");
        using var next = new Preferences(folder.Path);
        Assert.Equal(9, next.GetInt("level"));
    }

    [Fact]
    public void What_was_wiped_is_gone_from_the_copy_too()
    {
        using (var first = new Preferences(folder.Path)) first.SetText("name", "Mai");
        // An ordinary save would leave the previous state, with the name in it, in the copy; a
        // wipe has to clear both.
        using (var second = new Preferences(folder.Path)) second.DeleteAll();
        using var next = new Preferences(folder.Path);
        Assert.Equal("", next.GetPreviousText("name"));
    }
}
