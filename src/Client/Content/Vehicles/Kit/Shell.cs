using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A symmetrical wedge with cut corners, defined by its side outline. Its faces are available as patches.</summary>
/// <param name="outline">Points (z, y): along the floor from back to front, then back over the top.</param>
/// <param name="halfWidth">At its widest.</param>
/// <param name="lean">How far each flank draws in for every metre upwards.</param>
/// <param name="taper">How far each flank draws in for every metre forwards; below 0, backwards.</param>
/// <param name="cut">How wide the cut between the flanks and the other faces is.</param>
internal sealed class Shell(Vector2[] outline, float halfWidth, float lean, float taper, float cut)
{
    private const float FlankMargin = 0.05f, SmallestCutFromAfar = 0.1f;

    private readonly float _widestHeight = lean >= 0 ? outline.Min(point => point.Y) : outline.Max(point => point.Y);
    private readonly float _widestPlace = taper >= 0 ? outline.Min(point => point.X) : outline.Max(point => point.X);

    /// <summary>The front face between two heights.</summary>
    public Patch Front(float low, float high) => Between(new(Crossings(low).Max(), low), new(Crossings(high).Max(), high), Vector3.UnitZ);

    public Patch Back(float low, float high) => Between(new(Crossings(low).Min(), low), new(Crossings(high).Min(), high), -Vector3.UnitZ);

    /// <summary>The top face between two z positions.</summary>
    public Patch Deck(float rear, float front) => Between(new(rear, TopAt(rear)), new(front, TopAt(front)), Vector3.UnitY);

    /// <summary>
    /// The right flank between two heights. Where the flank ends short of the given range, the patch follows the outline.
    /// </summary>
    public Patch Flank(float low, float high, float rear = float.MinValue, float front = float.MaxValue)
    {
        float margin = cut * 1.4f + FlankMargin;
        return new Patch(RearAt(low), FrontAt(low), FrontAt(high), RearAt(high), new Vector3(1, lean, taper).Normalized());

        Vector3 RearAt(float y) => OnFlank(new(MathF.Max(rear, Crossings(y).Min() + margin), y), 0);

        Vector3 FrontAt(float y) => OnFlank(new(MathF.Min(front, Crossings(y).Max() - margin), y), 0);
    }

    public void Build(MeshBuilder model)
    {
        if (cut == 0 || model.IsFar && cut < SmallestCutFromAfar)
        {
            Vector3[] edge = [.. outline.Select(point => OnFlank(point, 0))];
            model.Loft([Mirror(edge), edge], 0.025f);
            return;
        }

        Vector3[] rim = [.. outline.Select(point => OnFlank(point, cut))];
        Vector3[] flank = [.. outline.Select((_, i) => OnFlank(DrawnIn(i), 0))];
        model.Loft([Mirror(flank), Mirror(rim), rim, flank], 0.016f);
    }

    private static Vector3[] Mirror(Vector3[] points) => [.. points.Select(point => point with { X = -point.X })];

    private Vector3 OnFlank(Vector2 point, float inwards) =>
        new(halfWidth - (point.Y - _widestHeight) * lean - (point.X - _widestPlace) * taper - inwards, point.Y, point.X);

    private Patch Between(Vector2 low, Vector2 high, Vector3 seenFrom)
    {
        Vector3 lowEnd = OnFlank(low, cut), highEnd = OnFlank(high, cut);
        var normal = Vector3.Cross(Vector3.UnitX, highEnd - lowEnd).Normalized();
        normal *= MathX.Sign(Vector3.Dot(normal, seenFrom));
        return new Patch(lowEnd with { X = -lowEnd.X }, lowEnd, highEnd, highEnd with { X = -highEnd.X }, normal);
    }

    /// <summary>A corner of the outline, moved inwards so that both its edges draw in by the cut.</summary>
    private Vector2 DrawnIn(int corner)
    {
        Vector2 before = Inwards(corner + outline.Length - 1), after = Inwards(corner);
        return outline[corner] + (before + after) * cut / MathF.Max(0.4f, 1 + Vector2.Dot(before, after));

        Vector2 Inwards(int edge)
        {
            var along = (outline[(edge + 1) % outline.Length] - outline[edge % outline.Length]).Normalized();
            return new Vector2(-along.Y, along.X);
        }
    }

    private IEnumerable<float> Crossings(float y) => Cuts(outline, y);

    private float TopAt(float z) => Cuts([.. outline.Select(point => new Vector2(point.Y, point.X))], z).Max();

    /// <summary>The x of each point where an outline crosses a y.</summary>
    private static IEnumerable<float> Cuts(Vector2[] points, float y) =>
        from i in Enumerable.Range(0, points.Length)
        let start = points[i]
        let end = points[(i + 1) % points.Length]
        where start.Y != end.Y && (start.Y - y) * (end.Y - y) <= 0
        select float.Lerp(start.X, end.X, (y - start.Y) / (end.Y - start.Y));
}
