using Brakmoor.Engine.Navigation;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Driving;

/// <summary>Measures a drive with W held.</summary>
internal sealed class SteeredDrive(VehicleController vehicle, float viewHeading)
{
    private const float RestingSpeed = 0.5f, SlowSpeed = 2, SlowestTurn = 0.3f;

    /// <summary>Until then a vehicle that started at rest is not expected to move.</summary>
    private const float FirstSeconds = 1;

    /// <summary>There is a way out if a path no longer than this leads to a place that is this far away.</summary>
    private const float LongestWayOut = 12, WayOutDistance = 8;

    /// <summary>Degrees to either side of the view within which a way out is looked for.</summary>
    private const float WidestWayOut = 60, WayOutStep = 15;

    private readonly Vector3 _start = vehicle.CenterPosition;
    private readonly NavPath _path = new();
    private float _seconds, _secondsDead;
    private float _heading = vehicle.Rigidbody.Forward.Heading(), _turned, _mostTurned;
    private int _side, _changesOfSide;

    /// <summary>Against a wall, without getting anywhere.</summary>
    public float SecondsPushing { get; private set; }

    /// <summary>How many metres it got in the direction of the view.</summary>
    public float Advance { get; private set; }

    /// <summary>Whether it turned a full circle.</summary>
    public bool Circles => _mostTurned > 360;

    /// <summary>Whether it stood for a second although there was a way out.</summary>
    public bool IsDead { get; private set; }

    /// <summary>Whether it kept turning to and fro without getting anywhere.</summary>
    public bool Trembles => _changesOfSide >= 4;

    /// <summary>Call after each frame.</summary>
    public void Watch(float swayingView)
    {
        float delta = vehicle.World.Clock.RealDelta, heading = vehicle.Rigidbody.Forward.Heading();
        _seconds += delta;
        Advance = Vector3.Dot(vehicle.CenterPosition - _start, Quaternion.Yaw(viewHeading).Rotate(Vector3.UnitZ));
        _turned += MathX.DeltaAngle(_heading, heading);
        _heading = heading;
        _mostTurned = MathF.Max(_mostTurned, MathF.Abs(_turned));
        if (_seconds < FirstSeconds)
            return;

        float speed = vehicle.Rigidbody.Velocity.Length();
        if (speed < SlowSpeed)
            WatchTurning(vehicle.AngularVelocity.Y);
        if (speed < RestingSpeed && MathF.Abs(vehicle.MovementController!.Throttle) > 0.1f)
            SecondsPushing += delta;

        _secondsDead = speed < RestingSpeed && HasWayOut(swayingView) ? _secondsDead + delta : 0;
        IsDead |= _secondsDead > 1;
    }

    private void WatchTurning(float turn)
    {
        if (MathF.Abs(turn) < SlowestTurn)
            return;

        int side = MathF.Sign(turn);
        if (side == -_side)
            _changesOfSide++;
        _side = side;
    }

    private bool HasWayOut(float view)
    {
        var navigation = vehicle.World.Navigation;
        for (float aside = -WidestWayOut; aside <= WidestWayOut; aside += WayOutStep)
        {
            var goal = vehicle.CenterPosition + Quaternion.Yaw(view + aside).Rotate(Vector3.UnitZ) * WayOutDistance;
            if (navigation.FindNearest(goal, 1.5f, out var end) && navigation.FindPath(vehicle.CenterPosition, end.Position, _path)
                && _path.Status == PathStatus.Complete && LengthOf(_path) < LongestWayOut)
                return true;
        }
        return false;
    }

    private static float LengthOf(NavPath path) => path.Corners.Zip(path.Corners.Skip(1), Vector3.Distance).Sum();
}
