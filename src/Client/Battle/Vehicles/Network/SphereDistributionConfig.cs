namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>One ring of latitude among the points of the sphere.</summary>
public readonly record struct SphereDistributionLayer(int PointsCount, int StartIndex);

/// <summary>Points spread over the unit sphere in rings, so that a direction can be sent as an index.</summary>
public sealed class SphereDistributionConfig : SingletonConfigAsset<SphereDistributionConfig>
{
    private readonly List<SphereDistributionLayer> _DistributionLayers = [];
    private readonly List<Vector3> _GlobalPointArray = [];

    private SphereDistributionConfig(int rings, int pointsOnEquator)
    {
        N = rings;
        K = pointsOnEquator;
        for (int layer = 0; layer <= N + 1; layer++)
            AddLayer(MathF.Sin(layer * LayerAngle - MathF.PI / 2));
    }

    /// <summary>The rings between the poles.</summary>
    public int N { get; }

    /// <summary>The points on the equator.</summary>
    public int K { get; }

    /// <summary>From the lower pole up.</summary>
    public IReadOnlyList<SphereDistributionLayer> DistributionLayers => _DistributionLayers;

    public IReadOnlyList<Vector3> GlobalPointArray => _GlobalPointArray;

    private float LayerAngle => MathF.PI / (N + 1);

    /// <summary>The nearest point on the nearest ring.</summary>
    public int IndexOf(Vector3 direction)
    {
        direction = direction.Normalized();
        var layer = _DistributionLayers[(int)MathF.Round((MathF.Asin(MathX.Clamp(direction.Y, -1, 1)) + MathF.PI / 2) / LayerAngle)];
        float turns = MathX.Repeat(direction.Heading(), 360) / 360;
        return layer.StartIndex + (int)MathF.Round(turns * layer.PointsCount) % layer.PointsCount;
    }

    /// <summary>248 points, 13 degrees apart: about as many as a byte can index.</summary>
    [Asset("Config/" + nameof(SphereDistributionConfig))]
    private static SphereDistributionConfig Shipped() => new(rings: 13, pointsOnEquator: 28);

    private void AddLayer(float height)
    {
        float radius = MathF.Sqrt(MathF.Max(1 - height * height, 0));
        int count = Math.Max((int)MathF.Round(radius * K), 1);
        _DistributionLayers.Add(new SphereDistributionLayer(count, _GlobalPointArray.Count));
        for (int point = 0; point < count; point++)
            _GlobalPointArray.Add(Quaternion.Yaw(360f / count * point).Rotate(new Vector3(0, height, radius)));
    }
}
