using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Detects that a bot is driving without making progress, and decides how long it should reverse.</summary>
internal sealed class StuckWatch
{
    private const float CheckInterval = 1;

    /// <summary>After a change of direction the vehicle gets this much longer to pick up speed (s).</summary>
    private const float ExtraWait = 1;

    /// <summary>Moving less than this between two checks counts as standing still (m²).</summary>
    private const float StuckDistanceSquared = 0.1f;

    /// <summary>Moving less than this (m²) for this many consecutive checks also counts as stuck.</summary>
    private const float CrawlDistanceSquared = 0.6f, CrawlChecks = 2;

    /// <summary>Getting stuck this close to the previous spot counts as the same spot (m).</summary>
    private const float SamePlace = 4;

    private const float ProbeRadius = 1, ProbeHeight = 1, ProbeLength = 5;

    private double? _nextCheckTime;
    private Vector3 _lastPosition;
    private Vector3? _stuckPosition;
    private int _crawls;

    public bool IsStuck { get; private set; }

    /// <summary>The normal reversing manoeuvre has just led back to the same spot.</summary>
    public bool IsSecondTry { get; private set; }

    /// <summary>Call every frame while the vehicle is being driven.</summary>
    public void Update(VehicleController vehicle, double now)
    {
        if (now < _nextCheckTime)
            return;

        float moved = _nextCheckTime == null ? float.MaxValue : Vector3.DistanceSquared(vehicle.CenterPosition, _lastPosition);
        bool standsStill = moved < StuckDistanceSquared, wasStuck = IsStuck;
        _crawls = moved < CrawlDistanceSquared && !wasStuck ? _crawls + 1 : 0;

        // The obstacle is not always ahead: the vehicle may scrape a wall, hang on a kerb or have reversed into something.
        IsStuck = wasStuck
            ? !standsStill && IsWayBlocked(vehicle)
            : _crawls >= CrawlChecks || (standsStill && IsWayBlocked(vehicle));
        if (IsStuck && !wasStuck)
            NoteStuckAt(vehicle.CenterPosition);

        _lastPosition = vehicle.CenterPosition;
        _nextCheckTime = now + CheckInterval + (IsStuck != wasStuck ? ExtraWait : 0);
    }

    /// <summary>A vehicle that has stopped on purpose is not stuck.</summary>
    public void Reset()
    {
        _nextCheckTime = null;
        IsStuck = false;
    }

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
