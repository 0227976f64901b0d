namespace Brakmoor.Client.Battle;

/// <summary>Where vehicles are built in a scene that has no spawn service.</summary>
public sealed class OverridingSpawnTransformProvider : SelfRegistered<OverridingSpawnTransformProvider>
{
    public required Transform SpawnTransform { get; init; }
}
