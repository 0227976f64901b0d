using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Render;

/// <summary>A circle of evenly spaced points, the first of them at the top.</summary>
/// <param name="PointsCount">With a fraction, the last gap is smaller than the others.</param>
public readonly record struct CircleLayer(float Radius, float PointsCount);

/// <summary>Places points on concentric circles.</summary>
public sealed class CircleDistributionGenerator(params CircleLayer[] circleLayers) : DistributionGenerator
{
    private readonly List<Vector2> _PointsList = [];

    public override void OnGenerate()
    {
        _PointsList.Clear();
        Utils.ClearChildren(SceneObject, immediate: true);
        foreach (var (index, layer) in circleLayers.Index())
        {
            var host = SpawnLayerHost(index);
            for (int i = 0; i < layer.PointsCount; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.Tau / layer.PointsCount * i);
                var point = new Vector2(-sine, cosine) * layer.Radius;
                SpawnView(new Vector3(point, 0), host, _PointsList.Count);
                _PointsList.Add(point);
            }
        }
    }

    /// <summary>Returns a pellet pattern with the generated points.</summary>
    public ShotgunDistributionConfig OnSaveToSO() => new([.. _PointsList]);
}
