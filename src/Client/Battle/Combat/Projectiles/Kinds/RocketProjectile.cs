/*
 * Steers a rocket step by step along a path made of a straight line, a height curve and a
 * noise-driven sway. Setup stores the launch values that the path is measured against, so it must
 * run before the first Simulate. Each step picks an aim point, turns towards the path, then casts
 * along the new heading before moving. The rocket ends at an obstacle, at its aim point if it has
 * no visible target, near an already known hit, or when its fuel is gone.
 */
using Brakmoor.Client.Render.Cameras;

namespace QV.Gameplay.Weapons;

/// <summary>Flies in an arc to its target or aim point. Its sway is the same on every client.</summary>
public sealed class RocketProjectile : NetworkProjectile
{
    private const float FuelSeconds = 25;
    private const float FarthestAim = 10_000;

    /// <summary>The curves are scaled by this many metres for a flight of <see cref="FullArcDistance"/> or more.</summary>
    private const float ArcMetres = 20, FullArcDistance = 100;

    private const float SwayWavelength = 150, MaxSwayDegrees = 90;

    /// <summary>Turn rate per second: gentle at launch, sharp at the end.</summary>
    private const float FirstSteering = 5, LastSteering = 50;

    private const float ArrivalDistance = 0.5f, KnownHitDistance = 1;

    private static readonly Curve Arc = Curve.Linear((0, 0), (0.3f, 0.16f), (0.6f, 0.25f), (0.8f, 0.23f), (0.93f, 0.15f), (1, 0));
    private static readonly Curve Sway = Curve.EaseInOut((0, 0), (0.6f, 0.2f), (1, 0));

    private readonly RandomSource _random = new();
    private float _InitialSqrMagnitude, _InitialHeight, _OffsetScale, _Seed;
    /// <summary>
    /// The sway offset of the previous step and the last known aim position, both carried from one
    /// step to the next.
    /// </summary>
    private Vector3 _InitialForward, _InitialUp, _LastNoiseOffset, _CachedTargetPos;

    [Template($"{Folder}/{nameof(RocketProjectile)}")]
    public RocketProjectile() { }

    /// <summary>Height over the flight fraction. The fraction uses squared distances, so halfway is 0.75.</summary>
    public Curve HeightCurve { get; init; } = Arc;

    /// <summary>Sway over the same fraction.</summary>
    public Curve OffsetCurve { get; init; } = Sway;

    public override float SimulationOffset => 0.5f;
    public override float MaxDeltaTime => 0.05f;

    private IFocusable? Target => ((RocketProjectileInitialData)InitData).Target;
    /// <summary>
    /// An invisible target counts as none, so the rocket flies on to the position where it was last
    /// seen.
    /// </summary>
    private IFocusable? SeenTarget => Target is { IsInvisible: false } target ? target : null;

    public override void Setup(
        ProjectileSimulationDescriptor descriptor, IProjectileSource source, ProjectileInitialData initData,
        Action<NetworkProjectile, ProjectileDamageDescriptor?> hitCallback)
    {
        // Comes first, because the lines below read the start position and the launch data, and
        // replace the lifetime that it computes.
        base.Setup(descriptor, source, initData, hitCallback);
        LifeTime = FuelSeconds;
        _CachedTargetPos = Target?.FocusPosition ?? FindPointAhead();

        var way = _CachedTargetPos - Transform.Position;
        _InitialForward = way.Normalized();
        // The double cross product gives the upward direction at a right angle to the flight. It
        // gets shorter as the launch gets steeper, so the sway shrinks too: at 60 degrees it is
        // half as long.
        _InitialUp = Vector3.Cross(Vector3.Cross(_InitialForward, Vector3.UnitY), _InitialForward);
        _InitialSqrMagnitude = way.Flat().LengthSquared();
        _InitialHeight = Transform.Position.Y;
        // Short flights get a flatter path: 40 m gives 0.4, so the default arc peaks at 0.25 * 0.4
        // * 20 = 2 m.
        _OffsetScale = MathF.Min(way.Length() / FullArcDistance, 1);
        _LastNoiseOffset = Vector3.Zero;
        // Seeding from the shot's id makes the noise offset repeatable for that shot, whatever
        // this pooled object drew before.
        _random.Seed(descriptor.Id + 100);
        _Seed = _random.Range(0, 100f);
    }

    public override void Simulate(float dt)
    {
        var position = Transform.Position;
        // Ends the flight directly and without the hit callback, since the hit is already known.
        if (SimulationDescriptor.FirstDamage?.HitPoint is { } known && Vector3.Distance(position, known) < KnownHitDistance)
        {
            IsFlying = false;
            return;
        }

        var aim = FindAimPoint();
        float step = MathF.Min(dt, TimeLeft), stride = step * InitData.ProjectileSpeed;
        Steer(aim, step);
        var next = position + Transform.Forward * stride;
        if (ShouldCheckHit && Cast(position, next, out var hit, out var target))
        {
            AccumulatedLifetime += hit.Distance / InitData.ProjectileSpeed;
            Strike(hit, target);
        }
        else if (ShouldCheckHit && SeenTarget == null && Vector3.Distance(position, aim) < MathF.Max(ArrivalDistance, stride))
        {
            // Within one step counts as arrived; otherwise it would oscillate around the point until its fuel runs out.
            OnHitDetected([], new Impact(aim, Vector3.UnitY));
        }
        else
        {
            Transform.Position = next;
            Age(step);
        }
    }

    private Vector3 FindPointAhead()
    {
        // Casts against all layers, not just projectile obstacles. If nothing is hit, the aim
        // point lies 10 km ahead.
        var ray = new Ray(Transform.Position, Transform.Forward);
        return World.Physics.RaycastIgnoreOwner(ray, out var hit, FarthestAim, LayerMask.All, Owner, out _)
            ? hit.Point
            : ray.At(FarthestAim);
    }

    private Vector3 FindAimPoint()
    {
        // A reported hit outranks the target, so that the view heads for where the shot really
        // lands.
        if (SimulationDescriptor.FirstDamage is { } damage)
            return damage.HitPoint ?? damage.DamageableTarget.DamageablePosition;

        if (SeenTarget is { } target)
            _CachedTargetPos = target.AimRail is { } rail ? rail.Project(-rail.Transform.Forward) : target.FocusPosition;
        return _CachedTargetPos;
    }

    private void Steer(Vector3 aim, float step)
    {
        var straight = Transform.Position + (aim - Transform.Position).Normalized() * (step * InitData.ProjectileSpeed);
        // Compares squared horizontal distances: with 20 m left of 100 m the fraction is 1 - 400 /
        // 10000 = 0.96. Clamping keeps it at 0 if the target has moved farther away than it was at
        // launch.
        float fraction = 1 - MathX.Clamp01((aim - straight).Flat().LengthSquared() / _InitialSqrMagnitude);
        float height = float.Lerp(_InitialHeight, aim.Y, fraction) + HeightCurve.Evaluate(fraction) * _OffsetScale * ArcMetres;

        // Sampled by position and not by time, so the sway changes smoothly along the way. A noise
        // of 0.5 means no tilt; 0 and 1 tilt it by 90 degrees to either side.
        float noise = Noise.Perlin(straight.X / SwayWavelength + _Seed, straight.Z / SwayWavelength + _Seed);
        var sway = Quaternion.AngleAxis((2 * noise - 1) * MaxSwayDegrees, _InitialForward).Rotate(_InitialUp)
            * (OffsetCurve.Evaluate(fraction) * _OffsetScale * ArcMetres);
        // The current position already contains the previous sway, so it is subtracted and just
        // the change steers the rocket.
        var desired = (straight with { Y = height } + sway - _LastNoiseOffset - Transform.Position).Normalized();
        _LastNoiseOffset = sway;
        if (desired == Vector3.Zero)
            return;

        // The share of the remaining angle turned in this step: for 0.02 s it is 0.1 at launch and
        // 1 at the end, where the rocket faces the path fully.
        float steering = step * float.Lerp(FirstSteering, LastSteering, fraction);
        var turn = Quaternion.SlerpClamped(Quaternion.Identity, Quaternion.FromToRotation(Transform.Forward, desired), steering);
        Transform.Rotation = Quaternion.LookRotation(turn.Rotate(Transform.Forward));
    }
}
