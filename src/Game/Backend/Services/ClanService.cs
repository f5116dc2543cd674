/*
 * Translates each clan operation into one request to the API client and keeps no state of its own.
 * Reads use Get, an update uses Put, and all other changes use Post; the callbacks are passed
 * through unchanged, so judging a reply is left to the caller. Below the service stand the shapes
 * of its requests and replies.
 */
using static Tavolix.GameBackendModule.ApiConstants;

namespace Tavolix.GameBackendModule;

/// <summary>The backend's clans. They share some names with the game's teams, and nothing else.</summary>
public interface IClanService
{
    Task CreateClan(CreateClanRequest request, OnReply<ClanData>? onSuccess, OnError? onError);
    Task GetClanDetails(string clanId, OnReply<ClanData>? onSuccess, OnError? onError);
    Task UpdateClan(string clanId, UpdateClanRequest request, OnReply<ClanData>? onSuccess, OnError? onError);
    Task JoinClan(JoinClanRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task LeaveClan(LeaveClanRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task KickMember(string clanId, KickMemberRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task PromoteMember(string clanId, PromoteMemberRequest request, OnReply<object>? onSuccess, OnError? onError);
    Task GetClanMembers(string clanId, OnReply<ClanMember[]>? onSuccess, OnError? onError);
    Task SearchClans(SearchClanRequest request, OnReply<ClanData[]>? onSuccess, OnError? onError);
}

public sealed class ClanService(IApiClient apiClient) : IClanService
{
    public Task CreateClan(CreateClanRequest request, OnReply<ClanData>? onSuccess, OnError? onError) =>
        apiClient.Post(CREATE_CLAN_ENDPOINT, request, onSuccess, onError);

    /// <summary>
    /// Fill sets the id into the endpoint's template, since a Get has no request object to carry
    /// it.
    /// </summary>
    public Task GetClanDetails(string clanId, OnReply<ClanData>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(CLAN_DETAILS_ENDPOINT, clanId), onSuccess, onError);

    public Task UpdateClan(string clanId, UpdateClanRequest request, OnReply<ClanData>? onSuccess, OnError? onError) =>
        apiClient.Put(Fill(UPDATE_CLAN_ENDPOINT, clanId), request, onSuccess, onError);

    /// <summary>
    /// Joining and leaving name the clan in the body, so their endpoints need no filling. Kicking
    /// and promoting name the clan in the path and the member in the body.
    /// </summary>
    public Task JoinClan(JoinClanRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(JOIN_CLAN_ENDPOINT, request, onSuccess, onError);

    public Task LeaveClan(LeaveClanRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(LEAVE_CLAN_ENDPOINT, request, onSuccess, onError);

    public Task KickMember(string clanId, KickMemberRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(Fill(KICK_MEMBER_ENDPOINT, clanId), request, onSuccess, onError);

    public Task PromoteMember(string clanId, PromoteMemberRequest request, OnReply<object>? onSuccess, OnError? onError) =>
        apiClient.Post(Fill(PROMOTE_MEMBER_ENDPOINT, clanId), request, onSuccess, onError);

    public Task GetClanMembers(string clanId, OnReply<ClanMember[]>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(CLAN_MEMBERS_ENDPOINT, clanId), onSuccess, onError);

    /// <summary>
    /// The criteria travel in the query, in the order of the placeholders. A search for "Awesome"
    /// with limit 10 and no offset set ends in "?name=Awesome&amp;limit=10&amp;offset=0".
    /// </summary>
    public Task SearchClans(SearchClanRequest request, OnReply<ClanData[]>? onSuccess, OnError? onError) =>
        apiClient.Get(Fill(SEARCH_CLAN_ENDPOINT + "?name={0}&limit={1}&offset={2}", request.name, request.limit, request.offset), onSuccess, onError);
}

public sealed class ClanData
{
    /// <summary>
    /// Nullable, as a reply may lack any of them; ClanSystemExample allows for a missing id before
    /// it stores it.
    /// </summary>
    public string? id, name, description, logo;
    public int totalScore, memberCount, maxMembers;
    public bool isPrivate;
    public string? leaderId, createdAt, updatedAt;
}

public sealed class ClanMember
{
    /// <summary>
    /// The userId is what KickMemberRequest and PromoteMemberRequest ask for, not the id of this
    /// entry.
    /// </summary>
    public string? id, clanId, userId, userName, role;
    public int contribution;
    public string? joinedAt, updatedAt;
}

public sealed class CreateClanRequest
{
    public string? name, description, logo;
    /// <summary>
    /// Applies only if the caller sets nothing; the samples pass their own number, such as 30.
    /// </summary>
    public int maxMembers = 50;
    public bool isPrivate;
}

/// <summary>Changes a clan. Every field is sent, also the unset ones.</summary>
public sealed class UpdateClanRequest
{
    public string? name, description, logo;
    /// <summary>
    /// Neither this nor isPrivate can be null, so leaving them unset sends 0 and false, which look
    /// the same as values chosen on purpose. Callers should fill in both.
    /// </summary>
    public int maxMembers;
    public bool isPrivate;
}

public sealed class JoinClanRequest
{
    public string? clanId;
}

public sealed class LeaveClanRequest
{
    public string? clanId;
}

public sealed class KickMemberRequest
{
    public string? userId;
}

public sealed class PromoteMemberRequest
{
    /// <summary>
    /// The role is plain text and is sent without a check here, so a wrong name shows only in the
    /// server's reply.
    /// </summary>
    public string? userId, role;
}

public sealed class SearchClanRequest
{
    public string? name;
    /// <summary>
    /// A request with just a name asks for 20 clans from the start. With the same limit, the next
    /// page has offset 20.
    /// </summary>
    public int limit = 20, offset;
}
