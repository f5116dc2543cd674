using System.Text.Json;

namespace Tavolix.Baker;

/// <summary>
/// How the art folders become pages. A folder has pages of its own, unless <paramref name="Together"/> names it among
/// those that are seen at once. <paramref name="Density"/> gives the pixels a unit, 1 where nothing is said, for all
/// pictures whose name starts so; the longest start counts.
/// </summary>
sealed record AtlasPlan(Dictionary<string, string[]> Together, Dictionary<string, float> Density)
{
    public const string FileName = "atlases.json";
    static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web) { RespectRequiredConstructorParameters = true };

    public static AtlasPlan Read(string art)
    {
        string file = Path.Combine(art, FileName);
        if (!File.Exists(file))
            return new([], []);
        try
        {
            return JsonSerializer.Deserialize<AtlasPlan>(File.ReadAllBytes(file), json) ?? new([], []);
        }
        catch (JsonException fault)
        {
            throw new ContentException(file, fault.Message);
        }
    }

    public string GroupOf(string name)
    {
        string folder = name.Split('/')[0];
        return Together.FirstOrDefault(group => group.Value.Contains(folder)).Key ?? folder;
    }

    public float DensityOf(string name) =>
        Density.Where(rule => name.StartsWith(rule.Key, StringComparison.Ordinal)).OrderByDescending(rule => rule.Key.Length)
            .Select(rule => rule.Value).FirstOrDefault(1);
}
