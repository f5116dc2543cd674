namespace Tavolix.GameBackendModule;

/// <summary>Receives a reply with a status below 400. It may still be a refusal: test <see cref="ApiResponse{T}.success"/> first.</summary>
public delegate void OnReply<T>(ApiResponse<T> reply);

/// <summary>Receives a status of 400 or above, or the reason why no reply came.</summary>
public delegate void OnError(ErrorResponse error);

public sealed class ApiResponse<T>
{
    public bool success;
    public string? message = "";
    public T? data;
    public int statusCode;
    /// <summary>The reply's "Date" header.</summary>
    public string? responseDate;
}

public sealed class ErrorResponse
{
    public bool success;
    public string? message, error;
    /// <summary>0 when no reply came.</summary>
    public int statusCode;
    public string? responseDate;
}

public sealed class GenericAcknowledge
{
    public int affected;
}
