namespace Brakmoor.Client.Battle;

/// <summary>The spawn points of one base. A vehicle is put on the ground below its point, facing as that does.</summary>
public sealed class PlayersSpawnGroup : Component
{
    public IReadOnlyList<Transform> SpawnPoints { get; init; } = [];

    /// <summary>The team that owns the base at the start.</summary>
    public byte DefaultTeamOwner { get; init; }
}
