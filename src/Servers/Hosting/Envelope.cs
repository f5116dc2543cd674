using Microsoft.AspNetCore.WebUtilities;

namespace Tavolix.Servers;

/// <summary>The form of every REST reply, and of every reply with an HTTP status of 400 or above.</summary>
static class Envelope
{
    public static Task Answer(HttpContext http, object data) =>
        http.Reply(new { success = true, message = "OK", data, statusCode = StatusCodes.Status200OK, responseDate = DateOf(http) });

    public static Task Refuse(HttpContext http, int statusCode, string message)
    {
        http.Response.StatusCode = statusCode;
        string error = ReasonPhrases.GetReasonPhrase(statusCode);
        return http.Reply(new { success = false, message, error, statusCode, responseDate = DateOf(http) });
    }

    static string DateOf(HttpContext http) => http.Response.Headers.Date.ToString();
}
