namespace Tavolix.Server;

public enum ServerType { ServerTest, ServerProduct }

/// <summary>One request and, once it has ended, what came of it. Exactly one of the two actions runs.</summary>
public abstract class ServerRequest
{
    public string jsonRequest = "";
    /// <summary>The reply's body, or after a failure what went wrong.</summary>
    public string jsonResponse = "";
    public Action? callbackSuccess, callbackError;
    /// <summary>Covers the screen meanwhile and tells of a failure. Only the maker's client looks at it.</summary>
    public bool showLoading = true;
}

/// <summary>A request to the maker's server.</summary>
public sealed class WebRequest : ServerRequest;

/// <summary>A request to this game's own server.</summary>
public sealed class WebRequestM : ServerRequest;
