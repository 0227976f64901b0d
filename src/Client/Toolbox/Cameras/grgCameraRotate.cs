/*
 * Chooses one of three movements each frame in OnUpdate: flying to the focus, flying back to the
 * remembered pose, or floating round the car. SetFocus starts the first, whose opening frame
 * stores the pose; a mouse press or SetFloat(true) then leads back to it, and floating resumes on
 * arrival. Callers only set a target for the field of view, which ChangeFov approaches as the
 * camera floats or flies.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>A showcase camera: drifts round a car, is dragged round it with the mouse, and flies to a detail and back.</summary>
public sealed class grgCameraRotate(Camera lens, Transform car) : Component
{
    private const float FlightRate = 2, Arrived = 0.01f;

    /// <summary>
    /// Null when there is no pose to fly back to.
    /// </summary>
    private (Vector3 Position, Quaternion Rotation)? _poseToReturnTo;
    private Transform? _focus;
    private float _originalFov, _FOVdestination, _moveDirection = 1;
    private bool _isFloatingAround = true, _isPhotoMode;

    public enum FOV_MODE
    {
        DECAL = 0,
        VISUAL_PART = 1,
    }

    /// <summary>Degrees a second that it drifts while it is left alone.</summary>
    public float FloatingSpeed { get; init; } = 1;

    public Vector2 MouseSensitivity { get; init; } = new(15);

    /// <summary>The heights between which it can be dragged.</summary>
    public Constrain2 VerticalConstr { get; init; } = new(0.5f, 5);

    public float DecalFOV { get; init; } = 40;
    public float VisualPartFov { get; init; } = 40;

    /// <summary>It never drifts, and only flies from focus to focus.</summary>
    public bool IsSetupCamera { get; init; }

    public Lamp? CameraLight { get; init; }

    public void SetFocus(Transform focus)
    {
        _focus = focus;
        _isFloatingAround = false;
    }

    /// <summary>In photo mode the camera does not drift.</summary>
    public void SetPhotoMode(bool isOn)
    {
        _isPhotoMode = isOn;
        if (!isOn)
            SetFloat(true);
    }

    /// <summary>
    /// Turning floating on also restores the starting field of view; turning it off leaves the
    /// target alone.
    /// </summary>
    public void SetFloat(bool isFloating)
    {
        _isFloatingAround = isFloating;
        if (isFloating)
            _FOVdestination = _originalFov;
    }

    public void SetFovDestination(float degrees) => _FOVdestination = degrees;

    public void SetFOVMode(FOV_MODE mode) => _FOVdestination = mode switch
    {
        FOV_MODE.DECAL => DecalFOV,
        FOV_MODE.VISUAL_PART => VisualPartFov,
        _ => _FOVdestination,
    };

    public void ToggleLight(bool isOn) => CameraLight?.IsEnabled = isOn;

    protected override void OnStart()
    {
        _originalFov = _FOVdestination = lens.FieldOfView;
        Transform.LookAt(car.Position);
    }

    protected override void OnUpdate()
    {
        // Photo mode skips the flight back but keeps the pose, so the flight happens once that
        // mode ends.
        if (!_isFloatingAround || IsSetupCamera)
            FlyToFocus();
        else if (_poseToReturnTo is var (position, rotation) && !_isPhotoMode)
            _poseToReturnTo = MoveToPosRot(position, rotation) ? null : _poseToReturnTo;
        else
            FloatAround();
    }

    private void FlyToFocus()
    {
        if (World.Input.Mouse.HasBegun)
            SetFloat(true);

        // Stored only if none is held, so going from one focus to another still leads back to the
        // pose beside the car.
        _poseToReturnTo ??= (Transform.Position, Transform.Rotation);
        if (_focus != null)
            MoveToPosRot(_focus.Position, _focus.Rotation);
    }

    private void FloatAround()
    {
        var mouse = World.Input.Mouse;
        // The delta is ignored on the frame a press begins, so movement from before it does not
        // turn the camera.
        if (mouse.IsDown)
            Drag(mouse.HasBegun ? Vector2.Zero : mouse.Delta);
        else if (!_isPhotoMode)
            Circle(FloatingSpeed * _moveDirection * Clock.Delta);
        ChangeFov(immediate: false);
    }

    private void Drag(Vector2 pixels)
    {
        // Later drift continues the way of the last sideways drag; a purely vertical one leaves it
        // unchanged.
        if (pixels.X != 0)
            _moveDirection = MathX.Sign(pixels.X);

        var position = Transform.Position;
        float height = MathX.Clamp(position.Y - pixels.Y, VerticalConstr.Min, VerticalConstr.Max);
        // Covers part of the way to the clamped height: at sensitivity 15 and a frame of 0.02
        // seconds that is 0.3, so from 2 towards 3 it reaches 2.3.
        Transform.Position = position with { Y = MathX.Lerp(position.Y, height, MouseSensitivity.Y * Clock.Delta) };
        Transform.LookAt(car.Position);
        Circle(pixels.X * Clock.Delta * MouseSensitivity.X);
    }

    /// <summary>
    /// Turns the offset from the car and the rotation by the same yaw, so height, distance and aim
    /// at the car are kept.
    /// </summary>
    private void Circle(float degrees)
    {
        var turn = Quaternion.Yaw(degrees);
        Transform.SetPositionAndRotation(car.Position + turn.Rotate(Transform.Position - car.Position), turn * Transform.Rotation);
    }

    /// <summary>Advances one frame along an arc around the origin. Returns true on arrival.</summary>
    private bool MoveToPosRot(Vector3 position, Quaternion rotation)
    {
        // A share of what is left, such as 0.04 for a frame of 0.02 seconds, so the steps shrink
        // and arrival needs a tolerance.
        float part = MathX.Clamp01(FlightRate * Clock.Delta);
        var from = Transform.Position;
        var swing = Quaternion.Slerp(Quaternion.Identity, Quaternion.FromToRotation(from, position), part);
        // The origin itself has no direction to swing from, so the target's is used.
        var direction = (from == Vector3.Zero ? position : swing.Rotate(from)).Normalized();
        Transform.Position = direction * MathX.Lerp(from.Length(), position.Length(), part);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, rotation, part);

        // Only a widening view is waited for: towards 60 it must reach 59, while a narrowing one
        // passes at once. Arrival then sets the exact value.
        bool hasArrived = Vector3.Distance(Transform.Position, position) <= Arrived && lens.FieldOfView >= _FOVdestination - 1;
        ChangeFov(immediate: hasArrived);
        return hasArrived;
    }

    private void ChangeFov(bool immediate) =>
        lens.FieldOfView = MathX.Lerp(lens.FieldOfView, _FOVdestination, immediate ? 1 : FlightRate * Clock.Delta);

    /// <summary>The lowest and the highest value allowed.</summary>
    public readonly record struct Constrain2(float Min, float Max);
}
