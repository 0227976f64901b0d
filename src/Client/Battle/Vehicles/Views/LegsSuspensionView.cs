using Brakmoor.Engine.Animation;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Passes the vehicle's speed and turn rate to the legs' animator.</summary>
public sealed class LegsSuspensionView : SuspensionView
{
    private const float IdleSpeed = 0.1f;

    private float _CurrentMoveSpeed, _CurrentTurnSpeed, _CurrentAnimationSpeed;
    private Animator? _Animator;
    private VehicleController? _VehicleController;

    /// <summary>Raised when feet touch the ground.</summary>
    public event Action? Stepped;

    /// <summary>How fast the animation follows the vehicle, per second.</summary>
    public float ParameterDamping { get; init; }

    /// <summary>Turns metres a second into the speed of the walk.</summary>
    public float LinearSpeedAnimationCoeff { get; init; }

    /// <summary>Turns radians a second into the speed of the turn.</summary>
    public float AngularSpeedAnimationCoeff { get; init; }

    public bool CheckIdling() => MathF.Abs(_CurrentMoveSpeed) < IdleSpeed && MathF.Abs(_CurrentTurnSpeed) < IdleSpeed;

    public void NoteStep() => Stepped?.Invoke();

    protected override void OnStart()
    {
        _Animator = SceneObject.Get<Animator>();
        _VehicleController = SceneObject.GetAbove<VehicleController>();
    }

    protected override void OnUpdate()
    {
        float move = (_VehicleController?.Speed ?? 0) * LinearSpeedAnimationCoeff;
        float turn = (_VehicleController?.AngularVelocity.Y ?? 0) * AngularSpeedAnimationCoeff;
        float pace = MathF.Max(1, MathF.Max(MathF.Abs(move), MathF.Abs(turn))), blend = Clock.Delta * ParameterDamping;
        _CurrentMoveSpeed = MathX.Lerp(_CurrentMoveSpeed, move, blend);
        _CurrentTurnSpeed = MathX.Lerp(_CurrentTurnSpeed, turn, blend);
        _CurrentAnimationSpeed = MathX.Lerp(_CurrentAnimationSpeed, pace, blend);
        if (_Animator == null)
            return;

        _Animator.Set("MoveSpeed", MathX.Clamp(_CurrentMoveSpeed, -1, 1));
        _Animator.Set("TurnSpeed", MathX.Clamp(_CurrentTurnSpeed, -1, 1));
        _Animator.Set("AnimationSpeed", _CurrentAnimationSpeed);
        _Animator.Set("Idle", CheckIdling());
    }
}
