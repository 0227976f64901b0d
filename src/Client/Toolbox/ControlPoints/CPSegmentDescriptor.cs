namespace Brakmoor.Client.Toolbox;

/// <summary>The kind of a ring segment: an end cap on either side, or a middle piece.</summary>
public enum CPSegmentType
{
    None = 0,
    Left = 1,
    Center = 2,
    Right = 3,
}

/// <summary>One sample of the ground below a ring.</summary>
/// <param name="Angle">Degrees about the vertical axis.</param>
public readonly record struct CPSegmentPoint(CastHit Hit, float Angle)
{
    public Vector3 Position => Hit.Point;

    public Vector3 Normal => Hit.Normal;
}

/// <summary>One segment of a ring.</summary>
/// <param name="Points">Its left end, its centre and its right end.</param>
public sealed record CPSegmentDescriptor(CPSegmentType SegmentType, CPSegmentPoint[] Points, bool IsValid = true);
