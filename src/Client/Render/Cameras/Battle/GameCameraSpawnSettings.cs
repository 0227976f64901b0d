namespace Brakmoor.Client.Render.Cameras;

/// <summary>From where a map is seen before there is a vehicle to follow.</summary>
public sealed class GameCameraSpawnSettings : SelfRegistered<GameCameraSpawnSettings>
{
    /// <summary>Its own place, unless another is given.</summary>
    public Transform SpawnTransform { get => field ?? Transform; init; }
}
