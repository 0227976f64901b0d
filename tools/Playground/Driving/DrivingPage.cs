using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Battle;
using Common.Core.Features.Stats;
using EngineDI;
using GameServerProtocol.Sources.SignalBus;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;
using QV.Common;
using QV.Gameplay.Vehicle;
using QV.Gameplay.WorldWidget;
using Path = QV.Common.Path;

namespace Brakmoor.Playground.Driving;

/// <summary>A vehicle on the test course, with the battle's camera and sticks. It drives straight on until a key is held.</summary>
internal sealed class DrivingPage : Component
{
    private static readonly (string Chassis, string? Suspension, string Weapon)[] Vehicles =
    [
        ("vehicle_mongoose", "suspension_4x4_granny", "weapon_vector"),
        ("vehicle_buffalo", "suspension_6x6_outlander", "weapon_hammer"),
        ("vehicle_highlander", "suspension_tank_recruit", "weapon_punisher"),
        ("vehicle_enterprise", "suspension_legs_spider", "weapon_tomahawk"),
        ("vehicle_cobra", null, "weapon_vector"),
    ];

    private readonly MovementInputProcessor[] _sticks =
        [new MovementInputProcessorJ1(), new MovementInputProcessorJ2(), new MovementInputProcessorJ3()];

    private readonly Note _gauge = new();
    private readonly Definitions _tables = DefinitionsLoader.LoadShipped();
    private readonly StatsService _stats = new();
    private VehicleCreatorService _vehicleCreator = null!;
    private WeaponCreatorService _weaponCreator = null!;
    private GameCameraBehaviour _camera = null!;
    private VehicleController? _vehicle;
    private int _chosen, _scheme;
    private bool _isTakenOver;

    [Page("driving", "W A S D drive, right click captures the mouse, 1 to 5 choose the vehicle, Tab the stick scheme.", Seconds = 2.6f)]
    private static void Show(World world)
    {
        TestCourse.AddTo(world);
        world.Add(new DrivingPage());
    }

    protected override void OnCreated()
    {
        var controls = new GameInput { ScreenInputWidget = new ScreenInputWidget() };
        var plate = new Plate(Hue.OverBattle) { Top = Space.Part, Flow = Flow.Row, Padding = Space.Part, Children = [_gauge] };
        World.Add(new Canvas { Children = [controls.ScreenInputWidget, plate] });
        var container = ContainerHolder.Container
            .RegisterInstance(new SignalBus())
            .RegisterInstance(World.Add(controls))
            .RegisterInstance(World.Add(new MiscellaneousRoot()))
            .RegisterEngineSingletonLazyOrNot<EngineEventProvider>(persistent: true)
            .RegisterSingleton<IResourceLoaderService, ResourceLoaderService>()
            .RegisterTables(_tables);
        container.BuildUp(_stats);
        container.RegisterAndLoadNewService<VehicleUpsideDownScheduler>();
        container.RegisterInstance(_camera = World.Add(new GameCameraBehaviour()));
        _vehicleCreator = container.RegisterAndLoadNewService<VehicleCreatorService>();
        _weaponCreator = container.RegisterAndLoadNewService<WeaponCreatorService>();
        Spawn();
    }

    protected override void OnUpdate()
    {
        var input = World.Input;
        for (int i = 0; i < Vehicles.Length; i++)
        {
            if (!input.WasPressed(Key.Digit1 + i))
                continue;

            _chosen = i;
            Spawn();
        }
        if (input.WasPressed(Key.MouseRight))
            input.CapturesMouse = !input.CapturesMouse;
        if (input.WasPressed(Key.Tab))
            _scheme = (_scheme + 1) % _sticks.Length;

        _isTakenOver |= input.KeyStick != Vector2.Zero;
        _sticks[_scheme].ProcessMovementInput(_vehicle!, _isTakenOver ? input.KeyStick : Vector2.UnitY);
        _vehicle!.WeaponPlatform!.SetTargetLookDirection(_camera.LookDirection);
        _gauge.Value = $"{Vehicles[_chosen].Suspension ?? "bricks"} · stick scheme {_scheme + 1} · {_vehicle.Speed:0.0} m/s";
    }

    private void Spawn()
    {
        _vehicle?.SceneObject.DestroyNow();
        var (chassis, suspension, weapon) = Vehicles[_chosen];
        int suspensionTier = suspension == null ? 1 : _tables.SuspensionDefDict[suspension].StartTier;
        _vehicle = _vehicleCreator.CreateVehicle(chassis, suspension, true, out float rideHeight, true).AddController(rideHeight);
        _vehicle.StatsController = _stats.CreateStatsControllerWithHealthBonus(
            new StatsDescriptor(chassis, ItemType.Chassis, _tables.ChassisDefDict[chassis].StartTier, 1),
            new StatsDescriptor(suspension, ItemType.Suspension, suspensionTier, 1));
        _vehicle.WeaponPlatform = _weaponCreator.CreateWeapons([weapon, weapon], chassis, _vehicle.WeaponPlatformPivot, out _);
        _vehicle.Rigidbody.Teleport(TestCourse.Start + Vector3.UnitY * (rideHeight + 0.2f), Quaternion.Yaw(TestCourse.Heading));
        Paintwork.ShowTeam(_vehicle.SceneObject, isOwnTeam: true);
        _vehicle.Initialize();
        _vehicle.MovementController!.ReceiveInput = true;
        _vehicle.SceneObject.AddComponent<PlayerController>().Initialize("driver", "Driver");
        _vehicle.View.ArrowView = _vehicle.SceneObject.AddChild(World.Resources.Create<MovementArrowWorldView>(Path.MovementArrowView)!);

        _camera.SetTarget(_vehicle);
        _camera.SetCurrentTargetRotation();
        _camera.SnapToTarget();
    }
}
