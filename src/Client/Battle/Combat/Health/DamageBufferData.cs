namespace Brakmoor.Client.Battle.Combat;

/// <summary>One buffered hit: the attacking vehicle, the damage and the game time in seconds.</summary>
public readonly record struct DamageBufferData(string InstigatorVehicle, float DamageAmount, float Time);
