using Brakmoor.Client.Render;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>One ring of latitude among the points of the sphere.</summary>
public readonly record struct SphereDistributionLayer(int PointsCount, int StartIndex);

/// <summary>Points spread over the unit sphere in rings, so that a direction can be sent as an index.</summary>
public sealed class SphereDistributionConfig(
    int rings, int pointsOnEquator, IReadOnlyList<SphereDistributionLayer> layers, IReadOnlyList<Vector3> points)
    : SingletonConfigAsset<SphereDistributionConfig>
{
    /// <summary>The rings between the poles.</summary>
    public int N => rings;

    /// <summary>The points on the equator.</summary>
    public int K => pointsOnEquator;

    /// <summary>From the lower pole up.</summary>
    public IReadOnlyList<SphereDistributionLayer> DistributionLayers => layers;

    public IReadOnlyList<Vector3> GlobalPointArray => points;

    private float LayerAngle => MathF.PI / (N + 1);

    /// <summary>The nearest point on the nearest ring.</summary>
    public int IndexOf(Vector3 direction)
    {
        direction = direction.Normalized();
        var layer = layers[(int)MathF.Round((MathF.Asin(MathX.Clamp(direction.Y, -1, 1)) + MathF.PI / 2) / LayerAngle)];
        float turns = MathX.Repeat(direction.Heading(), 360) / 360;
        return layer.StartIndex + (int)MathF.Round(turns * layer.PointsCount) % layer.PointsCount;
    }

    /// <summary>248 points, 13 degrees apart: about as many as a byte can index.</summary>
    [Asset("Config/" + nameof(SphereDistributionConfig))]
    private static SphereDistributionConfig Shipped()
    {
        var generator = new SphereDistributionGenerator { N = 13, K = 28 };
        generator.OnGenerate();
        return generator.OnSaveToSO();
    }
}
