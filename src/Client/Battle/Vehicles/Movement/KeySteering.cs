using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>
/// Converts W A S D into a camera-relative stick value. Keys give only eight directions, so this adds what a thumb would do:
/// it turns the vehicle around instead of reversing toward the view direction, steers along walls, and stops in a dead end.
/// </summary>
public sealed class KeySteering
{
    /// <summary>Degrees by which the stick stays clear of the reverse sector.</summary>
    private const float ReverseMargin = 10;

    /// <summary>More than 90°, so that a vehicle that drives along a wall goes on when the view is turned a little the other way.</summary>
    private const float WidestDetour = 120;

    private const float DetourStep = 15, FullRudder = 90;

    /// <summary>Degrees to turn to a detour and later back to the view. Turning more would only drive to and fro in a dead end.</summary>
    private const float LongestTurn = 270;

    /// <summary>The same until the way towards the view has been free for the first time, so that the keys are never dead.</summary>
    private const float LongestFirstTurn = 420;

    /// <summary>Passing a wall on the other side than before counts as so many degrees more.</summary>
    private const float SideChange = 30;

    /// <summary>Stick length on the widest detour, so that driving straight at cover does not fling the vehicle past it.</summary>
    private const float SlowestDetour = 0.5f;

    /// <summary>Just inside the hull's sides, because a cast ignores colliders it starts in.</summary>
    private const float FeelerRadius = 1;

    /// <summary>Walls are probed this many metres ahead of the vehicle's centre, plus the distance driven in this many seconds.</summary>
    private const float FeelerReach = 3, FeelerSeconds = 0.35f;

    /// <summary>A detour needs more room than the way ahead, or the vehicle would waver between the sides of a narrow dead end.</summary>
    private const float DetourReach = 5;

    /// <summary>A wall this close touches the nose, which then needs full rudder to slide along it.</summary>
    private const float NoseReach = 1.5f;

    /// <summary>1 or −1 for as long as a wall is passed on the right or on the left.</summary>
    private int _side;

    /// <summary>Whether the way towards the view has been free since the keys were pressed.</summary>
    private bool _hasBeenFree;

    /// <summary>Whether the vehicle is steered along walls.</summary>
    public bool AvoidsWalls { get; set; }

    /// <param name="keys">x to the right, y up; of length 1, or zero.</param>
    /// <param name="rearReach">The degrees to either side of straight back in which the stick reverses.</param>
    public Vector2 ToStick(Vector2 keys, float viewHeading, VehicleController vehicle, float rearReach)
    {
        float heading = vehicle.Rigidbody.Forward.Heading(), wantedHeading = viewHeading + keys.OnGround().Heading();
        bool reverses = keys.Y <= 0 && MathF.Abs(MathX.DeltaAngle(heading, wantedHeading)) > 180 - rearReach;
        if (keys == Vector2.Zero || reverses)
        {
            _side = 0;
            _hasBeenFree = false;
            return keys;
        }

        float noseOffset = MathX.DeltaAngle(wantedHeading, heading), detour = 0;
        if (AvoidsWalls && !TryFindDetour(vehicle, wantedHeading, noseOffset, out detour)
            && IsWallAhead(vehicle, wantedHeading, NoseReach))
            return Vector2.Zero;

        // Always past the desired heading, even if the other way is shorter: that way leads in circles in a corner.
        float turn = detour - noseOffset;
        if (AvoidsWalls && IsWallAhead(vehicle, heading, NoseReach))
            turn = MathF.CopySign(MathF.Max(MathF.Abs(turn), FullRudder), turn);

        float sharpest = 180 - rearReach - ReverseMargin;
        turn = MathX.Clamp(turn, -sharpest, sharpest);
        float length = float.Lerp(SlowestDetour, 1, MathF.Max(MathF.Cos(detour * MathX.Deg2Rad), 0));
        return DirectionOf(heading + turn - viewHeading).XZ() * length;
    }

    private static Vector3 DirectionOf(float heading) => Quaternion.Yaw(heading).Rotate(Vector3.UnitZ);

    /// <summary>Finds the unobstructed angle from the desired heading that takes the least turning, there and back.</summary>
    /// <param name="noseOffset">The angle from the desired heading to the vehicle's heading.</param>
    private bool TryFindDetour(VehicleController vehicle, float wantedHeading, float noseOffset, out float detour)
    {
        detour = 0;
        if (IsFree(vehicle, wantedHeading, FeelerReach))
        {
            _side = 0;
            _hasBeenFree = true;
            return true;
        }

        float right = FindDetourOn(1, vehicle, wantedHeading), left = FindDetourOn(-1, vehicle, wantedHeading);
        float best = TurnFor(right) <= TurnFor(left) ? right : left;
        if (TurnFor(best) > (_hasBeenFree ? LongestTurn : LongestFirstTurn))
            return false;

        detour = best;
        _side = MathF.Sign(best);
        return true;

        float TurnFor(float angle) =>
            MathF.Abs(angle - noseOffset) + MathF.Abs(angle) + (MathF.Sign(angle) == -_side ? SideChange : 0);
    }

    /// <returns>Infinity if that side is blocked.</returns>
    private static float FindDetourOn(int side, VehicleController vehicle, float wantedHeading)
    {
        for (float detour = DetourStep; detour <= WidestDetour; detour += DetourStep)
        {
            if (IsFree(vehicle, wantedHeading + side * detour, DetourReach))
                return side * detour;
        }
        return float.PositiveInfinity;
    }

    private static bool IsFree(VehicleController vehicle, float heading, float reach) =>
        !IsWallAhead(vehicle, heading, reach + MathF.Max(vehicle.Speed, 0) * FeelerSeconds);

    private static bool IsWallAhead(VehicleController vehicle, float heading, float reach)
    {
        var physics = vehicle.World.Physics;
        var centre = vehicle.CenterPosition;
        var ahead = DirectionOf(heading);

        // The ray finds a rock that the vehicle leans on, since the sphere already starts in it.
        return physics.SphereCast(centre, FeelerRadius, ahead, reach, Layers.Masks.Wall, out _)
            || physics.RayCast(centre, ahead, reach + FeelerRadius, Layers.Masks.Wall, out _);
    }
}
