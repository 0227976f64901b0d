using Brakmoor.Client.Battle.Vehicles;

namespace Brakmoor.Client.Toolbox;

/// <summary>Shows a Fibonacci lattice on the unit sphere. The key L picks a random direction and encodes it as the network does.</summary>
/// <param name="pointPref">Creates the ball that marks a point.</param>
public sealed class TestSphere(int pointsNum, Func<SceneObject> pointPref) : Component
{
    private const float GoldenAngle = 2.3999631f, PointScale = 0.05f;

    public SceneObject? PointRand { get; private set; }

    public int PointIndex { get; private set; } = -1;

    protected override void OnStart()
    {
        for (int index = 0; index < pointsNum; index++)
        {
            float height = -1 + (2f * index + 1) / pointsNum;
            float radius = MathF.Sqrt(1 - height * height);
            var (sin, cos) = MathF.SinCos((index + 1) % pointsNum * GoldenAngle);
            var point = new Vector3(radius * cos, height, radius * sin);
            AddPoint().Transform.Position = point;
            EngineLog.Info($"{point.Length()}");
        }
    }

    protected override void OnUpdate()
    {
        if (!World.Input.WasPressed(Key.L))
            return;

        var direction = World.Random.InsideUnitSphere().Normalized();
        PointRand ??= AddPoint();
        PointRand.Transform.Position = direction;
        PointIndex = NetworkUtils.EncodeNormalizedVector(direction);
    }

    private SceneObject AddPoint()
    {
        var point = World.Add(pointPref());
        point.Transform.LocalScale = new Vector3(PointScale);
        return point;
    }
}
