namespace Brakmoor.Client.Content;

/// <summary>A position on the land and a heading in degrees.</summary>
/// <param name="Floor">The height of its floor above the land; negative on a lower deck.</param>
public readonly record struct Spot(float X, float Z, float Turn = 0, float Floor = 0)
{
    /// <summary>A seed that differs between neighbours and is the same at every level of detail.</summary>
    public int Seed => (int)(X * 7 + Z);

    /// <summary>The other team's counterpart: rotated half a turn around the origin.</summary>
    public Spot Opposite() => new(-X, -Z, Turn + 180, Floor);

    /// <summary>The other team's counterpart on a map whose halves are mirror images along z.</summary>
    public Spot Mirrored() => new(X, -Z, 180 - Turn, Floor);
}

/// <summary>A circular area of land.</summary>
public readonly record struct Clearing(float X, float Z, float Radius)
{
    public float DistanceTo(float x, float z) => Vector2.Distance(new(X, Z), new(x, z));

    public Clearing Opposite() => new(-X, -Z, Radius);
}

/// <summary>A rectangular area of land, given by its centre and half sizes.</summary>
public readonly struct Footprint(Spot at, Vector2 half)
{
    private readonly Matrix3x2 _toOwn = Matrix3x2.CreateTranslation(-at.X, -at.Z) * Matrix3x2.CreateRotation(at.Turn * MathX.Deg2Rad);

    /// <summary>Returns the distance to the edge; 0 inside.</summary>
    public float DistanceTo(float x, float z) => Vector2.Max(Vector2.Abs(Vector2.Transform(new(x, z), _toOwn)) - half, default).Length();
}

/// <summary>A smooth hill.</summary>
public readonly record struct Rise(Clearing Foot, float Height);
