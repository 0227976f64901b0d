using QV.Gameplay.Vehicle.Drivetrain;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A visible wheel: follows its physics wheel, steers and spins.</summary>
public class WheelView : Component, IWheelView
{
    private const float DegreesPerSecondAtOneRpm = 6;

    /// <summary>The transform that spins; defaults to its own.</summary>
    public Transform WheelRoot { get => field ?? Transform; init; }

    /// <summary>The transform that steers; defaults to the wheel root's parent.</summary>
    public Transform AxisRoot { get => field ?? (WheelRoot.SceneObject.Parent ?? WheelRoot.SceneObject).Transform; init; }

    public Transform CenterRoot { get; private set; } = null!;
    public Vector3 LocalAxisOffset { get; private set; }
    public Quaternion LocalAxisRotation { get; private set; }

    public virtual void SetData(Vector3 position, Quaternion rotation, float rpm, float steeringAngle)
    {
        AxisRoot.LocalRotation = LocalAxisRotation * Quaternion.Yaw(steeringAngle);
        MoveTo(position);
        Spin(rpm);
    }

    protected override void OnCreated()
    {
        var centre = SceneObject.GetAbove<CenterPosition>();
        if (centre == null)
            EngineLog.Warning("There is no centre above this wheel.", this);

        CenterRoot = centre?.Transform ?? SceneObject.Root.Transform;
        LocalAxisOffset = CenterRoot.InverseTransformPoint(AxisRoot.Position) - CenterRoot.InverseTransformPoint(WheelRoot.Position);
        LocalAxisRotation = Quaternion.Conjugate(CenterRoot.Rotation) * AxisRoot.Rotation;
    }

    protected void MoveTo(Vector3 position)
    {
        AxisRoot.Position = position + Vector3.TransformNormal(LocalAxisOffset, CenterRoot.ToWorld);
        WheelRoot.Position = position;
    }

    protected void Spin(float rpm)
    {
        var turn = Quaternion.AngleAxis(rpm * DegreesPerSecondAtOneRpm * Clock.Delta, Vector3.UnitX);
        WheelRoot.LocalRotation = Quaternion.Normalize(WheelRoot.LocalRotation * turn);
    }
}
