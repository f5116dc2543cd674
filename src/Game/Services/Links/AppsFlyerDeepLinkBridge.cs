namespace Tavolix.Services;

/// <summary>Finds the link in attribution data.</summary>
public static class AppsFlyerDeepLinkBridge
{
    public static readonly string[] UrlKeys = ["af_dp", "af_deeplink", "deep_link_value", "af_sub1"];

    public static string? ExtractUrl(IReadOnlyDictionary<string, string> data)
    {
        if (UrlKeys.Select(key => data.GetValueOrDefault(key, "")).FirstOrDefault(value => value.Contains("://")) is { } url) return url;
        // Without an action there is nothing to build from, even if eventId is set.
        if (data.GetValueOrDefault("deep_link_value") is not { Length: > 0 } action) return null;
        return $"{DeepLinkProcessor.Scheme}://{action}{(data.GetValueOrDefault("eventId") is { Length: > 0 } id ? $"?eventId={id}" : "")}";
    }
}
