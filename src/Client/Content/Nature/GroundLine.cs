namespace Brakmoor.Client.Content;

/// <summary>A polyline of (x, z) points: a road, a stream, a wall or a border.</summary>
public sealed class GroundLine
{
    private readonly Vector2[] _points;
    private readonly float[] _distances;

    /// <summary>A closed line repeats its first point at the end.</summary>
    public GroundLine(params Vector2[] points)
    {
        _points = points;
        _distances = new float[points.Length];
        for (int i = 1; i < points.Length; i++)
            _distances[i] = _distances[i - 1] + Vector2.Distance(points[i - 1], points[i]);
    }

    public IReadOnlyList<Vector2> Points => _points;
    public float Length => _distances[^1];

    private bool IsClosed => _points[0] == _points[^1];

    public static float DistanceToNearest(GroundLine[] lines, float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (var line in lines)
            nearest = MathF.Min(nearest, line.DistanceTo(x, z));
        return nearest;
    }

    /// <summary>Returns the line with every corner cut off.</summary>
    public GroundLine Rounded()
    {
        Vector2[] cut = [.. _points.Zip(_points.Skip(1)).SelectMany(Quarters)];
        return IsClosed ? new([.. cut, cut[0]]) : new([_points[0], .. cut[1..^1], _points[^1]]);

        static Vector2[] Quarters((Vector2 From, Vector2 To) segment) =>
            [Vector2.Lerp(segment.From, segment.To, 0.25f), Vector2.Lerp(segment.From, segment.To, 0.75f)];
    }

    /// <summary>Returns the point at a distance from the start.</summary>
    public Vector2 At(float distance)
    {
        distance = IsClosed ? MathX.Repeat(distance, Length) : MathX.Clamp(distance, 0, Length);
        int found = Array.BinarySearch(_distances, distance), next = Math.Clamp(found < 0 ? ~found : found, 1, _points.Length - 1);
        return Vector2.Lerp(_points[next - 1], _points[next], MathX.InverseLerp(_distances[next - 1], _distances[next], distance));
    }

    /// <summary>The unit vector to the right of the line, smoothed over a few metres.</summary>
    public Vector2 RightAt(float distance)
    {
        var forward = (At(distance + 3) - At(distance - 3)).Normalized();
        return new Vector2(forward.Y, -forward.X);
    }

    /// <summary>Returns the other team's counterpart: rotated half a turn around the origin.</summary>
    public GroundLine Opposite() => new([.. _points.Select(point => -point)]);

    public Vector2 Nearest(Vector2 point)
    {
        var nearest = _points[0];
        float minDistance = float.MaxValue;
        for (int i = 1; i < _points.Length; i++)
        {
            var segment = _points[i] - _points[i - 1];
            float along = MathX.Clamp01(Vector2.Dot(point - _points[i - 1], segment) / segment.LengthSquared());
            var candidate = _points[i - 1] + segment * along;
            float distance = Vector2.DistanceSquared(point, candidate);
            if (distance >= minDistance)
                continue;

            nearest = candidate;
            minDistance = distance;
        }
        return nearest;
    }

    public float DistanceTo(float x, float z) => Vector2.Distance(new(x, z), Nearest(new(x, z)));

    /// <summary>Whether a closed line encloses the point.</summary>
    public bool Contains(float x, float z)
    {
        bool isInside = false;
        for (int i = 1; i < _points.Length; i++)
        {
            Vector2 from = _points[i - 1], to = _points[i];
            if (from.Y > z != to.Y > z && x < float.Lerp(from.X, to.X, (z - from.Y) / (to.Y - from.Y)))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>Cuts the line into straight pieces no longer than the given length. Each spot's x axis runs along its piece.</summary>
    public IEnumerable<(Spot At, float Length)> Pieces(float maxLength)
    {
        int count = (int)MathF.Ceiling(Length / maxLength);
        for (int i = 0; i < count; i++)
        {
            Vector2 from = At(Length * i / count), to = At(Length * (i + 1) / count), middle = (from + to) / 2;
            yield return (new Spot(middle.X, middle.Y, (to - from).OnGround().Heading() - 90), Vector2.Distance(from, to));
        }
    }
}
