namespace Brakmoor.Client.Render.Cameras;

/// <summary>The camera's viewpoint on a map before there is a vehicle to follow.</summary>
public sealed class GameCameraSpawnSettings : SelfRegistered<GameCameraSpawnSettings>
{
    /// <summary>Defaults to its own transform.</summary>
    public Transform SpawnTransform { get => field ?? Transform; init; }
}
