using System.Text;

namespace Tavolix.Servers;

/// <summary>Remote values, design tables and the install campaign: files of the data folder, else the shipped remote values, or nothing.</summary>
sealed class PlainReads(string folder)
{
    const string DesignSheet = "1xQmV4rTn8LpK2wYc7HdJ3sBf6GzE9aUo5NkR0tWqPiM";

    static readonly string[] tabs = ["LevelDesignConfig", "Language", "MailBox"];

    /// <summary>Each file has a route of its own, so nothing of a request ever becomes part of a file's path.</summary>
    public void Map(WebApplication web)
    {
        web.MapGet("/remote-config", http => Serve(http, "remote-config.json", otherwise: "{}"));
        web.MapGet("/api/appflyerdata/{install}/campaign/vantry/android",
            http => Serve(http, "campaign.json", otherwise: """{"campaign_name":""}"""));
        foreach (string tab in tabs) web.MapGet($"/sheets/{DesignSheet}/{tab}", http => Serve(http, $"sheets/{tab}.json", otherwise: "[]"));
    }

    async Task Serve(HttpContext http, string name, string otherwise)
    {
        string file = Path.Combine(folder, name);
        await using var content = File.Exists(file) ? File.OpenRead(file)
            : typeof(PlainReads).Assembly.GetManifestResourceStream(name) ?? new MemoryStream(Encoding.UTF8.GetBytes(otherwise));
        http.Response.ContentType = JsonOverHttp.ContentType;
        await content.CopyToAsync(http.Response.Body, http.RequestAborted);
    }
}
