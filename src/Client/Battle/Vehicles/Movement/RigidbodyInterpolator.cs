namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A body's velocity without the jumps from one physics step to the next.</summary>
public sealed class RigidbodyInterpolator(RigidBody rigidbody)
{
    private Vector3 _PreviousVelocity, _CurrentVelocity;

    public Vector3 InterpolatedVelocity { get; set; }

    public void FixedUpdate()
    {
        _PreviousVelocity = _CurrentVelocity;
        _CurrentVelocity = rigidbody.Velocity;
    }

    public void Update() => InterpolatedVelocity = Vector3.Lerp(_PreviousVelocity, _CurrentVelocity, rigidbody.World.Clock.StepBlend);
}
