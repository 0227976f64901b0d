using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A camera-relative stick. Its rim marks the vehicle's rear, and its handle the vehicle's heading.</summary>
public abstract class HintingJoystickWidget : MovementJoystickWidget
{
    private const float RestingOpacity = .45f, OpacityDampening = 8;
    private const float RimRadius = Size / 2 - 8, RimWidth = 8;

    private readonly Icon _arrow = new("chevron", 24) { Colour = Hue.Ink };
    private readonly KeySteering _keySteering = new();
    private GameCameraBehaviour? _GameCameraBehaviour;
    private (float Middle, float Reach) _rear;

    protected HintingJoystickWidget() => Children = [_arrow];

    /// <summary>1 forward, −1 in reverse, 0 at rest.</summary>
    protected float Direction { get; private set => Restyle(ref field, value); }

    /// <summary>The degrees to either side of straight back that are marked.</summary>
    protected abstract float RearReach { get; }

    /// <summary>0 marks the rear in its usual colour, 1 warns that the vehicle reverses.</summary>
    protected virtual float Warning => Direction < 0 ? 1 : 0;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Processor == null || VehicleController.LocalPlayerVehicle is not { } vehicle)
            return;

        Processor.IsKeySteered = !HasTouch;
        if (!ContainerExtensions.GetDependencyIfReady(ref _GameCameraBehaviour))
            return;

        float heading = Vector3.SignedAngle(_GameCameraBehaviour.Forward.Flat(), vehicle.Transform.Forward.Flat(), Vector3.UnitY);
        Restyle(ref _rear, (MathF.Round(heading + 180), MathF.Round(RearReach)));
        Direction = Processor.CurrentMovementDir;
        Opacity = MathX.Lerp(Opacity, Direction == 0 ? RestingOpacity : 1, Clock.Delta * OpacityDampening);

        // The arrow is the vehicle's nose.
        float nose = Direction == 0 ? 90 - heading : MathF.Atan2(Value.Y * Direction, Value.X * Direction) * MathX.Rad2Deg;
        _arrow.Box.LocalPosition = new Vector3(Value * Travel, 0);
        _arrow.Box.LocalEulerAngles = new Vector3(0, 0, nose);
    }

    protected override Vector2 ValueFor(Vector2 keys)
    {
        if (Processor == null || _GameCameraBehaviour == null || VehicleController.LocalPlayerVehicle is not { } vehicle)
            return keys;

        _keySteering.AvoidsWalls = Processor.EnableAssist;
        return _keySteering.ToStick(keys, _GameCameraBehaviour.LookDirection.Heading(), vehicle, RearReach);
    }

    protected override void Draw(Pen pen)
    {
        base.Draw(pen);
        float from = _rear.Middle - _rear.Reach;
        float to = _rear.Middle + _rear.Reach;
        if (from < to)
            pen.Arc(pen.Area.Centre, RimRadius, RimWidth, from, to, Colour.Mix(Hue.Fog.Fade(.6f), Hue.Warning, Warning));
    }
}

/// <summary>Marks the half in which a first push reverses, until the vehicle drives forward.</summary>
public sealed class MovementJoystick1Widget : HintingJoystickWidget
{
    protected override float RearReach => Direction > 0 ? 0 : 90;
}

/// <summary>Marks the sector in which the vehicle reverses, as it widens and narrows.</summary>
public sealed class MovementJoystick2Widget : HintingJoystickWidget
{
    private const float ReverseImageColorDamping = 8;

    private float _warning;

    protected override float RearReach => (Processor as MovementInputProcessorJ2)?.ReverseSectorSize * 180 ?? 0;

    protected override float Warning => _warning;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Restyle(ref _warning, MathX.Lerp(_warning, base.Warning, Clock.Delta * ReverseImageColorDamping));
    }
}
