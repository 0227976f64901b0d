namespace GameServerProtocol.Sources.Data;

/// <summary>A checkpoint's owner and progress. Part of the protocol, though no message carries it.</summary>
[Record]
public sealed class CheckpointData
{
    [Key(0)] public byte OwningTeam { get; set; }
    [Key(1)] public int PointsAmount { get; set; }
}
