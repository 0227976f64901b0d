namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Describes a break.</summary>
/// <param name="Rigidbody">The body that hit the prop, or null.</param>
public readonly record struct DestructionData(RigidBody? Rigidbody);

/// <summary>
/// A prop that breaks. This is local and visual: nothing is sent to the room. For objects with health, see
/// <see cref="Combat.DestructableObject"/>.
/// </summary>
public sealed class DestructableObject : Component
{
    /// <summary>The fraction of its velocity that the hitting body loses.</summary>
    public float SpeedResistance { get; init; }

    /// <summary>The intact model. Put the sensors below it, so that the prop breaks only once.</summary>
    public SceneObject? DestructedRoot { get; init; }

    /// <summary>The broken model, inactive until the break.</summary>
    public SceneObject? ReplacementRoot { get; init; }

    public IReadOnlyList<DestructionPlayable> Playables { get; init; } = [];

    public void StartDestruction(DestructionData data)
    {
        DestructedRoot?.IsActive = false;
        ReplacementRoot?.IsActive = true;
        foreach (var playable in Playables)
            playable.Play(data);

        if (SpeedResistance > 0 && data.Rigidbody is { } body)
            body.Velocity *= 1 - SpeedResistance;
    }
}
