using System.Text.RegularExpressions;
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>Requests to the REST backend. Each task ends once one of its callbacks has run; nothing is queued or repeated.</summary>
public interface IApiClient
{
    void SetAuthToken(string? token);
    void ClearAuthToken();
    Task Get<T>(string endpoint, OnReply<T>? onSuccess, OnError? onError);
    Task Post<T>(string endpoint, object? data, OnReply<T>? onSuccess, OnError? onError);
    Task Put<T>(string endpoint, object? data, OnReply<T>? onSuccess, OnError? onError);
    Task Delete<T>(string endpoint, OnReply<T>? onSuccess, OnError? onError);
}

/// <summary>Being offline or refused is ordinary and logged as a warning; only faults on this side are errors.</summary>
/// <param name="baseUrl">Empty in a run without servers, in which every request fails at once.</param>
public sealed partial class ApiClient(string baseUrl) : IApiClient
{
    public static readonly TimeSpan TimeLimit = TimeSpan.FromSeconds(15);
    const int LongestLoggedBody = 2000;

    string? authToken;

    public void SetAuthToken(string? token) => authToken = token;
    public void ClearAuthToken() => authToken = null;

    public Task Get<T>(string endpoint, OnReply<T>? onSuccess, OnError? onError) => SendRequest("GET", endpoint, null, onSuccess, onError);
    public Task Delete<T>(string endpoint, OnReply<T>? onSuccess, OnError? onError) => SendRequest("DELETE", endpoint, null, onSuccess, onError);

    public Task Post<T>(string endpoint, object? data, OnReply<T>? onSuccess, OnError? onError) =>
        SendRequest("POST", endpoint, data, onSuccess, onError);

    public Task Put<T>(string endpoint, object? data, OnReply<T>? onSuccess, OnError? onError) =>
        SendRequest("PUT", endpoint, data, onSuccess, onError);

    async Task SendRequest<T>(string method, string endpoint, object? data, OnReply<T>? onSuccess, OnError? onError)
    {
        string url = baseUrl + endpoint;
        if (WhyNotSend(url) is { } reason)
        {
            onError?.Invoke(new() { message = reason, error = reason });
            return;
        }

        List<(string, string)> headers = [(CONTENT_TYPE_HEADER, CONTENT_TYPE_JSON), ("Accept", CONTENT_TYPE_JSON)];
        if (!string.IsNullOrEmpty(authToken)) headers.Add((AUTHORIZATION_HEADER, BEARER_PREFIX + authToken));
        var reply = await Http.Shared.Send(method, url, data is null ? null : SimpleJsonSerializer.ToJson(data), headers, TimeLimit);
        if (!reply.IsSuccess)
        {
            Log.Warning($"HTTP {method} {url} FAILED -> {reply.Status} {reply.Error}\nBody: {Masked(reply.Body)}");
            onError?.Invoke(ReplyReader.ReadError(reply));
            return;
        }

        string body = endpoint == PLAYER_SAVE_ENDPOINT ? $"({reply.Body.Length} characters)" : Masked(reply.Body);
        Log.Info($"HTTP {method} {url} -> {reply.Status}\nBody: {body}");
        try { onSuccess?.Invoke(ReplyReader.Read<T>(reply)); }
        catch (Exception failure)
        {
            Log.Error(failure, "Error parsing response");
            onError?.Invoke(new() { message = "Failed to parse response", error = failure.Message, statusCode = reply.Status });
        }
    }

    /// <summary>Every request carries a token, a password or the device's id, so plain HTTP must not leave this machine.</summary>
    string? WhyNotSend(string url)
    {
        if (baseUrl == "") return "There is no server";
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme == Uri.UriSchemeHttps || address.IsLoopback) return null;
        string reason = $"Sign-in and cloud save need an https address for {address.Host}: plain HTTP is for this machine only";
        Log.Error(reason);
        return reason;
    }

    static string Masked(string body)
    {
        string masked = Tokens().Replace(body, "$1\"***\"");
        return masked.Length > LongestLoggedBody ? masked[..LongestLoggedBody] + "..." : masked;
    }

    // The closing quote may be missing from a reply that was cut short.
    [GeneratedRegex("""("(?:access|refresh)Token"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex Tokens();
}
