/*
 * Checks how a device finds its player again, what a registration tells about joined contests, how
 * profile copies are kept, and what happens to a database file that is restarted, damaged,
 * unusable or of another version. The tests work on real files in Folder, and a restart on the
 * same folder shows what was truly stored. Failures holds what the servers reported, and a test
 * that provokes a failure takes it from there.
 */
namespace Tavolix.Servers.Tests;

public class IdentityTests : TestServers
{
    [Fact]
    public async Task A_device_gets_one_id_however_often_it_asks_and_is_not_stored_in_the_clear()
    {
        // Sixteen first requests at once: if looking up and creating were not one step, two of
        // them could end with different ids.
        var answers = await Task.WhenAll(Enumerable.Range(0, 16).Select(_ => Nobody.Do("gn", new { id = "secret-device" })));
        long id = Assert.Single(answers.Select(answer => answer.Number("nId")).Distinct());
        // Both ends are included, so 0 and 1 are ruled out and the id must fit an int.
        Assert.InRange(id, 2, int.MaxValue);
        Assert.NotEqual(id, (await Nobody.Do("gn", new { id = "another" })).Number("nId"));
        Assert.DoesNotContain("secret-device", OnDisk());

        await Restart();
        Assert.Equal(id, (await Nobody.Do("gn", new { id = "secret-device" })).Number("nId"));
        // The plain id and its hash in lower-case hex must count as the same device, so a player
        // keeps the id when the game begins to send the other form.
        string hash = Convert.ToHexStringLower(Secrets.Hash("secret-device"));   // what a newer game sends
        Assert.Equal(id, (await Nobody.Do("gn", new { id = hash })).Number("nId"));
    }

    [Fact]
    public async Task A_registration_tells_what_the_player_has_joined_and_not_left()
    {
        string device = "ann";
        // The servers must start and answer on a database that lacks this table.
        await Host.Database.Write(db => db.Run($"drop table event_veterans"));   // as in a database from before there was one
        await Restart();
        var ann = await Register();
        Assert.Equal("0 false", await Joined());
        var (team, mates) = await NewTeam(2);
        // A mate joins before ann is in the team, so the check below shows that a team's entry
        // does not count as her own.
        await mates[1].Do("jtt");
        await ann.Do("jc", Joining(team));
        Assert.Equal("0 false", await Joined());

        long week = (await ann.Do("jwc", new { lg = 1 })).Rows()[0].Number("wk");
        await ann.Do("jtt");
        Assert.Equal($"{week} true", await Joined());
        Clock.Advance(TimeSpan.FromDays(7));
        await mates[1].Do("jtt");   // begins the next cycle, which ann's game would join by itself
        await Restart();
        // The week moves on by one and the flag stays true, although ann herself has called
        // neither jwc nor jtt since the clock moved.
        Assert.Equal($"{week + 1} true", await Joined());
        await ann.Do("lc");
        // After lc only the flag falls back to false; the weekly contest is the player's own and
        // stays.
        Assert.Equal($"{week + 1} false", await Joined());

        async Task<Player> Register() => new(this, (await Nobody.Do("gn", new { id = device }))["nId"]!.ToString());
        // Asks again with the same device, which is already known, so this reads the state of the
        // same player. "0 false" means that neither contest is joined.
        async Task<string> Joined() => (await Nobody.Do("gn", new { id = device })).Pick("wk tt");
    }

    [Fact]
    public async Task Anyone_reads_the_last_profile_copy_even_if_its_version_is_lower()
    {
        var ann = await NewPlayer();
        // A player without a copy gets a success with an empty object, not an error.
        Assert.Equal("\"0\" {}", (await Send(ann.Id, "lg")).Pick("stt d"));
        await ann.Do("sg", new { d = "first", pl = 1, aV = 10, vrs = 7 });
        Assert.Equal("\"0\"", (await Send(ann.Id, "sg", new { d = "a\0'é\"", pl = 0, aV = 10, vrs = 2 })).Pick("stt"));

        var copy = await Nobody.Do("lg", new { id = ann.Id });
        // The copy with version 2 replaced the one with version 7. Pick shows JSON text: aV went
        // in as the number 10 and comes back as a string, while vrs and pl stay numbers.
        Assert.Equal(("a\0'é\"", "\"10\" 2 0"), (copy.Text("d"), copy.Pick("aV vrs pl")));
        Assert.Equal("\"13\"", (await Send("5", "sg", new { d = "x", vrs = 1 })).Pick("stt"));
        Assert.Equal("\"11\"", (await Send(ann.Id, "sg", new { d = new string('x', 60_000), vrs = 1 })).Pick("stt"));
    }

    [Fact]
    public async Task Our_own_failure_is_never_taken_for_a_missing_copy()
    {
        var ann = await NewPlayer();
        await Host.Database.Write(db => db.Run($"drop table profiles"));
        // The answer must be a plain 500 and not the empty object that a player without a copy
        // gets, or the game could not tell the two apart.
        Assert.Equal(500, (await Request("POST", ProductPath, new { cmd = "lg", id = ann.Id })).Status);
        Assert.True(Failures.TryDequeue(out _));
        await NewPlayer();
    }

    [Fact]
    public async Task A_database_keeps_its_id_and_one_of_another_version_is_left_alone()
    {
        string id = (await Request("GET", "/health")).Body["data"].Text("database");
        await Restart();
        Assert.Equal((32, id), (id.Length, (await Request("GET", "/health")).Body["data"].Text("database")));

        foreach (int version in new[] { 2, -1 })
        {
            await Host.Database.Write(db => db.Run(System.Runtime.CompilerServices.FormattableStringFactory.Create($"pragma user_version = {version}")));
            // The refused start must leave the running Host usable, since the next round writes
            // through it.
            var refusal = await Assert.ThrowsAsync<IOException>(() => ServerHost.Start(new(Folder)));
            Assert.Contains($"has version {version}", refusal.Message);
        }
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("scrambled inside")]
    [InlineData("no database at all")]
    public async Task A_damaged_database_is_set_aside_and_the_servers_start_anew(string damage)
    {
        string path = Path.Combine(Folder, Database.FileName), id = Host.Database.Id;
        // Two rounds, because the second damaged file must not overwrite the first: it goes to
        // .damaged2.
        foreach (string aside in new[] { path + ".damaged", path + ".damaged2" })
        {
            await Host.DisposeAsync();
            byte[] bytes = File.ReadAllBytes(path);
            // "cut" keeps the first half, "scrambled inside" overwrites 5000 bytes from the middle
            // on, and the last case overwrites everything. The span needs a file of about 10,000
            // bytes or more, and the fixed seed gives the same noise in each run.
            int middle = bytes.Length / 2;
            if (damage == "cut") bytes = bytes[..middle];
            else new Random(1).NextBytes(damage == "scrambled inside" ? bytes.AsSpan(middle, 5000) : bytes);
            File.WriteAllBytes(path, bytes);
            File.WriteAllText(path + "-wal", "left over");

            await InitializeAsync();
            Assert.True(Failures.TryDequeue(out var told));
            Assert.Contains($"set aside as {aside};", told.Message);
            // The file set aside holds exactly the damaged bytes, so nothing in it is lost to a
            // later rescue.
            Assert.Equal(bytes, File.ReadAllBytes(aside));
        }
        Assert.NotEqual(id, Host.Database.Id);
        await NewPlayer();
        await Restart();
    }

    [Fact]
    public async Task A_database_that_cannot_be_opened_is_named()
    {
        string folder = Path.Combine(Folder, "unusable"), file = Path.Combine(folder, Database.FileName);
        // A directory under the database's own name makes opening it fail.
        Directory.CreateDirectory(file);
        var failure = await Assert.ThrowsAsync<IOException>(() => ServerHost.Start(new(folder)));
        Assert.StartsWith(file, failure.Message);
    }

    [Fact]
    public async Task Built_in_servers_that_cannot_start_report_it_and_give_no_address()
    {
        // The folder given here is the path of an existing file, so no data folder can be made
        // there. Address must then yield null instead of throwing.
        using var servers = new BuiltInServers(new(Path.Combine(Folder, Database.FileName)) { OnFailure = Failures.Enqueue });
        servers.Start();
        Assert.Null(await servers.Address);
        Assert.True(Failures.TryDequeue(out _));
    }
}
