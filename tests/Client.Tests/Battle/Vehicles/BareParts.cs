using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using Path = QV.Common.Path;

namespace Brakmoor.Client.Tests.Battle.Vehicles;

/// <summary>A chassis and one suspension of each kind, without meshes, in the dimensions that the driving values were tuned for.</summary>
internal static class BareParts
{
    public const string Chassis = "bare", Weapon = "bare_gun";
    public const string FourWheels = "bare_4x4", SixWheels = "bare_6x6", Tracks = "bare_tank", Legs = "bare_legs";
    public const float HullLength = 3.5f;

    private const float Radius = 0.45f, WheelHeight = -0.35f, LegHeight = 1.2f;

    private static readonly Vector2[] TwoAxles = [new(0.95f, -1.2f), new(0.95f, 1.2f)];
    private static readonly Vector2[] ThreeAxles = [new(1, -1.45f), new(1, 0), new(1, 1.45f)];
    private static readonly Vector2[] FourAxles = [new(1, -1.4f), new(1, -0.47f), new(1, 0.47f), new(1, 1.4f)];

    public static void AddTo(ResourceStore resources, Definitions tables)
    {
        tables.ChassisDefDict[Chassis] = new ChassisDef();
        tables.WeaponDefDict[Weapon] = new WeaponDef();
        resources.AddTemplate(Path.FindChassis(Chassis), CreateChassis);
        resources.AddTemplate(Path.FindWeaponPlatform(Chassis), CreateTower);
        resources.AddTemplate(Path.FindWeapon(Weapon), CreateWeapon);
        Add(FourWheels, SuspensionType.suspension_4x4, () => WheeledPlatform(TwoAxles), () => Wheels(2));
        Add(SixWheels, SuspensionType.suspension_6x6, () => WheeledPlatform(ThreeAxles), () => Wheels(3));
        Add(Tracks, SuspensionType.suspension_tank, TrackedPlatform, CreateTracks);
        Add(Legs, SuspensionType.suspension_legs, LeggedPlatform, CreateLegs);

        void Add(string id, SuspensionType kind, Func<SceneObject> platform, Func<SceneObject> suspension)
        {
            resources.AddTemplate(Path.FindPlatform(Chassis, kind.ToString()), platform);
            AddSuspension(resources, tables, id, kind, suspension, new SuspensionSetupData());
        }
    }

    public static void AddSuspension(
        ResourceStore resources, Definitions tables, string id, SuspensionType kind, Func<SceneObject> build, SuspensionSetupData setup)
    {
        tables.SuspensionDefDict[id] = new SuspensionDef { SuspensionType = kind };
        resources.AddTemplate(Path.FindSuspension(id), build);
        resources.AddAsset(Path.FindSuspensionSetup(id), () => new SuspensionSetupConfig(setup));
    }

    /// <summary>All wheels are at the origin: only a platform positions them.</summary>
    public static SceneObject Wheels(int axles)
    {
        var markers = WheelMarkers(new Vector2[axles]);
        foreach (var wheel in markers.WheelsViews)
            wheel.SceneObject.AddComponent<WheelView>();
        return Part(markers.CenterPosition, new SuspensionView(), markers);
    }

    private static SceneObject CreateChassis()
    {
        Vector3[] corner = [new(0.9f, -0.15f, 0.8f), new(1, -0.05f, 1), new(1, 0.6f, 1), new(0.8f, 0.75f, 0.85f)];
        var points = from x in (float[])[-1.05f, 1.05f]
                     from z in (float[])[-HullLength / 2, HullLength / 2]
                     from point in corner
                     select point * new Vector3(x, 1, z);
        var (hull, pivot) = (new HullCollider([.. points]), new SceneObject { At = new(0, 0.75f, 0) });
        var view = new ChassisView { Collider = hull, WeaponPlatformPivot = pivot.Transform };
        return new SceneObject { Layer = Layers.Vehicle, Components = [view, hull], Children = [pivot] };
    }

    private static SceneObject CreateTower()
    {
        SceneObject[] slots = [new() { At = new(-0.5f, 0, 0) }, new() { At = new(0.5f, 0.2f, 0) }];
        var tilt = new SceneObject { At = new(0, 0.3f, 0), Children = slots };
        var turn = new SceneObject { Children = [tilt] };
        var tower = new WeaponPlatformController
        {
            VerticalJoint = turn.Transform,
            HorizontalJoint = tilt.Transform,
            WeaponsRoot = [.. slots.Select(slot => slot.Transform)],
        };
        return new SceneObject { Components = [tower], Children = [turn] };
    }

    private static SceneObject CreateWeapon()
    {
        var muzzle = new SceneObject { At = Vector3.UnitZ };
        return new SceneObject { Components = [new TurretView { ShootTransform = muzzle.Transform }], Children = [muzzle] };
    }

    private static SceneObject WheeledPlatform(Vector2[] axles)
    {
        var markers = WheelMarkers(axles);
        var settings = new VehicleWheelsConstructionSettings { Transforms = markers, WheelRadius = Radius };
        return Part(markers.CenterPosition, new PlatformView(), markers, settings);
    }

    private static SceneObject TrackedPlatform()
    {
        var markers = TrackMarkers(FourAxles);
        return Part(markers.CenterPosition, new PlatformView(), markers, new VehicleTankConstructionSettings { Transforms = markers });
    }

    private static SceneObject CreateTracks()
    {
        var markers = TrackMarkers(new Vector2[FourAxles.Length]);
        var view = new TankSuspensionView { LeftTrack = Track(Side.Left), RightTrack = Track(Side.Right) };
        return Part(markers.CenterPosition, view, markers);

        TankTrackView Track(Side side)
        {
            var wheels = markers.WheelsViews.Where(wheel => wheel.WheelSide == side);
            List<TankWheelView> views = [.. wheels.Select(wheel => wheel.SceneObject.AddComponent<TankWheelView>())];
            var idlerRoot = markers.CenterPosition.SceneObject.AddChild(new SceneObject());
            views.Insert(1, idlerRoot.AddChild(new TankWheelView { InterpolatedView = true }));
            return markers.CenterPosition.SceneObject.AddChild(new TankTrackView { TrackSpeedCoeff = 1, TrackWheelViews = views });
        }
    }

    private static SceneObject LeggedPlatform()
    {
        var markers = LegMarkers(TwoAxles);
        return Part(markers.CenterPosition, new PlatformView(), new VehicleLegsConstructionSettings { Transforms = markers });
    }

    private static SceneObject CreateLegs()
    {
        var markers = LegMarkers(new Vector2[2]);
        foreach (var leg in markers.LegsPositions)
            leg.WheelTransform = leg.SceneObject.AddChild(new SceneObject { At = new(0, Radius - LegHeight - WheelHeight, 0) }).Transform;
        var view = new LegsSuspensionView { ParameterDamping = 10, LinearSpeedAnimationCoeff = 0.2f, AngularSpeedAnimationCoeff = 1 };
        return Part(markers.CenterPosition, view, markers);
    }

    private static VehicleWheelsTransforms WheelMarkers(Vector2[] axles)
    {
        var centre = new CenterPosition();
        return new() { CenterPosition = centre, WheelsViews = Markers<WheelPosition>(centre, axles) };
    }

    private static VehicleTankTransforms TrackMarkers(Vector2[] axles)
    {
        var centre = new CenterPosition();
        return new() { CenterPosition = centre, TankWheelsPositions = Markers<TankWheelPosition>(centre, axles) };
    }

    private static VehicleLegsTransforms LegMarkers(Vector2[] axles)
    {
        var centre = new CenterPosition();
        return new() { CenterPosition = centre, Height = LegHeight, LegsPositions = Markers<LegPosition>(centre, axles) };
    }

    private static List<T> Markers<T>(CenterPosition centre, Vector2[] axles) where T : PartMarker, new() =>
    [
        .. from axle in axles.Index()
           from side in (Side[])[Side.Left, Side.Right]
           let root = new SceneObject { At = new(side == Side.Left ? -axle.Item.X : axle.Item.X, WheelHeight, axle.Item.Y) }
           select centre.SceneObject.AddChild(root).AddChild(new T { Number = axle.Index + 1, WheelSide = side }),
    ];

    private static SceneObject Part(CenterPosition centre, params Component[] components) =>
        new() { Components = components, Children = [centre] };
}
