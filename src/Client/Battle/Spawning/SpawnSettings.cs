namespace Brakmoor.Client.Battle;

/// <summary>The spawn groups of a map. A group's index in the list is its id.</summary>
public abstract class SpawnSettings : SelfRegistered<SpawnSettings>
{
    public IReadOnlyList<PlayersSpawnGroup> Groups { get; init; } = [];

    public abstract Transform GetSpawnTransform(bool localPlayer, byte groupId, byte point);
}
