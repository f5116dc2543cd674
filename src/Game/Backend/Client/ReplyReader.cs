/*
 * Turns an HttpReply into the object that ApiClient hands to its callbacks: Read serves successful
 * replies, ReadError the others. Both take the status and date from the HTTP reply after parsing,
 * so values of those names in the body are overwritten.
 */
using System.Text.Json;

namespace Tavolix.GameBackendModule;

/// <summary>Reads the backend's replies, as an <see cref="ApiResponse{T}"/> or an <see cref="ErrorResponse"/>.</summary>
static class ReplyReader
{
    /// <summary>
    /// The reply types keep their data in public fields, which System.Text.Json skips by default.
    /// </summary>
    static readonly JsonSerializerOptions byField = new() { IncludeFields = true };

    /// <summary>A body with the key "success" is a whole response. Any other body is taken for its data alone.</summary>
    public static ApiResponse<T> Read<T>(HttpReply reply)
    {
        var envelope = new ApiResponse<T>();
        try
        {
            if (!string.IsNullOrWhiteSpace(reply.Body)) envelope = Read<T>(JsonSerializer.Deserialize<JsonElement>(reply.Body, byField));
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            // Not rethrown: the caller gets the untouched envelope, with success false and no
            // data, just as for a blank body.
            Log.Warning($"Error fallback parsing body to {typeof(T).Name}: {failure.Message}");
        }
        envelope.statusCode = reply.Status;
        envelope.responseDate = reply.Header("Date");
        return envelope;
    }

    public static ErrorResponse ReadError(HttpReply reply)
    {
        ErrorResponse error;
        try { error = JsonSerializer.Deserialize<ErrorResponse>(reply.Body, byField) ?? throw new JsonException("The body is null"); }
        catch (JsonException failure)
        {
            if (reply.Status != 0) Log.Warning($"Error parsing error response: {failure.Message}");
            // An empty or non-JSON body ends here; message then comes from the reply's own error.
            error = new() { error = failure.Message };
        }
        error.message ??= reply.Error ?? "Unknown error";
        error.success = false;
        error.statusCode = reply.Status;
        error.responseDate = reply.Header("Date");
        return error;
    }

    static ApiResponse<T> Read<T>(JsonElement body)
    {
        if (body.ValueKind == JsonValueKind.Object && body.TryGetProperty("success", out _)) return body.Deserialize<ApiResponse<T>>(byField)!;
        var bare = body.Deserialize<T>(byField);
        // Success is inferred from the data: as an int, a body of 5 counts as success, but 0 does
        // not.
        return new() { success = !EqualityComparer<T>.Default.Equals(bare, default), data = bare };
    }
}
