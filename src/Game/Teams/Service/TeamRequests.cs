namespace Tavolix.Teams;

// What the team service sends. Everywhere, id is the player's server id and i their profile info string.

/// <param name="lv">The player's level.</param>
sealed record RandomClanApiRequest(string cmd, int lv, string i);

sealed record WorldTeamsApiRequest(string cmd);

/// <param name="cc">The country whose teams are ranked.</param>
sealed record TeamApiRequest(string cmd, string cc, string i);

sealed record SearchClanApiRequest(string cmd, string n, string i);

/// <summary>Player name, team name, logo, country, description, required level, player level, size.</summary>
sealed record CreateClanApiRequest(string cmd, string id, string uN, string n, int a, string cc, string des, int lv, int sc, int s, string i);

/// <summary>Founding without size and info string, with its reply. No command uses these three.</summary>
sealed record CreateClanRequest(string cmd, string id, string uN, string n, int a, string cc, string des, int lv, int sc);

sealed record CreateClanResponse(int stt, string msg, CreateClanData? d);

sealed record CreateClanData(ClanApiData? cl);

/// <param name="cId">0 asks for the player's own team.</param>
sealed record ClanDetailApiRequest(string cmd, string id, long cId, string i);

/// <param name="cc">The country within which the rank is wanted.</param>
sealed record ClanDetailWithCountryApiRequest(string cmd, string id, long cId, string cc, string i);

sealed record UpdateClanApiRequest(string cmd, string id, int a, string cc, string des, int lv, string i);

sealed record JoinClanApiRequest(string cmd, string id, string n, long cId, int sc, string i);

/// <summary>A command that needs nothing but its sender: leaving, disbanding, asking for lives.</summary>
sealed record PlayerApiRequest(string cmd, string id, string i);

/// <param name="tId">The member whom it concerns.</param>
sealed record KickMemberRequest(string cmd, string id, string tId, string i);

sealed record TransferLeadershipApiRequest(string cmd, string id, string tId);

/// <param name="sc">The player's level.</param>
sealed record ChangeScoreApiRequest(string cmd, string id, int sc, string n, string i);

/// <summary>A page of the chat or of the given lives: skip sk, take lm.</summary>
sealed record PageApiRequest(string cmd, string id, int sk, int lm, string i);

sealed record HelpListApiRequest(string cmd, string id, string i, int sk, int lm);

sealed record SendChatApiRequest(string cmd, string id, string t, string i);

/// <param name="rId">The request that is answered, or the life that is claimed.</param>
sealed record HelpApiRequest(string cmd, string id, string rId, string i);
