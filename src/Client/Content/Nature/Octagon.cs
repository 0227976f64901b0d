namespace Brakmoor.Client.Content;

/// <summary>A rectangle around the origin with its corners cut off: the border of most maps.</summary>
/// <param name="Cut">How much of each side a corner takes.</param>
public readonly record struct Octagon(float HalfWidth, float HalfLength, float Cut)
{
    public Vector2 Half => new(HalfWidth, HalfLength);

    /// <summary>Counter-clockwise, from the western end of the southern side.</summary>
    public Vector2[] Corners
    {
        get
        {
            Vector2[] south =
            [
                new(Cut - HalfWidth, -HalfLength), new(HalfWidth - Cut, -HalfLength),
                new(HalfWidth, Cut - HalfLength), new(HalfWidth, HalfLength - Cut),
            ];
            return [.. south, .. south.Select(corner => -corner)];
        }
    }

    /// <summary>Returns the distance beyond the nearest side; negative inside.</summary>
    public float Outside(float x, float z)
    {
        float across = MathF.Abs(x) - HalfWidth, along = MathF.Abs(z) - HalfLength;
        return MathF.Max(MathF.Max(across, along), (across + along + Cut) / MathF.Sqrt(2));
    }

    /// <summary>Moves a point that is outside towards the origin, onto the border.</summary>
    public Vector2 Confine(Vector2 at)
    {
        var (x, y) = (MathF.Abs(at.X), MathF.Abs(at.Y));
        float scale = MathF.Max(MathF.Max(x / HalfWidth, y / HalfLength), (x + y) / (HalfWidth + HalfLength - Cut));
        return at / MathF.Max(scale, 1);
    }

    /// <summary>Returns the walls of the southern half: south, west, and the two southern corners. Each faces inwards.</summary>
    /// <param name="wall">Creates a wall along x from its length.</param>
    public Placed[] HalfWalls(Func<float, Prop> wall) =>
    [
        new(new(0, -HalfLength), wall((HalfWidth - Cut) * 2)),
        new(new(-HalfWidth, 0, 90), wall((HalfLength - Cut) * 2)),
        new(new(Cut / 2 - HalfWidth, Cut / 2 - HalfLength, 45), wall(Cut * MathF.Sqrt(2))),
        new(new(HalfWidth - Cut / 2, Cut / 2 - HalfLength, -45), wall(Cut * MathF.Sqrt(2))),
    ];
}
