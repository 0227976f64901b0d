namespace Brakmoor.Client.Battle;

/// <summary>One spawn point of a map.</summary>
public readonly record struct SpawnPointInfo(byte SpawnGroup, byte SpawnPoint);

/// <summary>Whether a vehicle of the match is lost. One that waits in its owner's deck is not.</summary>
public sealed record VehicleDeathStatus(string Id, byte TeamId, bool Died)
{
    public override string ToString() => $"Id {Id} TeamId {TeamId} Died {Died}";
}
