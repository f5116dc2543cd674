using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavolix.Servers;

/// <summary>Reads request bodies and writes replies.</summary>
static class JsonOverHttp
{
    public const string ContentType = "application/json; charset=utf-8";

    static readonly JsonSerializerOptions format = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <exception cref="BadHttpRequestException">The body is longer than the limit.</exception>
    public static async Task<byte[]> ReadBody(this HttpContext http, int limit)
    {
        // Kestrel's own limit would cut the connection, and a client that is still sending would never see the status.
        var reader = http.Request.BodyReader;
        while (true)
        {
            var read = await reader.ReadAsync(http.RequestAborted);
            bool tooLong = read.Buffer.Length > limit || http.Request.ContentLength > limit;
            byte[]? body = read.IsCompleted && !tooLong ? read.Buffer.ToArray() : null;
            reader.AdvanceTo(read.IsCompleted || tooLong ? read.Buffer.End : read.Buffer.Start, read.Buffer.End);
            if (tooLong) throw new BadHttpRequestException($"The body is longer than {limit} bytes", StatusCodes.Status413PayloadTooLarge);
            if (body is not null) return body;
        }
    }

    public static Task Reply(this HttpContext http, object reply)
    {
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(reply, format);
        http.Response.ContentType = ContentType;
        http.Response.ContentLength = body.Length;
        return http.Response.Body.WriteAsync(body, 0, body.Length);
    }
}
