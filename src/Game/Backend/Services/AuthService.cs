/*
 * Sends account requests through the API client and turns a good login reply into a signed-in
 * player. Registering, logging in, refreshing the token and logging in from outside wrap the
 * caller's callback with SigningIn, which gives token and user to the backend manager before the
 * caller hears of it. Changing the password passes the callback on unwrapped. Errors go straight
 * to onError.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>Accounts and logins. A login that succeeds has signed the player in by the time its callback runs.</summary>
public interface IAuthService
{
    Task Register(RegisterRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError);
    Task Login(LoginRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError);
    Task RefreshToken(RefreshTokenRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError);
    Task ChangePassword(ChangePasswordRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task ExternalLogin(ExternalLoginRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError);
}

public sealed class AuthService(IApiClient apiClient, IGameBackendManager backendManager) : IAuthService
{
    public Task Register(RegisterRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(REGISTER_ENDPOINT, request, SigningIn(onSuccess), onError);

    public Task Login(LoginRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(LOGIN_ENDPOINT, request, SigningIn(onSuccess), onError);

    public Task RefreshToken(RefreshTokenRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(REFRESH_TOKEN_ENDPOINT, request, SigningIn(onSuccess), onError);

    /// <summary>
    /// The reply is untyped and brings no token to take over, so the login stays as it is.
    /// </summary>
    public Task ChangePassword(ChangePasswordRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(CHANGE_PASSWORD_ENDPOINT, request, onSuccess, onError);

    public Task ExternalLogin(ExternalLoginRequest request, OnReply<AuthResponse>? onSuccess, OnError? onError) =>
        apiClient.Post(EXTERNAL_LOGIN_ENDPOINT, request, SigningIn(onSuccess), onError);

    /// <summary>
    /// Returns a callback even when onSuccess is null, so the player is signed in also when the
    /// caller does not listen.
    /// </summary>
    OnReply<AuthResponse> SigningIn(OnReply<AuthResponse>? onSuccess) => reply =>
    {
        // Matches only if the data is there and the token has at least one character; a null token
        // fails the pattern too. A reply with success true and a null token thus reaches the
        // caller with success false, and Ask reports it as refused.
        if (reply is { success: true, data: { accessToken.Length: > 0 } login })
        {
            backendManager.SetAuthToken(login.accessToken);
            // The user may be null and is passed on as it is.
            backendManager.SetUserData(login.user);
        }
        else reply.success = false;   // without a token nobody is signed in, whatever the server says
        // Runs in both cases, so a callback has to look at success before it uses the data.
        onSuccess?.Invoke(reply);
    };
}

public sealed class RegisterRequest
{
    public string? username, email, password, displayName;
}

public sealed class LoginRequest
{
    public string? email, password;
}

public sealed class RefreshTokenRequest
{
    public string? refreshToken;
}

public sealed class ChangePasswordRequest
{
    public string? currentPassword, newPassword;
}

/// <summary>Logs in with an outside identity. With a <see cref="mainAccessToken"/>, it is linked to that token's account.</summary>
public sealed class ExternalLoginRequest
{
    public string? provider, externalId, displayName, mainAccessToken;
}

public sealed class AuthResponse
{
    /// <summary>
    /// Signing in hands on the accessToken only. A caller that wants to use RefreshToken later has
    /// to keep the refreshToken from the reply.
    /// </summary>
    public string? accessToken, refreshToken;
    public UserData? user;
}
