/*
 * Resolves a straight flight by casting over the distance covered in each step, which can be the
 * whole flight when the step is long. A hit sets the flight time and ends the shot; otherwise the
 * projectile moves on and ages. Once a hit point on a target is known, casting stops and the
 * projectile closes in on that point instead.
 */
using Common.Network;

namespace QV.Gameplay.Weapons;

/// <summary>A straight shot. Its hit is computed immediately and lands when the view arrives.</summary>
public sealed class HitscanProjectile : NetworkProjectile
{
    public const string LaserBeam = "LaserBeamProjectile";

    [Template($"{Folder}/{nameof(HitscanProjectile)}"), Template($"{Folder}/{LaserBeam}")]
    public HitscanProjectile() { }

    public override float SimulationOffset => 10;
    public override float MaxDeltaTime => 10;

    public override void Simulate(float dt)
    {
        float step = MathF.Min(dt, TimeLeft);
        if (SimulationDescriptor.FirstDamage?.HitPoint is { } known)
        {
            CloseIn(known, step);
            return;
        }

        var ray = new Ray(Transform.Position, Transform.Forward);
        float distance = step * InitData.ProjectileSpeed;
        if (ShouldCheckHit && Cast(ray, distance, out var hit, out var target))
        {
            // Adds the flight time up to the hit, not the whole step: 50 m at 200 m/s adds 0.25 s.
            // It must come before Strike, which invokes the hit callback.
            AccumulatedLifetime += hit.Distance / InitData.ProjectileSpeed;
            Strike(hit, target);
            return;
        }

        Transform.Position = ray.At(distance);
        Age(step);
    }

    /// <summary>Tracks a moving target so as to arrive at the time of the hit.</summary>
    private void CloseIn(Vector3 point, float step)
    {
        float untilHit = SimulationDescriptor.HitTimestamp.SecondsSince(TimeSynchronizationService.ServerTimestamp);
        if (point != Transform.Position)
            Transform.LookAt(point);
        // Covers the share of the way that the step has of the remaining time: 0.02 s of 0.1 s is
        // a fifth. A hit due within the step, or overdue, jumps to the point, which also avoids
        // dividing by zero.
        Transform.Position = Vector3.Lerp(Transform.Position, point, untilHit > step ? step / untilHit : 1);
        Age(step);
    }
}
