namespace Brakmoor.Engine.Rendering;

/// <summary>Where particles start and which way they fly, in their system's own space.</summary>
/// <param name="Angle">Maximum angle from the z axis in degrees: 0 is a jet, 90 a hemisphere, 180 a sphere.</param>
/// <param name="Radius">How far from the middle they may start.</param>
public readonly record struct EmissionShape(float Angle, float Radius = 0)
{
    /// <summary>Squashes the cone or ball, directions included; with a y of 0 a ball is a ring.</summary>
    public Vector3 Scale { get; init; } = Vector3.One;

    /// <summary>The size of a box in which particles start; for rain and snow.</summary>
    public Vector3 Box { get; init; }

    public static EmissionShape Cone(float angle, float radius = 0) => new(angle, radius);

    public static EmissionShape Ball(float radius = 0) => new(180, radius);

    internal (Vector3 Position, Vector3 Direction) Sample(RandomSource random)
    {
        float ahead = random.Range(MathF.Cos(Angle * MathX.Deg2Rad), 1);
        var direction = new Vector3(random.OnUnitCircle() * MathF.Sqrt(MathF.Max(0, 1 - ahead * ahead)), ahead);
        var start = Angle < 90 ? new Vector3(random.InsideUnitCircle(), 0) : direction * MathF.Sqrt(random.Value());
        var inBox = new Vector3(random.Value(), random.Value(), random.Value()) - new Vector3(0.5f);
        return (start * Radius * Scale + inBox * Box, (direction * Scale).Normalized());
    }
}
