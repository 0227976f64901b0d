using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A map's terrain as functions of x and z: its height, its border, and how worn it is.</summary>
public abstract class Land
{
    /// <summary>The collider reaches this far beyond <see cref="Half"/>.</summary>
    public const float Margin = 2 * LandMesh.Step;

    /// <summary>Half the width and half the length of the rectangle around the drivable area.</summary>
    public abstract Vector2 Half { get; }

    /// <summary>The larger of the two halves.</summary>
    public float Reach => MathF.Max(Half.X, Half.Y);

    /// <summary>The centre line of each road.</summary>
    public GroundLine[] Roads { get; init; } = [];

    /// <summary>Where wheels have worn the grass away.</summary>
    public Clearing[] Yards { get; init; } = [];

    /// <summary>The footings of buildings and whatever else must be level and free of plants.</summary>
    public Footprint[] Flats { get; init; } = [];

    public abstract float Height(float x, float z);

    /// <summary>Returns the distance beyond the border; negative inside.</summary>
    public abstract float Outside(float x, float z);

    /// <summary>Returns null for a map whose props carry all that is driven on.</summary>
    public virtual Collider? CreateCollider()
    {
        // Whole steps from the origin, so that its triangles are those of the LandMesh.
        var steps = Vector2.Round((Half + new Vector2(Margin)) / LandMesh.Step, MidpointRounding.ToPositiveInfinity);
        return MeshCollider.Terrain(steps * LandMesh.Step * 2, LandMesh.Step, Height);
    }

    /// <summary>Returns a generator that scatters layers over the land inside the border.</summary>
    public EnvironmentGenerator Scatter(params EnvironmentGeneratorLayer[] layers) => new(Half, Height)
    {
        Layers = [.. layers.Select(layer => layer with { LayerMask = (x, z) => Outside(x, z) > 0 ? 0 : layer.LayerMask(x, z) })],
    };

    public Vector3 On(float x, float z, float above = 0) => new(x, Height(x, z) + above, z);

    public Vector3 Normal(float x, float z)
    {
        const float step = 0.6f;
        return new Vector3(Height(x - step, z) - Height(x + step, z), step * 2, Height(x, z - step) - Height(x, z + step)).Normalized();
    }

    /// <summary>Returns the distance to the edge of the nearest flat; 0 on it.</summary>
    public float FlatDistance(float x, float z)
    {
        float nearest = float.MaxValue;
        foreach (ref readonly var flat in Flats.AsSpan())
            nearest = MathF.Min(nearest, flat.DistanceTo(x, z));
        return nearest;
    }

    /// <summary>Returns the distance to the centre line of the nearest road.</summary>
    public float RoadDistance(float x, float z) => GroundLine.DistanceToNearest(Roads, x, z);

    /// <summary>Returns 1 in a yard and 0 outside, with a ragged edge between.</summary>
    public float Yard(float x, float z)
    {
        float ragged = (Patches(x, z) - 0.5f) * 9, max = 0;
        foreach (var yard in Yards)
            max = MathF.Max(max, 1 - MathX.SmoothStep(yard.Radius * 0.55f, yard.Radius * 1.1f, yard.DistanceTo(x, z) + ragged));
        return max;
    }

    /// <summary>Returns how far the grass is worn away, 0 to 1.</summary>
    public float Bare(float x, float z) => Bare(Yard(x, z), RoadDistance(x, z), Patches(x, z), Speckles(x, z));

    /// <summary>Whether plants can grow here undisturbed.</summary>
    public bool IsWild(float x, float z) =>
        RoadDistance(x, z) > 4.6f && FlatDistance(x, z) > 0 && Yards.All(yard => yard.DistanceTo(x, z) >= yard.Radius);

    /// <summary>Scatters tufts of grass. A smaller share yields a subset of a larger one, so that the levels of detail agree.</summary>
    /// <param name="density">Tufts per square metre where the chance is 1.</param>
    public IEnumerable<ScatteredObject> Tufts(float density, float share, Func<float, float, float> chance)
    {
        var grass = new EnvironmentGeneratorLayer("Grass")
        {
            Density = density,
            MaxObjects = int.MaxValue,
            ScaleDistortion = 0.42f,
            Depth = 0.02f,
            LayerMask = chance,
        };
        var tufts = Scatter(grass).Generate().ToList();
        return tufts.Take((int)(tufts.Count * share));
    }

    /// <summary>Noise that changes within a few metres.</summary>
    internal static float Patches(float x, float z) => Noise.Cloud(x * 0.35f, z * 0.35f, octaves: 3, seed: 12);

    /// <summary>Noise that changes within half a metre.</summary>
    internal static float Speckles(float x, float z) => Noise.Cloud(x * 2.1f, z * 2.1f, octaves: 3, seed: 13);

    internal static float Bare(float yard, float roadDistance, float patches, float speckles) =>
        MathF.Max(yard, 1 - MathX.SmoothStep(2.6f, 4, roadDistance + (patches - 0.5f) * 1.5f + (speckles - 0.5f) * 1.4f));
}
