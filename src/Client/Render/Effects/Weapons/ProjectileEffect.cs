using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Render.Effects;

/// <summary>The visible part of a projectile. Follows the projectile's view and ends at the hit point.</summary>
public abstract class ProjectileEffect : VisualEffect
{
    /// <summary>How much faster than the shot it may move to keep up.</summary>
    private const float CatchUp = 1.5f;

    private const float ArrivalSquared = 0.1f;

    private float _MaxEffectSpeed;
    private Vector3 _TargetPos;
    private bool _hasLanded;

    protected ProjectileEffect() => Stock = 24;

    public ProjectileSimulationDescriptor? Target { get; set; }

    private NetworkProjectile? View => Target?.ViewProjectile.IfAlive();

    public override void Play()
    {
        _MaxEffectSpeed = (View?.InitData.ProjectileSpeed ?? 0) * CatchUp;
        _TargetPos = Transform.Position;
        _hasLanded = false;
        base.Play();
    }

    protected override void OnUpdate()
    {
        // It stays on the hit for one frame, so that its trail reaches there.
        if (_hasLanded)
        {
            Target = null;
            Stop();
        }
        else if (View != null || Vector3.DistanceSquared(Transform.Position, _TargetPos) >= ArrivalSquared)
        {
            Follow();
        }
        else
        {
            Transform.Position = Target?.HitPoint ?? _TargetPos;
            _hasLanded = true;
        }
    }

    private void Follow()
    {
        _TargetPos = View?.Transform.Position ?? _TargetPos;
        if (Vector3.DistanceSquared(Transform.Position, _TargetPos) >= ArrivalSquared)
            Transform.LookAt(_TargetPos);
        Transform.Position = Vector3.MoveTowards(Transform.Position, _TargetPos, _MaxEffectSpeed * Clock.Delta);
    }
}
