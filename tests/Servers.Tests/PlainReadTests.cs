/*
 * Checks the plain GET addresses that answer with files: a file in the data folder replaces the
 * shipped one, and other names or paths give 404. Both tests write into Folder while the servers
 * run.
 */
namespace Tavolix.Servers.Tests;

public class PlainReadTests : TestServers
{
    const string Sheet = "/sheets/1xQmV4rTn8LpK2wYc7HdJ3sBf6GzE9aUo5NkR0tWqPiM";

    [Theory]
    [InlineData("/remote-config", "remote-config.json", "win_reward")]
    [InlineData($"{Sheet}/MailBox", "sheets/MailBox.json", "[")]
    [InlineData("/api/appflyerdata/17-4/campaign/vantry/android?format=json", "campaign.json", """{"campaign_name":""}""")]
    public async Task A_file_in_the_data_folder_takes_the_place_of_the_shipped_one(string path, string file, string shipped)
    {
        // The shipped answer is read first, so the second read also proves that a new file is seen
        // without a restart.
        Assert.Contains(shipped, await Http.GetStringAsync(Host.Address + path));
        Directory.CreateDirectory(Path.Combine(Folder, "sheets"));
        File.WriteAllText(Path.Combine(Folder, file), """{"own":1}""");
        Assert.Equal("""{"own":1}""", await Http.GetStringAsync(Host.Address + path));
    }

    [Theory]
    [InlineData($"{Sheet}/Private")]
    [InlineData($"{Sheet}/..%2Fsheets%2FPrivate")]
    [InlineData("/sheets/other/MailBox")]
    [InlineData("/tavolix.db")]
    public async Task No_other_file_is_served(string path)
    {
        Directory.CreateDirectory(Path.Combine(Folder, "sheets"));
        // The file must exist, or the 404 would only show that nothing was there to serve.
        File.WriteAllText(Path.Combine(Folder, "sheets", "Private.json"), "[]");
        Assert.Equal(404, (await Request("GET", path)).Status);
    }
}
