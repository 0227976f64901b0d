namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Kicks a gun back along its barrel and slides it forward again, without affecting its aim.</summary>
public sealed class Recoil : Component
{
    /// <summary>How fast it comes back, per second.</summary>
    private const float Recovery = 11;

    private const float AtRest = 0.001f;

    private float _offset;

    /// <summary>Metres.</summary>
    public required float Travel { get; init; }

    public void Kick() => Move(Travel);

    protected override void OnUpdate()
    {
        if (_offset > 0)
            Move(_offset < AtRest ? 0 : _offset * MathF.Exp(-Recovery * Clock.Delta));
    }

    private void Move(float offset)
    {
        Transform.LocalPosition += Vector3.UnitZ * (_offset - offset);
        _offset = offset;
    }
}
