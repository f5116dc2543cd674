/*
 * Carries ranks of players and teams; the season records compare their id lists by reference, not
 * by content.
 */
namespace Tavolix.Server;

public sealed record PlayerRankData(string playerId, string playerName, int playerRank, int playerScore);

public sealed record PlayerRankBySeasonData(int month, int year, List<string> playerIds);

public sealed record TeamRankData(string teamId, string teamName, int teamRank, int teamScore);

public sealed record TeamRankBySeasonData(int month, int year, List<string> teamIds);
