namespace Brakmoor.Client.Battle;

/// <summary>Spawns every vehicle at exactly the point the room specifies.</summary>
public sealed class CheckpointsModeSpawnSettings : SpawnSettings
{
    public override Transform GetSpawnTransform(bool localPlayer, byte groupId, byte point) => Groups[groupId].SpawnPoints[point];
}
