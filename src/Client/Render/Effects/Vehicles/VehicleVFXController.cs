using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Vehicle;
using SmokeLevel = Brakmoor.Client.Render.Effects.VehicleLowHpEffect.VehicleLowHpEffectParameters;

namespace Brakmoor.Client.Render.Effects;

/// <summary>A battle vehicle's effects: a team-coloured glow on spawning, a flash when hit, and smoke at low health.</summary>
public sealed class VehicleVFXController : Component
{
    public const string SmallSmoke = "CarLowHPEffectS", Smoke = "CarLowHPEffectM", Arrival = "VehicleSpawnEffect";

    private const string SmallChassis = "vehicle_mongoose";
    private const float ArrivalSeconds = 0.9f, HitSeconds = 0.14f;

    private static readonly Vector4 HitGlow = new(0.3f, 0.2f, 0.12f, 0);

    private VehicleLowHpEffect? _VehicleLowHpEffect;
    private string _smokeName = Smoke;
    private Vector4 _glow;
    private float _glowLeft, _glowSeconds, _health = 1;

    // The vehicle's own materials. Its renderers may hold a shared one for a while, which must not glow.
    private Material[] _materials = [];

    public event Action? StalledChanged;

    public VehicleController VehicleController { get; private set; } = null!;

    /// <summary>Defaults to its own transform.</summary>
    public Transform LowHpEffectTransform { get => field ?? Transform; init; }

    /// <summary>From the highest health down.</summary>
    public required IReadOnlyList<SmokeLevel> LowHpEffectParameters { get; init; }

    // Where a speed boost puts its effects, which point along the pivots' z axes.
    public required Transform SpeedLinesPivot { get; init; }
    public required IReadOnlyList<Transform> SpeedFlamePivots { get; init; }
    public required IReadOnlyList<Transform> SpeedTrtailPivots { get; init; }

    /// <summary>True suppresses the effects that would give an invisible vehicle away.</summary>
    public bool Stalled
    {
        get;
        set
        {
            field = value;
            RefreshSmoke(_health);
            StalledChanged?.Invoke();
        }
    }

    /// <summary>A vehicle that is in no match shows nothing.</summary>
    public void Initialize(VehicleController vehicleController)
    {
        VehicleController = vehicleController;
        if (vehicleController.OwnerUserId == null || ContainerHolder.Container.ResolveOptional<GameQueryService>() is not { } query)
            return;

        _materials = [.. vehicleController.View.AllRenderers.Select(renderer => renderer.Material).Distinct()];
        _smokeName = query.IdConverter.GetVehicle(vehicleController.Id).ChassisId == SmallChassis ? SmallSmoke : Smoke;
        this.Listen<HealthRawChangedSignal>(OnHit);
        this.Listen<DamageableHealthUpdateSignal>(OnHealthUpdate);
        ShowArrival(vehicleController.TeamIndex == query.AlliedTeamId ? Hue.OwnTeam : Hue.OtherTeam);
    }

    /// <summary>For a film, in which the vehicles have been on their way for long.</summary>
    public void EndGlow()
    {
        _glowLeft = 0;
        ShowGlow();
    }

    protected override void OnUpdate()
    {
        if (_glowLeft <= 0)
            return;

        _glowLeft = MathF.Max(0, _glowLeft - Clock.Delta);
        ShowGlow();
    }

    protected override void OnDestroyed() => StopSmoke();

    private void ShowArrival(Colour team)
    {
        Glow(team.ToVector4() * team.ToVector4(), ArrivalSeconds);
        if (VisualEffect.GetEffect<ParticleEffect>(Arrival) is not { } effect)
            return;

        float rideHeight = VehicleController.MovementController?.RideHeight ?? 0;
        effect.Transform.Position = VehicleController.Transform.Position - Vector3.UnitY * rideHeight;
        effect.Play();
    }

    private void Glow(Vector4 light, float seconds)
    {
        _glow = light;
        _glowLeft = seconds;
        _glowSeconds = seconds;
        ShowGlow();
    }

    private void ShowGlow()
    {
        float share = _glowLeft / _glowSeconds;
        foreach (var material in _materials)
            material.Set(MaterialProperty.Emission, _glow * share * share);
    }

    private void OnHit(HealthRawChangedSignal signal)
    {
        if (signal.Target != VehicleController)
            return;

        // Continuous hits should flicker, not keep the paint washed out.
        if (_glowLeft <= 0 && signal.HealthDelta > 0)
            Glow(HitGlow, HitSeconds);
        RefreshSmoke(VehicleController.NormalizedHealthRaw);
    }

    private void OnHealthUpdate(DamageableHealthUpdateSignal signal)
    {
        if (signal.Id == VehicleController.Id)
            RefreshSmoke(signal.HealthNormalized);
    }

    private void RefreshSmoke(float health)
    {
        _health = health;
        SmokeLevel? level = null;
        for (int i = 0; i < LowHpEffectParameters.Count && LowHpEffectParameters[i].NormilizedHealth >= health; i++)
            level = LowHpEffectParameters[i];

        if (level == null || Stalled)
            StopSmoke();
        else
            (_VehicleLowHpEffect ??= StartSmoke())?.TuneParticles(level);
    }

    private VehicleLowHpEffect? StartSmoke()
    {
        var smoke = VisualEffect.GetEffect<VehicleLowHpEffect>(_smokeName);
        smoke?.SetTarget(LowHpEffectTransform, resetPosAndRot: true);
        smoke?.Play();
        return smoke;
    }

    private void StopSmoke()
    {
        _VehicleLowHpEffect.IfAlive()?.Stop();
        _VehicleLowHpEffect = null;
    }
}
