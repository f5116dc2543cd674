using System.Net;

namespace Tavolix;

/// <summary>A server that answers every request by one function: <c>Http.Shared = new Http(new Answering(...))</c>.</summary>
/// <param name="answer">Gets the path, and gives the body, or nothing for "not found". It may throw, like a line that fails.</param>
sealed class Answering(Func<string, string?> answer) : HttpMessageHandler
{
    /// <summary>The servers' time, as each reply tells it.</summary>
    public DateTimeOffset? Date { get; init; }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end) =>
        Task.FromResult<HttpResponseMessage>(answer(request.RequestUri!.AbsolutePath) is { } body
            ? new(HttpStatusCode.OK) { Content = new StringContent(body), Headers = { Date = Date } }
            : new(HttpStatusCode.NotFound));
}
