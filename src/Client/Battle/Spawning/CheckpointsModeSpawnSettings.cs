namespace Brakmoor.Client.Battle;

/// <summary>Spawns every vehicle at exactly the point the room specifies.</summary>
public sealed class CheckpointsModeSpawnSettings : SpawnSettings
{
    // The room has these numbers from the master client, which may have another map in mind.
    public override Transform GetSpawnTransform(bool localPlayer, byte groupId, byte point)
    {
        var points = Groups[groupId % Groups.Count].SpawnPoints;
        return points[point % points.Count];
    }
}
