using GameServerProtocol.Sources.Data;

namespace Common.Core.Features.Matchmaker;

/// <summary>A match that the matchmaker has found. Its bots have no vehicles yet.</summary>
/// <param name="IsMaster">Whether this client creates the room.</param>
public sealed record MatchmakingResponse(MatchData MatchData, bool IsMaster, string RoomName);
