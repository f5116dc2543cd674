/*
 * Turns an opened link into an action and query values, and passes event links on to
 * DeepLinkManager. SetUp handles the link of the start after a few frames, and later ones arrive
 * through World.LinkOpened; both go through ProcessUrl. That method stores what the GetLast
 * methods return, raises OnDeepLinkReceived, and only then requests the event.
 */
namespace Tavolix.Services;

/// <summary>Reads links such as "tavolix://event?eventId=ServiceTime": the one the game was started with, and those that come later.</summary>
public sealed class DeepLinkProcessor : SingletonComponent<DeepLinkProcessor>
{
    public const string Scheme = "tavolix", DeepLinkParamShowEvent = "event";
    const int StartFrames = 3;

    string deeplinkUrl = "[none]", lastAction = "";
    Dictionary<string, string> lastParams = [];

    /// <summary>Raised for every valid link, with its action and query values.</summary>
    public event Action<string, IReadOnlyDictionary<string, string>>? OnDeepLinkReceived;

    public string GetLastUrl() => deeplinkUrl;
    public string GetLastAction() => lastAction;
    public IReadOnlyDictionary<string, string> GetLastParams() => lastParams;

    protected override void OnFirstRun() => SetUp().Forget();
    protected override void OnDestroyed() => Node.World.LinkOpened -= ProcessUrl;

    async Task SetUp()
    {
        // Whoever subscribes to OnDeepLinkReceived within these frames still hears of the opening
        // link.
        for (int i = 0; i < StartFrames; i++) await Wait.Frame(Life);
        Node.World.LinkOpened += ProcessUrl;
        if (Node.World.OpeningLink is { } link) ProcessUrl(link);
    }

    public void ProcessUrl(string url)
    {
        // Kept even for an empty or invalid link, while lastAction and lastParams stay those of
        // the last valid one.
        deeplinkUrl = url;
        if (url == "") return;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri))
        {
            Log.Warning($"[DeepLink] URL không hợp lệ: {url}");
            return;
        }
        lastAction = uri.Host != "" ? uri.Host : uri.AbsolutePath.Trim('/');
        lastParams = ParseQuery(uri.Query);
        Log.Info($"[DeepLink] action={lastAction}, params={string.Join('&', lastParams.Select(value => $"{value.Key}={value.Value}"))}");
        // A listener that throws keeps the later listeners from being called, but not the event
        // request below.
        try { OnDeepLinkReceived?.Invoke(lastAction, lastParams); }
        catch (Exception failure) { Log.Error(failure, "A listener of links failed"); }

        if (lastAction.ToLowerInvariant() is not (DeepLinkParamShowEvent or "event_page")) return;
        if (lastParams.GetValueOrDefault("eventId") is not { Length: > 0 } eventId) return;
        if (DeepLinkManager.Instance is not { } manager)
        {
            Log.Warning("[DeepLinkProcessor] DeepLinkManager chưa sẵn sàng để nhận event");
            return;
        }
        Log.Info($"[DeepLinkProcessor] TriggerEvent: {eventId}");
        manager.TriggerEvent(eventId);
    }

    /// <summary>Reads the values of a link. Of a key that comes twice the first value counts, and a plus sign stays a plus sign.</summary>
    public static Dictionary<string, string> ParseQuery(string query)
    {
        Dictionary<string, string> values = [];
        foreach (string piece in (query.StartsWith('?') ? query[1..] : query).Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            // Only the first equals sign divides: "a=b=c" gives "a" and "b=c". A piece without
            // one, or starting with one, becomes a key with an empty value.
            var (key, value) = piece.IndexOf('=') is > 0 and int at ? (piece[..at], piece[(at + 1)..]) : (piece, "");
            values.TryAdd(Uri.UnescapeDataString(key), Uri.UnescapeDataString(value));
        }
        return values;
    }
}
