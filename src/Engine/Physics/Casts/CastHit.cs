namespace Brakmoor.Engine.Physics;

/// <summary>What a cast met: where on the collider, which way its surface faces there, and how far the cast had come.</summary>
public readonly record struct CastHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance);
