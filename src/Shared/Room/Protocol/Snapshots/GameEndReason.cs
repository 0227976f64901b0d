namespace GameServerProtocol.Sources.Snapshots;

/// <summary>Why a match ended.</summary>
public enum GameEndReason
{
    Timeout = 0,
    KillWin = 1,
    CheckpointsWin = 2,

    /// <summary>The local player has no vehicle left; only a client ends its battle this way.</summary>
    VehiclesEnded = 3,
}
