using System.Collections;

namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Pushes a broken prop's chunks away from the body that hit it, and hides them after a while.</summary>
public sealed class DestructionPlayablePhysicalChunks : DestructionPlayable
{
    /// <summary>The speed of the chunks relative to that of the hitting body.</summary>
    public float ForceCoeff { get; init; } = 1;

    public float MinChunkLifetime { get; init; } = 10;
    public float MaxChunkLifetime { get; init; } = 15;
    public IReadOnlyList<RigidBody> Chunks { get; init; } = [];

    public override void Play(DestructionData data)
    {
        if (data.Rigidbody is { } body)
        {
            float speed = body.Velocity.Length() * ForceCoeff;
            foreach (var chunk in Chunks)
                chunk.Velocity += (chunk.WorldCentreOfMass - body.WorldCentreOfMass).Normalized() * speed;
        }
        StartRoutine(HideChunksLater());
    }

    private IEnumerator HideChunksLater()
    {
        yield return Wait.Seconds(World.Stage.Random.Range(MinChunkLifetime, MaxChunkLifetime));
        foreach (var chunk in Chunks)
            chunk.SceneObject.IsActive = false;
    }
}
