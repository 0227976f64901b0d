namespace Brakmoor.Client.Battle;

/// <summary>One spawn point of a map.</summary>
public readonly record struct SpawnPointInfo(byte SpawnGroup, byte SpawnPoint);

/// <summary>Whether a vehicle of the match has been destroyed. One still in its owner's deck has not.</summary>
public sealed record VehicleDeathStatus(string Id, byte TeamId, bool Died)
{
    public override string ToString() => $"Id {Id} TeamId {TeamId} Died {Died}";
}
