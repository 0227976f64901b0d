using System.Collections;

namespace Brakmoor.Client.Battle.Destructibles;

/// <summary>Pushes a broken prop's chunks away from the body that hit it, and hides them after a while.</summary>
public sealed class DestructionPlayablePhysicalChunks : DestructionPlayable
{
    /// <summary>How far above a chunk it searches for the ground (m).</summary>
    private const float GroundSearch = 1;

    private static readonly int Terrain = LayerMask.Of(Layers.Terrain);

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
        double end = Clock.Now + World.Stage.Random.Range(MinChunkLifetime, MaxChunkLifetime);
        while (Clock.Now < end)
        {
            foreach (var chunk in Chunks)
                if (!chunk.IsSleeping)
                    KeepAboveGround(chunk);
            yield return null;
        }

        foreach (var chunk in Chunks)
            chunk.SceneObject.IsActive = false;
    }

    // The faces of the ground have only one side, and in one physics step a plank can fall further than it is thick.
    private void KeepAboveGround(RigidBody chunk)
    {
        var above = chunk.Position + Vector3.UnitY * GroundSearch;
        if (!World.Physics.RayCast(above, -Vector3.UnitY, GroundSearch, Terrain, out var ground))
            return;

        chunk.Teleport(ground.Point, chunk.Rotation);
        chunk.Velocity = chunk.Velocity.ProjectOnPlane(ground.Normal);
    }
}
