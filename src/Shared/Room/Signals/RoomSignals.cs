namespace GameServerCommon.Signals;

/// <summary>Somebody has entered the room, for the first time or again.</summary>
public readonly record struct PlayerJoinedSignal(string UserId, int ActorNr);

/// <summary>Somebody has left the room, and may come back.</summary>
public readonly record struct PlayerLeftSignal(string UserId, int ActorNr);

/// <summary>A player who had joined before is back.</summary>
public readonly record struct PlayerReconnectedSignal(string PlayerId, int ActorNr);

/// <summary>The host has chosen another master client; actor number 0 means that there is none.</summary>
public readonly record struct MasterClientChangedSignal(int OldId, int NewId);

/// <summary>The room is being disposed.</summary>
public readonly record struct ForceRoomCloseSignal;

/// <summary>Something has changed that must not wait for the next regular snapshot.</summary>
public readonly record struct ForceSnapshotIterationSignal;

/// <summary>The services have got their parts of the scene's configuration.</summary>
public readonly record struct SceneConfigsReceivedSignal;

/// <summary>The match has entered a state; each state's class is a signal type of its own.</summary>
public readonly record struct StateChangedSignal<T>(T State);

/// <summary>The room has stopped waiting for players to load. The list is null if all have loaded.</summary>
public readonly record struct PlayersLoadingEndSignal(List<string>? NotConnectedPlayers);

/// <summary>The time for choosing the first vehicle is over.</summary>
public readonly record struct PlayersSpawnEndSignal;
