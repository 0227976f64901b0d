namespace Signals.Gameplay;

/// <summary>The client has reached the service that hosts the rooms.</summary>
public readonly record struct ConnectCompleteSignal;

/// <summary>The client is in the match room, online or offline.</summary>
public readonly record struct JoinedRoomSignal;

/// <summary>True while the connection to the room is bad or being restored.</summary>
public readonly record struct BadConnectionStatusUpdateSignal(bool ConnectionStatus);

/// <summary>The connection was lost and is being restored; weapons, abilities and bots are paused.</summary>
public readonly record struct ReconnectStartedSignal;

/// <summary>The connection is back.</summary>
public readonly record struct ReconnectCompleteSignal;

/// <summary>The client could not get back into its room.</summary>
public readonly record struct RoomRejoinFailedSignal(string Code, string Message);

/// <summary>The master client has changed. Also fired when this client's own role stays the same.</summary>
public readonly record struct CurrentClientMasterStateChangedSignal(bool Master);
