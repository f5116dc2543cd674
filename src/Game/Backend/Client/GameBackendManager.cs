namespace Tavolix.GameBackendModule;

/// <summary>An account on the backend.</summary>
public sealed class UserData
{
    public string? id, username, email, displayName, avatar;
    public bool isEmailVerified, isActive;
    public string? lastLoginAt, createdAt, updatedAt;
}

/// <summary>Keeps the signed-in account and its token.</summary>
public interface IGameBackendManager
{
    bool IsAuthenticated { get; }
    string? AuthToken { get; }
    UserData? CurrentUser { get; }

    event Action<bool>? OnAuthenticationChanged;
    event Action<UserData?>? OnUserDataChanged;

    /// <summary>Takes up the token of an earlier run. The game never does: it logs in at every launch.</summary>
    void Initialize();
    void SetAuthToken(string? token);
    void ClearAuth();
    void SetUserData(UserData? user);
}

/// <summary>Keeps the client's token and the stored one in step.</summary>
/// <param name="authService">Lazy, since that service needs this manager.</param>
public sealed class GameBackendManager(IApiClient apiClient, Lazy<IAuthService> authService, CredentialStore credentials) : IGameBackendManager
{
    const string TokenKey = "auth_token";

    public bool IsAuthenticated => !string.IsNullOrEmpty(AuthToken);
    public string? AuthToken { get; private set; }
    public UserData? CurrentUser { get; private set; }

    public event Action<bool>? OnAuthenticationChanged;
    public event Action<UserData?>? OnUserDataChanged;

    public void Initialize()
    {
        if (credentials.Get(TokenKey) is { Length: > 0 } token) SetAuthToken(token);
    }

    public void SetAuthToken(string? token)
    {
        AuthToken = token;
        apiClient.SetAuthToken(token);
        Store(token);
        OnAuthenticationChanged?.Invoke(IsAuthenticated);
        if (IsAuthenticated) _ = authService.Value;
    }

    public void ClearAuth()
    {
        AuthToken = null;
        CurrentUser = null;
        apiClient.ClearAuthToken();
        Store(null);
        OnAuthenticationChanged?.Invoke(false);
        OnUserDataChanged?.Invoke(null);
    }

    public void SetUserData(UserData? user)
    {
        CurrentUser = user;
        OnUserDataChanged?.Invoke(user);
    }

    // A full disk must not cost the sign-in.
    void Store(string? token)
    {
        try
        {
            if (string.IsNullOrEmpty(token)) credentials.Delete(TokenKey);
            else if (token != credentials.Get(TokenKey)) credentials.Set(TokenKey, token);
        }
        catch (Exception failure) when (SafeFile.IsRefusal(failure)) { Log.Warning($"The token could not be stored: {failure.Message}"); }
    }
}
