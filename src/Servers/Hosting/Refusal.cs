namespace Tavolix.Servers;

/// <summary>Ends a request and undoes what it has changed.</summary>
/// <param name="code">A <see cref="Status"/> for a game command, an HTTP status for a REST path.</param>
sealed class Refusal(int code, string reason) : Exception(reason)
{
    public int Code => code;
}

/// <summary>A request's body is no JSON object, or one of its values is missing, of another type or out of range.</summary>
sealed class BadValue(string reason) : Exception(reason);
