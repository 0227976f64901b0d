namespace Brakmoor.Client.Battle.Combat;

/// <summary>One hit that a vehicle remembers: from which vehicle, how hard, and at which second of the game's time.</summary>
public readonly record struct DamageBufferData(string InstigatorVehicle, float DamageAmount, float Time);
