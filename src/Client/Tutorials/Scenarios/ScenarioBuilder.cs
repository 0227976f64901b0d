using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Engine.Animation;
using QV.Common.Scenario;

namespace Brakmoor.Client.Tutorials;

/// <summary>A vehicle by its spawn point, and the spot that an order gives it.</summary>
public readonly record struct Cue(byte Team, byte Index, Spot At);

/// <summary>
/// Writes a scenario's objects and timeline. Orders take effect in the order in which they are written. Those that are lasting
/// also take effect when the scenario is skipped.
/// </summary>
public sealed class ScenarioBuilder(MapPlan plan, float length)
{
    /// <summary>Orders stand this far above the land, so that the ground below them is found on a prop too.</summary>
    private const float Clearance = 6;

    /// <summary>How long after the last order to fire something may still explode (s).</summary>
    private const float LastHits = 1;

    private readonly TutorialScenario _scenario = new();
    private readonly FollowVehicle _player = new(team: 0, index: 0);
    private readonly List<Track> _tracks = [];
    private readonly List<Marker> _markers = [];
    private ManualCameraTarget? _firstCamera;

    /// <summary>Creates an inactive object that teleports vehicles when it is switched on.</summary>
    public static SceneObject Teleports(MapPlan plan, float speed, params IEnumerable<Cue> cues) => Group(
        new VehicleGroupTeleportActivator(),
        from cue in cues
        select Stand(plan, cue.At, Clearance, new VehicleTeleportDataContainer { Team = cue.Team, Index = cue.Index, Speed = speed }));

    /// <summary>Creates an inactive object that sends bots to their spots when it is switched on.</summary>
    public static SceneObject Destinations(MapPlan plan, params IEnumerable<Cue> cues) => Group(
        new VehicleGroupFollowTransformActivator(),
        cues.Select(cue => Stand(plan, cue.At, 0, new VehicleFollowTransformDataContainer { Team = cue.Team, Index = cue.Index })));

    public void Film(float from, float until, Shot shot)
    {
        var camera = new ManualCameraTarget { FieldOfView = shot.FieldOfView };
        _firstCamera ??= camera;
        _tracks.Add(new Track(time => Aim(camera, shot, MathX.InverseLerp(from, until, time))));
        Switch(new SceneObject("Camera") { IsActive = false, Components = [camera, new SetCutsceneCameraActivator()] }, from, until);
    }

    public void Teleport(float at, float speed, params IEnumerable<Cue> cues) => Switch(Teleports(plan, speed, cues), at, length);

    public void Send(float at, params IEnumerable<Cue> cues) => Switch(Destinations(plan, cues), at, length);

    /// <summary>Puts vehicles on their spots and keeps them there. It is lasting.</summary>
    public void Park(float at, params Cue[] cues)
    {
        Switch(Destinations(plan, cues), at, float.PositiveInfinity);
        Switch(Teleports(plan, speed: 0, cues), at, float.PositiveInfinity);
    }

    /// <summary>Makes vehicles of a team fire at those of the other, more quietly than in a battle: a film cuts right into the fight.</summary>
    public void Attack(float from, float until, byte team, params (byte Index, byte Attacked)[] pairs)
    {
        var orders = pairs.Select(pair => new VehicleAttackVehicleDataContainer
        {
            Team = team, Index = pair.Index, AttackedTeam = (byte)(1 - team), AttackedIndex = pair.Attacked,
        });
        Switch(Group(new VehicleGroupAttackVehicleActivator(), orders.Select(order => order.SceneObject)), from, until);
        Switch(new SceneObject("Ducking") { IsActive = false, Components = [new VolumeDucking(AudioGroup.SFX)] }, from, until + LastHits);
    }

    /// <summary>Destroys a vehicle and credits one of the other team. It is lasting.</summary>
    public void Kill(float at, byte team, byte index, byte killer)
    {
        var order = new VehicleDeathDataContainer
        {
            KilledTeam = team, KilledIndex = index, KillerTeam = (byte)(1 - team), KillerIndex = killer,
        };
        Switch(Group(new VehicleGroupDeathActivator(), [order]), at, float.PositiveInfinity);
    }

    public void Say(float at, int dialog) => Call(at, () => _scenario.ShowDialog(dialog));

    public void Call(float at, Action action) => _markers.Add(new Marker(at, action));

    public TutorialScenario Build()
    {
        // Last, so that after a skip the camera returns to a vehicle that is in its place already.
        Switch(Group(new CutsceneModeActivator { DefaultCameraTarget = _firstCamera }, []), 0, length);
        _player.SceneObject.IsActive = false;
        _scenario.SceneObject.AddChild(_player);
        Track[] tracks = [Track.Switch(_player, 0, length), .. _tracks];
        _scenario.SceneObject.AddComponent(new Timeline(new Clip("Scenario", length) { Tracks = tracks, Markers = [.. _markers] }));
        return _scenario;
    }

    private static SceneObject Group(Component activator, IEnumerable<SceneObject> orders) =>
        new(activator.GetType().Name) { IsActive = false, Components = [activator], Children = [.. orders] };

    private static SceneObject Stand(MapPlan plan, Spot spot, float above, VehicleOrder order)
    {
        var stand = plan.Stand("Order", spot with { Floor = spot.Floor + above });
        stand.AddComponent(order);
        return stand;
    }

    private void Switch(SceneObject target, float from, float until)
    {
        _scenario.SceneObject.AddChild(target);
        _tracks.Add(Track.Switch(target, from, until));
    }

    private void Aim(ManualCameraTarget camera, Shot shot, float part)
    {
        var player = (_player.Target ?? _player.Transform).Position;
        var eye = Vector3.Lerp(shot.Eye, shot.LastEye ?? shot.Eye, part);
        var target = Vector3.Lerp(shot.Target, shot.LastTarget ?? shot.Target, Ease.InOut(part));
        camera.Transform.Position = shot.RidesWithPlayer ? player + eye : eye;
        camera.Transform.LookAt(shot.PansWithPlayer ? player + target : target);
    }
}
