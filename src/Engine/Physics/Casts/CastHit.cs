namespace Brakmoor.Engine.Physics;

/// <summary>The result of a cast: the point and normal on the collider, and the distance travelled.</summary>
public readonly record struct CastHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
