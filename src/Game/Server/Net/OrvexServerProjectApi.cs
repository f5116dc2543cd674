namespace Tavolix.Server;

/// <summary>The client of this game's own server: registration, profiles, contests and teams. It never shows a popup.</summary>
public sealed class OrvexServerProjectApi : ServerClient<OrvexServerProjectApi, WebRequestM>
{
    /// <summary>The address of a service that tells the caller's country, and the token that it asks for. Neither is set.</summary>
    public string UrlCountryCode { get; set; } = "";
    public string CountryCodeToken { get; set; } = "";

    protected override string Path => "/tavolix/res";
    protected override string TimeoutLine => "Request timeout!";

    /// <summary>Asks whether the servers are up, and which database they keep.</summary>
    public void SendGetHealth(WebRequestM request) => QueueGet(request, "/health");

    /// <summary>Goes out at once; the queue waits meanwhile.</summary>
    public void SendGetCountryCode(WebRequestM request)
    {
        request.callbackSuccess = (() => ServerLogger.Log($"Response: {request.jsonResponse}")) + request.callbackSuccess;
        GetAtOnce(request, $"{UrlCountryCode}?token={Uri.EscapeDataString(CountryCodeToken)}");
    }

    protected override void OnFirstRun() => StartPump().Forget();

    protected override void OnSending(WebRequestM request) => ServerLogger.LogError($"OrvexServerProjectApi : SendRequest {request.jsonRequest}");

    protected override void OnEnded(WebRequestM request, bool isSuccess)
    {
        if (!isSuccess) ServerLogger.Log($"RspError: {request.jsonResponse}");
    }
}
