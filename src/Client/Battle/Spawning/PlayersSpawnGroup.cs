namespace Brakmoor.Client.Battle;

/// <summary>The spawn points of one base. A vehicle is placed on the ground below its point, with the point's rotation.</summary>
public sealed class PlayersSpawnGroup : Component
{
    public IReadOnlyList<Transform> SpawnPoints { get; init; } = [];

    /// <summary>The team that owns the base at the start.</summary>
    public byte DefaultTeamOwner { get; init; }
}
