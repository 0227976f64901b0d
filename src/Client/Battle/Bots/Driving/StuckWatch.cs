namespace Brakmoor.Client.Battle.Bots;

/// <summary>Notices that a bot wants to drive and does not get on, and says for how long it should back off.</summary>
internal sealed class StuckWatch
{
    private const float CheckInterval = 1;

    /// <summary>After a change of direction the vehicle gets this much longer to pick up speed (s).</summary>
    private const float ExtraWait = 1;

    /// <summary>To have moved less between two checks is to stand still (m²).</summary>
    private const float StuckDistanceSquared = 0.1f;

    /// <summary>To have moved less than this (m²) at so many checks in a row is to be held by something, too.</summary>
    private const float CrawlDistanceSquared = 0.6f, CrawlChecks = 2;

    /// <summary>To be stuck this near to the last such place is to be stuck there again (m).</summary>
    private const float SamePlace = 4;

    private const float ProbeRadius = 1, ProbeHeight = 1, ProbeLength = 5;

    private double? _nextCheckTime;
    private Vector3 _lastPosition;
    private Vector3? _stuckPosition;
    private int _crawls;

    public bool IsStuck { get; private set; }

    /// <summary>Backing off in the usual way has just led it to the same place again.</summary>
    public bool IsSecondTry { get; private set; }

    /// <summary>To be called in every frame in which the vehicle is driven.</summary>
    public void Update(VehicleController vehicle, double now)
    {
        if (now < _nextCheckTime)
            return;

        float moved = _nextCheckTime == null ? float.MaxValue : Vector3.DistanceSquared(vehicle.CenterPosition, _lastPosition);
        bool standsStill = moved < StuckDistanceSquared, wasStuck = IsStuck;
        _crawls = moved < CrawlDistanceSquared && !wasStuck ? _crawls + 1 : 0;

        // Not all that holds a vehicle stands ahead of it: it may scrape along a wall, hang on a kerb, or have backed into something.
        IsStuck = wasStuck
            ? !standsStill && IsWayBlocked(vehicle)
            : _crawls >= CrawlChecks || (standsStill && IsWayBlocked(vehicle));
        if (IsStuck && !wasStuck)
            NoteStuckAt(vehicle.CenterPosition);

        _lastPosition = vehicle.CenterPosition;
        _nextCheckTime = now + CheckInterval + (IsStuck != wasStuck ? ExtraWait : 0);
    }

    /// <summary>A vehicle that has stopped on purpose is not stuck.</summary>
    public void Reset() => (_nextCheckTime, IsStuck) = (null, false);

    private void NoteStuckAt(Vector3 position)
    {
        IsSecondTry = !IsSecondTry && _stuckPosition is { } last && Vector3.Distance(last, position) < SamePlace;
        _stuckPosition = position;
    }

    private static bool IsWayBlocked(VehicleController vehicle)
    {
        var origin = vehicle.CenterPosition + Vector3.UnitY * ProbeHeight;
        var others = new CastFilter(Layers.Masks.Damageable) { Except = vehicle.Rigidbody };
        return vehicle.World.Physics.SphereCast(origin, ProbeRadius, vehicle.Transform.Forward, ProbeLength, others, out _);
    }
}
