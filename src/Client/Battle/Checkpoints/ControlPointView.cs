/*
 * Builds a capture ring and a trigger zone of equal radius in the constructor, then turns stored
 * state into visuals and collisions into signals. SetOwner and SetProgress only store targets, and
 * OnUpdate moves the ring towards them over the following frames. The trigger callbacks fire
 * signals carrying the id that Initialize supplies. Injection must come before a team's colour is
 * looked up, because that needs the allied team id.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle;

/// <summary>A control point on the map: shows its owner and capture progress, and reports vehicles entering and leaving.</summary>
public sealed class ControlPointView : Component, ITriggerListener
{
    /// <summary>How far above the ground its marker's position is.</summary>
    public const float MarkerHeight = 20;

    private const float ColorDamping = 5, ZoneHeight = 8;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly ControlRing _ring;
    private ControlPointMarkerProvider? _MarkerProvider;
    private byte? _CheckpointId;
    private Vector4 _CurrentColor, _TargetColor;
    private Colour _takerColour;
    private float _progress;

    public ControlPointView()
    {
        _ring = SceneObject.AddChild(new ControlRing());
        // Two 16-corner outlines, at heights -1 and 8, span the hull. It starts below the origin,
        // so a vehicle standing slightly lower is still inside.
        Vector3[] zone = [.. Solid.Ring(ControlRing.Radius, -1, corners: 16), .. Solid.Ring(ControlRing.Radius, ZoneHeight, corners: 16)];
        SceneObject.AddComponent(new HullCollider(zone) { IsTrigger = true });
    }

    public PalleteColor AlliedColor { get; init; } = new("Game/Allied/Checkpoint/base");
    public PalleteColor HostileColor { get; init; } = new("Game/Hostile/Checkpoint/base");
    public PalleteColor NeutralColor { get; init; } = new("Game/Neutral/Checkpoint/base");

    /// <summary>Call after injection. The view reports nothing until then.</summary>
    public void Initialize(byte checkpointId)
    {
        _CheckpointId = checkpointId;
        if (_MarkerProvider != null)
            return;

        _MarkerProvider = new ControlPointMarkerProvider();
        _MarkerProvider.InitializeId(checkpointId);
        SceneObject.AddChild(new SceneObject("MarkerProvider") { At = Vector3.UnitY * MarkerHeight, Components = [_MarkerProvider] });
    }

    public void SetOwner(byte owningTeam) => _TargetColor = ColourOf(owningTeam).ToVector4();

    /// <param name="team">The team the progress belongs to.</param>
    /// <param name="progress">From 0 to 1; the point is captured at 1.</param>
    public void SetProgress(byte team, float progress)
    {
        _takerColour = ColourOf(team);
        _progress = MathX.Clamp01(progress);
    }

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (_CheckpointId is { } id && VehicleOf(other) is { } vehicle)
            _SignalBus.FireSignal(new VehicleCheckpointEnterSignal(id, vehicle));
    }

    void ITriggerListener.OnTriggerExit(Collider other)
    {
        if (_CheckpointId is { } id && VehicleOf(other) is { } vehicle)
            _SignalBus.FireSignal(new VehicleCheckpointExitSignal(id, vehicle));
    }

    protected override void OnCreated()
    {
        _ring.Colour = NeutralColor;
        // Both colours start equal, so nothing fades at first. This overwrites any earlier target,
        // so SetOwner has to come after it.
        _CurrentColor = _TargetColor = NeutralColor.Color.ToVector4();
    }

    protected override void OnUpdate()
    {
        // Moves half a unit per second, so going from 0 to 1 takes two seconds. It precedes the
        // colour check, whose early return would otherwise stall the progress.
        if (_ring.Progress != _progress)
            _ring.ShowProgress(MathX.MoveTowards(_ring.Progress, _progress, Clock.Delta / 2), _takerColour);
        if (Vector4.DistanceSquared(_CurrentColor, _TargetColor) < 1e-10f)
            return;

        // Covers a share of the remaining distance, about 8% at 60 frames per second. The clamp
        // keeps a long frame from overshooting.
        _CurrentColor = Vector4.Lerp(_CurrentColor, _TargetColor, MathX.Clamp01(Clock.Delta * ColorDamping));
        _ring.Colour = Colour.FromFloats(_CurrentColor);
    }

    /// <summary>
    /// Null for colliders other than a vehicle's main one, so its other colliders cause no extra
    /// signals.
    /// </summary>
    private static VehicleController? VehicleOf(Collider collider) => collider.SceneObject.Get<VehicleMainCollider>()?.VehilceController;

    private Colour ColourOf(byte team) =>
        team == TeamConstants.NeutralTeam ? NeutralColor : team == _GameQueryService.AlliedTeamId ? AlliedColor : HostileColor;
}
