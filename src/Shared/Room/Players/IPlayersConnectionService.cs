namespace GameServerCommon.Common.Services.Connection;

/// <summary>Knows which players are in the room, and under which actor numbers.</summary>
public interface IPlayersConnectionService
{
    /// <summary>In match order.</summary>
    IReadOnlyList<string> ConnectedPlayersIds { get; }

    int PlayerActorNr(string playerId);

    string? PlayerId(int actorNr);
}
