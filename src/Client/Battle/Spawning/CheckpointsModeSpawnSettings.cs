namespace Brakmoor.Client.Battle;

/// <summary>Everybody enters at the very point that the room names.</summary>
public sealed class CheckpointsModeSpawnSettings : SpawnSettings
{
    public override Transform GetSpawnTransform(bool localPlayer, byte groupId, byte point) => Groups[groupId].SpawnPoints[point];
}
