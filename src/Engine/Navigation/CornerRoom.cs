namespace Brakmoor.Engine.Navigation;

/// <summary>Moves the corners of a path away from the walls: agents cut into turns and swing out of them.</summary>
internal sealed class CornerRoom(NavMesh mesh)
{
    /// <summary>In metres; a corner moves at most to the middle of the passage.</summary>
    private const float Room = 2.5f;

    /// <summary>The position that a corner can move to. Its polygon is −1 if it stays.</summary>
    private readonly record struct Spot(Vector2 Place, int Polygon);

    private static readonly Spot Stays = new(default, -1);

    private readonly List<Spot> _found = [], _taken = [];

    public void Widen(List<Vector3> corners)
    {
        for (int i = corners.Count - 2; i > 0; i--)
            if (Away(corners, i).Length() < 0.001f)
                corners.RemoveAt(i);   // hardly a corner

        _found.Clear();
        _taken.Clear();
        for (int i = 0; i < corners.Count; i++)
            _found.Add(i > 0 && i < corners.Count - 1 ? FindSpot(corners, i) : Stays);
        for (int i = 0; i < corners.Count; i++)
        {
            bool fits = _found[i].Polygon >= 0 && Fits(_found[i], _found[i - 1]) && Fits(_found[i], _found[i + 1]);
            _taken.Add(fits ? _found[i] : Stays);
        }

        for (int i = 1; i < corners.Count - 1; i++)
        {
            if (_taken[i].Polygon < 0 || !IsSpur(corners, i, i - 1) && !IsSpur(corners, i, i + 1))
                continue;

            _taken[i] = Stays;
            i = 0;   // its neighbours may stick out now
        }
        for (int i = 1; i < corners.Count - 1; i++)
            if (_taken[i] is { Polygon: >= 0 } spot)
                corners[i] = new(spot.Place.X, mesh.HeightAt(spot.Polygon, spot.Place), spot.Place.Y);
    }

    /// <summary>Searches for a position from which both neighbours are visible.</summary>
    private Spot FindSpot(List<Vector3> corners, int i)
    {
        var away = Away(corners, i).Normalized();
        float room = MathF.Min(Room, MathF.Min(Vector3.Distance(corners[i], corners[0]), Vector3.Distance(corners[i], corners[^1])));
        if (!mesh.FindNearest(corners[i] + 0.05f * new Vector3(away.X, 0, away.Y), 0.5f, out var near))
            return Stays;

        int polygon = near.Polygon;
        var start = Flat(near.Position);
        var wall = mesh.Walk(ref polygon, start, start + 2 * room * away);
        polygon = near.Polygon;
        var spot = new Spot(mesh.Walk(ref polygon, start, (start + wall) / 2), polygon);
        return Sees(spot, Flat(corners[i - 1])) && Sees(spot, Flat(corners[i + 1])) ? spot : Stays;
    }

    private bool Fits(Spot spot, Spot neighbour) => neighbour.Polygon < 0 || Sees(spot, neighbour.Place);

    private bool Sees(Spot spot, Vector2 place)
    {
        int polygon = spot.Polygon;
        return Vector2.Distance(mesh.Walk(ref polygon, spot.Place, place), place) < 0.01f;
    }

    /// <summary>Whether a corner would move farther than its distance from a neighbour that stays.</summary>
    private bool IsSpur(List<Vector3> corners, int i, int neighbour) =>
        _taken[neighbour].Polygon < 0
        && Vector2.Distance(_taken[i].Place, Flat(corners[i])) > Vector3.Distance(corners[i], corners[neighbour]) + 0.1f;

    /// <summary>Points away from the wall that a path bends around; the longer, the sharper the bend.</summary>
    private static Vector2 Away(List<Vector3> corners, int i) =>
        Direction(corners[i - 1], corners[i]) + Direction(corners[i + 1], corners[i]);

    private static Vector2 Direction(Vector3 from, Vector3 to)
    {
        var way = Flat(to) - Flat(from);
        return way.Length() > 0.001f ? way.Normalized() : default;
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
