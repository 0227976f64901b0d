using Brakmoor.Engine.Physics;

namespace Brakmoor.Engine.Navigation;

/// <summary>Samples the static colliders of a world for a bake. Colliders of rigid bodies are ignored.</summary>
public sealed class ColliderGround : IGround
{
    private const float Top = 200, Bottom = -200;

    /// <summary>The y component of a normal that is too steep to drive on.</summary>
    private const float Cliff = 0.01f;

    [ThreadStatic] private static List<CastHit>? _hits;

    private readonly PhysicsWorld _physics;
    private readonly CastFilter _filter;
    private readonly int _obstacleLayers;

    /// <param name="layers">The layers that agents move on or around.</param>
    /// <param name="obstacleLayers">The subset of those layers whose tops are not walkable.</param>
    public ColliderGround(PhysicsWorld physics, int layers = LayerMask.All, int obstacleLayers = 0)
    {
        _physics = physics;
        _filter = new CastFilter(layers) { OnlyFixed = true };
        _obstacleLayers = obstacleLayers;
        physics.CatchUp();   // before several threads cast
    }

    /// <summary>Casts down for upper faces, and up for lower ones if there is more than open ground.</summary>
    public void Probe(float x, float z, List<Face> faces)
    {
        AddFaces(new(x, Top, z), -Vector3.UnitY, faces);
        if (faces.Count > 1)
            AddFaces(new(x, Bottom, z), Vector3.UnitY, faces);
    }

    private void AddFaces(Vector3 origin, Vector3 direction, List<Face> faces)
    {
        _hits ??= [];
        _physics.RayCastAll(origin, direction, Top - Bottom, _filter, _hits);
        foreach (var hit in _hits)
        {
            bool isObstacle = LayerMask.Contains(_obstacleLayers, hit.Collider.Layer);
            faces.Add(new(hit.Point.Y, isObstacle ? MathF.Min(hit.Normal.Y, Cliff) : hit.Normal.Y));
        }
        _hits.Clear();
    }
}
