using Brakmoor.Engine.Navigation;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>A bot's most recently planned path.</summary>
internal sealed class Route
{
    /// <summary>A corner closer than this along the path counts as passed (m).</summary>
    public const float LookAhead = 2;

    /// <summary>Search radii for the nearest point on the navigation mesh, cheapest first.</summary>
    private static readonly float[] SampleDistances = [10, 30, 100];

    private readonly NavPath _path = new();

    public Vector3 Start { get; private set; }

    /// <summary>The destination, moved onto drivable ground if it was not.</summary>
    public Vector3 End { get; private set; }

    /// <summary>−1 if the path does not reach its end.</summary>
    public float Length { get; private set; }

    /// <summary>The corner to head for, rotated around the start when the vehicle needs room to turn.</summary>
    public Vector3 NextCorner { get; private set; }

    public bool IsNextCornerLast { get; private set; }

    /// <summary>Returns whether a path was found.</summary>
    public bool Plan(Navigator navigation, Motion from, Vector3 to)
    {
        Start = from.Place;
        End = to;
        if (!navigation.FindPath(Start, End, _path))
        {
            Start = OntoMesh(navigation, from.Place);
            End = OntoMesh(navigation, to);
            navigation.FindPath(Start, End, _path);
        }

        var corners = _path.Corners;
        if (corners.Count < 2)
            return false;

        int next = 0;
        for (float left = LookAhead; left > 0 && next < corners.Count - 1; next++)
            left -= Vector3.Distance(corners[next], corners[next + 1]);

        NextCorner = Start + Quaternion.Yaw(Swerve.Choose(navigation, corners, next, from)).Rotate(corners[next] - Start);
        IsNextCornerLast = next == corners.Count - 1;
        Length = Utils.GetLength(_path);
        return true;
    }

    private static Vector3 OntoMesh(Navigator navigation, Vector3 place)
    {
        foreach (float distance in SampleDistances)
        {
            if (navigation.FindNearest(place, distance, out var point))
                return point.Position;
        }
        return place;
    }
}
