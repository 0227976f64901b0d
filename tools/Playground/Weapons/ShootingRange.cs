/*
 * Builds a strip of flat ground on which one shooter and one target per weapon kind face each
 * other, for viewing or for pictures. The constructor sets up the battle and the lanes; the page
 * and the console command both start from it. Every update aims each lane according to `Misses`,
 * while the trigger is worked separately through `Lane.Fire`, so a change of aim needs updates
 * before a shot shows it. The view comes either from a free orbit camera or from the battle's own
 * camera behind a shooter, and switching to one turns the other off.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Physics;
using Brakmoor.Client.Render;
using Brakmoor.Playground.Picture;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Weapons;

/// <summary>Six lanes, on each of which one kind of weapon fires at a vehicle or beside it.</summary>
internal sealed class ShootingRange : Component
{
    private const float LaneWidth = 13;

    private readonly List<Lane> _lanes = [];
    private readonly GameCameraBehaviour _camera;

    private ShootingRange(World world)
    {
        world.Add(MeshCollider.Terrain(new(800), 800, (_, _) => 0));
        var kinds = WeaponSample.OfEachKind;
        // Both arrays keep the order of `kinds`, so one index finds the shooter, the target and
        // the distance of a lane. The battle gets all the players before any vehicle is spawned.
        PlayerData[] shooters = [.. kinds.Select(kind => RangeBattle.Player($"{kind.Weapon}_shooter", 0, kind.Weapon))];
        PlayerData[] targets = [.. kinds.Select(kind => RangeBattle.Player($"{kind.Weapon}_target", 1, kind.Weapon))];
        var battle = new RangeBattle(world, [.. shooters, .. targets]);
        world.Add(Samples.Yard());
        _camera = battle.Camera;
        // Lanes lie side by side along X and fire along Z: the third kind has index 2, so its
        // shooter stands at (26, 0, 0) and its target at (26, 0, 27).
        foreach (var (index, kind) in kinds.Index())
        {
            var shooter = battle.Spawn(shooters[index], new(index * LaneWidth, 0, 0), heading: 0);
            var target = battle.Spawn(targets[index], new(index * LaneWidth, 0, kind.Distance), heading: 130);
            _lanes.Add(new Lane(shooter, target, shooter.FocusController!.SetProcessorType<TutorialBotFocusProcessor>()));
        }
    }

    private bool Misses { get; set; }

    [Page("shooting-range", "All six kinds of weapon. 1 to 6 go behind one of them, Tab aims beside the target.", Seconds = 2.1f)]
    private static void Show(World world)
    {
        var range = world.Add(new ShootingRange(world));
        range.LookFrom(new(-10, 11, -8), new(26, 0, 15));
        range.CallLater(0.5f, () => range._lanes.ForEach(lane => lane.Fire(true)));
    }

    /// <summary>Saves screenshots of every kind to a folder: hitting and missing, seen from close by.</summary>
    [ConsoleRun("shots", "[FOLDER]")]
    private static int TakePictures(string[] arguments)
    {
        const int framesPerSecond = 50;
        string folder = Directory.CreateDirectory(arguments.FirstOrDefault("shots")).FullName;
        var world = GameWorld.Create();
        using var window = Window.Open(world, "Shooting range", 1280, 720, waitsForDisplay: false);
        if (window == null)
            return 1;

        var range = world.Add(new ShootingRange(world));
        GraphicsService.Level = 1;
        foreach (var (lane, kind) in range._lanes.Zip(WeaponSample.OfEachKind))
        {
            // The eye is beside and slightly behind the target, and looks at a point 7 units in
            // front of it, towards the shooter.
            range.LookFrom(lane.Target.CenterPosition + new Vector3(-11, 3.5f, 3), lane.Target.CenterPosition - Vector3.UnitZ * 7);
            TakeSeries(lane, $"{kind.Weapon}-hit", kind.Moments, misses: false);
            TakeSeries(lane, $"{kind.Weapon}-miss", kind.Moments, misses: true);
        }
        return 0;

        void TakeSeries(Lane lane, string name, int[] moments, bool misses)
        {
            // Must be set before the run below, in which the updates turn the weapon to its new
            // aim. Nothing is drawn meanwhile.
            range.Misses = misses;
            window.IsDrawn = false;
            world.Run(6, framesPerSecond);

            lane.Fire(true);
            // The last moment ends the series, so `Moments` must be in ascending order. With [3,
            // 5, 9, 32] this runs 32 frames and saves four pictures.
            for (int frame = 1; frame <= moments[^1]; frame++)
            {
                // The assignment is intended: only frames that are photographed are drawn.
                if (window.IsDrawn = moments.Contains(frame))
                    window.TakePicture(System.IO.Path.Combine(folder, $"{name}-{frame:000}.png"));
                window.Frame(1f / framesPerSecond);
            }
            lane.Fire(false);
            lane.Shooter.WeaponsController!.SetAllWeaponsReloading();
        }
    }

    protected override void OnUpdate()
    {
        Misses ^= World.Input.WasPressed(Key.Tab);
        for (int i = 0; i < _lanes.Count; i++)
        {
            _lanes[i].Aim(Misses);
            // Relies on the digit keys having consecutive values: lane 0 answers to 1, lane 5 to
            // 6.
            if (World.Input.WasPressed(Key.Digit1 + i))
                Follow(_lanes[i]);
        }
    }

    private void Follow(Lane lane)
    {
        _camera.SceneObject.IsActive = true;
        // There is no orbit camera left if a lane was already being followed.
        World.Find<Orbit>()?.Destroy();
        _camera.SetTarget(lane.Shooter);
        _camera.SetCurrentTargetRotation();
        _camera.SnapToTarget();
    }

    private void LookFrom(Vector3 eye, Vector3 target)
    {
        _camera.SceneObject.IsActive = false;
        World.Add(Orbit.Camera(eye, target));
    }

    private sealed record Lane(VehicleController Shooter, VehicleController Target, TutorialBotFocusProcessor Focus)
    {
        public void Fire(bool isFiring) => Shooter.WeaponsController!.SetAllWeaponsShooting(isFiring);

        public void Aim(bool beside)
        {
            // A miss is aimed 4 units to the side of the target and 4 short of it. The focus is
            // cleared as well, so that it does not stay on the target.
            var point = beside ? (Target.CenterPosition + new Vector3(-4, 0, -4)).Flat() : Target.FocusPosition;
            Focus.SetTarget(beside ? null : Target);
            Shooter.WeaponPlatform!.SetTargetLookDirection(point - Shooter.FocusPivot.Position);
        }
    }
}
