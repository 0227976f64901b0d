namespace Brakmoor.Client.Tutorials;

/// <summary>One camera of a scenario. It moves evenly from its first eye to its last, and pans from its first target to its last.</summary>
public sealed record Shot(Vector3 Eye, Vector3 Target, float FieldOfView)
{
    public Vector3? LastEye { get; init; }

    public Vector3? LastTarget { get; init; }

    /// <summary>The targets are relative to the player's vehicle.</summary>
    public bool PansWithPlayer { get; init; }

    /// <summary>The eyes are relative to the player's vehicle.</summary>
    public bool RidesWithPlayer { get; init; }
}
