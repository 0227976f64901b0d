using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>What a damage number shows.</summary>
public sealed class DamageCounterMarkerData : MarkerData
{
    public DamageDescriptor DamageDealt { get; set; }

    /// <summary>0 while the number holds, rising to 1 as it fades.</summary>
    public float NormalizedLifetime { get; set; }
}

/// <summary>The damage of one hit. Follows its target for a moment, fades in place and deactivates itself.</summary>
public sealed class DamageCounterMarkerProvider : QVMarkerProvider<DamageCounterMarkerWidget, DamageCounterMarkerData>
{
    /// <summary>Seconds.</summary>
    private const float AccumulateDuration = .12f, FadeDuration = .6f;

    private DamageDescriptor _DroppedDamage;
    private float _Countdown, _Lifetime;
    private bool _IsFading;
    private Transform? _Target;
    private Vector3 _Offset;

    [Template(Path.DamageCounterProvider)]
    public DamageCounterMarkerProvider() { }

    public event Action? OnLockedDown;
    public event Action? OnExpired;

    public bool UseUnscaledTime { get; init; }

    private float DeltaTime => UseUnscaledTime ? Clock.RealDelta : Clock.Delta;

    /// <summary>Resets it for reuse and removes all event handlers.</summary>
    public void Reset()
    {
        _DroppedDamage = default;
        _Lifetime = 0;
        _IsFading = false;
        OnLockedDown = OnExpired = null;
        SceneObject.IsActive = true;
    }

    public void SetTrackingTarget(Transform? target, Vector3 offset)
    {
        _Target = target;
        _Offset = offset;
        FollowTarget();
    }

    /// <summary>Always false: each hit has its own number.</summary>
    public bool CanAddDamage(DamageDescriptor amount) => false;

    public void AddDamage(DamageDescriptor amount)
    {
        _DroppedDamage = amount with { Amount = _DroppedDamage.Amount + amount.Amount };
        _Countdown = AccumulateDuration;
    }

    /// <summary>Stops following the target and starts fading.</summary>
    public void LockDown()
    {
        _Lifetime = 0;
        _IsFading = true;
        OnLockedDown?.Invoke();
    }

    public void Expire() => OnExpired?.Invoke();

    protected override bool GetVisibility() => _DroppedDamage.Amount > 0 && _Lifetime < 1;

    protected override void RefreshData(DamageCounterMarkerData data)
    {
        base.RefreshData(data);
        data.DamageDealt = _DroppedDamage;
        data.NormalizedLifetime = _Lifetime;
    }

    protected override void OnUpdate()
    {
        if (_IsFading)
            Fade();
        else
            Hold();
    }

    private void Hold()
    {
        FollowTarget();
        _Countdown -= DeltaTime;
        if (_Countdown <= 0)
            LockDown();
    }

    private void Fade()
    {
        _Lifetime = Math.Min(1, _Lifetime + DeltaTime / FadeDuration);
        if (_Lifetime < 1)
            return;

        SceneObject.IsActive = false;
        Expire();
    }

    private void FollowTarget()
    {
        if (_Target.IfAlive() is { } target)
            Transform.Position = target.Position + _Offset;
    }
}
