using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Content;

/// <summary>What all vehicles have in common: their body, and the points that cameras and weapons aim at.</summary>
internal static class VehicleBase
{
    /// <summary>The height of the view rail that the cameras are tuned for; a tall chassis brings a higher one.</summary>
    public const float LowestView = 0.6f;

    public static SceneObject ViewRailAt(float height) => Rail(new ViewRail(), height, length: 1.6f);

    /// <summary>Low, so that a vehicle scrapes along a wall and does not stick to it.</summary>
    [Asset(VehicleCreator.VehicleMaterialPath)]
    private static PhysicsMaterial HullMaterial() => new(Friction: 0.15f);

    [Template(Path.VehicleBaseTemplate)]
    private static SceneObject Create()
    {
        var physicsModel = new SceneObject("PhysicsModel");
        var speedLines = BoostPivot(0, 0.6f, 3.5f);
        SceneObject[] flames = [BoostPivot(-0.4f, 0.05f, -1.9f), BoostPivot(0.4f, 0.05f, -1.9f)];
        SceneObject[] trails = [BoostPivot(-1, -0.1f, -1.6f), BoostPivot(1, -0.1f, -1.6f)];
        var effects = new VehicleVFXController
        {
            LowHpEffectParameters = VehicleEffects.SmokeLevels,
            SpeedLinesPivot = speedLines.Transform,
            SpeedFlamePivots = [.. flames.Select(pivot => pivot.Transform)],
            SpeedTrtailPivots = [.. trails.Select(pivot => pivot.Transform)],
        };
        return new SceneObject
        {
            Layer = Layers.Vehicle,
            Components =
            [
                // The same for every chassis: all drive alike, and differ by their stats.
                new RigidBody
                {
                    Mass = 1600,
                    InertiaSize = new(2.2f, 1.2f, 3.6f),
                    IsContinuous = true,
                    LevelsCrashes = true,
                    Interpolates = true,
                },
                new VehicleLoadingData { PhysicsModelRoot = physicsModel.Transform },
                new ModelRoot(),
                // The wheels make 21 RPM for each metre a second: the gears change at 4, 6.5 and 10 m/s.
                new FakeEngineController
                {
                    IsEnabled = false,
                    Gears = [new(0.65f), new(1.05f), new(1.6f), new(2.3f)],
                    UpShiftRPM = 130,
                    DownShiftRPM = 65,
                    RPMDamping = 6,
                },
            ],
            Children =
            [
                new VehicleView(),
                physicsModel,
                new SceneObject("Effects") { At = new(0.45f, 0.8f, -1.1f), Components = [effects] },
                new SceneObject("Boost") { Children = [speedLines, .. flames, .. trails] },
                ViewRailAt(LowestView),
                Rail(new AimRail(), height: 0.35f, length: 2.6f),
                AimPoints(new(0, 1.2f, 0), new(-0.8f, 0.4f, 1.4f), new(0.8f, 0.4f, 1.4f), new(-0.8f, 0.4f, -1.4f), new(0.8f, 0.4f, -1.4f)),
            ],
        };
    }

    /// <summary>Points backwards. All chassis are built on the same tub, so the same positions fit them all.</summary>
    private static SceneObject BoostPivot(float x, float y, float z) => new("BoostPivot") { At = new(x, y, z), Turned = new(0, 180, 0) };

    private static SceneObject Rail(BaseRail rail, float height, float length) => new(rail.GetType().Name)
    {
        At = new(0, height, 0),
        Components = [rail],
        Children = [new SceneObject("Start") { At = new(0, 0, -length / 2) }, new SceneObject("End") { At = new(0, 0, length / 2) }],
    };

    /// <summary>The tower and the corners, which may be visible when the centre is not.</summary>
    private static SceneObject AimPoints(params Vector3[] places)
    {
        SceneObject[] points = [.. places.Select(place => new SceneObject("AimPoint") { At = place })];
        var container = new AimTransformsContainer();
        container.SceneObject.Children = points;
        container.OnCollectTransforms();
        return container;
    }
}
