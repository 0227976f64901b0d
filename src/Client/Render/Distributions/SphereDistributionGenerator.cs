using Brakmoor.Client.Battle.Vehicles;

namespace Brakmoor.Client.Render;

/// <summary>Spreads points over the unit sphere in rings of latitude, from the lower pole up.</summary>
public sealed class SphereDistributionGenerator : DistributionGenerator
{
    private readonly List<SphereDistributionLayer> _DistributionLayers = [];
    private readonly List<Vector3> _GlobalPointArray = [];

    /// <summary>The rings between the poles.</summary>
    public int N { get; init; } = 5;

    /// <summary>The points on the equator.</summary>
    public int K { get; init; } = 15;

    public int PointsCount => _GlobalPointArray.Count;

    public override void OnGenerate()
    {
        _DistributionLayers.Clear();
        _GlobalPointArray.Clear();
        Utils.ClearChildren(SceneObject, immediate: true);
        for (int layer = 0; layer <= N + 1; layer++)
            AddLayer(MathF.Sin(layer * (MathF.PI / (N + 1)) - MathF.PI / 2), SpawnLayerHost(layer));
    }

    /// <summary>Returns a configuration with the generated points.</summary>
    public SphereDistributionConfig OnSaveToSO() => new(N, K, [.. _DistributionLayers], [.. _GlobalPointArray]);

    /// <summary>Looks a random direction up among the generated points, and logs the result beside its network code.</summary>
    public void OnCheck()
    {
        int index = OnSaveToSO().IndexOf(World.Stage.Random.OnUnitSphere());
        int layer = _DistributionLayers.FindLastIndex(ring => ring.StartIndex <= index), start = _DistributionLayers[layer].StartIndex;
        byte code = NetworkUtils.EncodeNormalizedVector(_GlobalPointArray[index]);
        EngineLog.Info($"LayerIndex:{layer} PointIndex:{index - start} LayerStartIndex:{start} GlobalIndex:{index} decoded:{code}");
    }

    private void AddLayer(float height, SceneObject host)
    {
        float radius = MathF.Sqrt(MathF.Max(1 - height * height, 0));
        int count = Math.Max((int)MathF.Round(radius * K), 1);
        _DistributionLayers.Add(new SphereDistributionLayer(count, PointsCount));
        for (int i = 0; i < count; i++)
        {
            var point = Quaternion.Yaw(360f / count * i).Rotate(new Vector3(0, height, radius));
            SpawnView(point, host, PointsCount);
            _GlobalPointArray.Add(point);
        }
    }
}
