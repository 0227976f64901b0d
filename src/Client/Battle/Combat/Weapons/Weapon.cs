using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using Common.Core.Features.Stats;
using QV.Gameplay.Vehicle;

namespace QV.Gameplay.Weapons;

/// <summary>
/// A gun on a battle vehicle. It fires on the client that controls its owner; on other clients it only supplies the muzzle and
/// stats for the shots they receive.
/// </summary>
public abstract partial class Weapon : Component, IProjectileSource
{
    [Dependency] protected readonly SignalBus SignalBus = null!;
    [Dependency] protected readonly ProjectileProcessor ProjectileProcessor = null!;
    [Dependency] protected readonly GameQueryService _GameQueryService = null!;
    [Dependency] protected readonly AudioService _AudioService = null!;
    [Dependency] protected readonly DamagePreprocessingService _DamagePreprocessingService = null!;

    private const float KickSeconds = 0.25f;

    private readonly Stack<ProjectileInitialData> _spareData = [];
    private readonly ReactiveProperty<bool> _IsShooting = new(), _IsReloading = new(), _DisconnectLock = new();
    private float _ProjectileShootRateProgress;
    private bool _RegisteredInController;
    private string _shotSoundGate = "";

    public string WeaponId { get; private set; } = "";
    public int SlotIndex { get; private set; }

    /// <summary>The compact id of its slot in the match.</summary>
    public int ProjectileSourceId { get; private set; }

    public string UserOwnerId { get; private set; } = "";
    public IDamageable OwnerDamageable { get; private set; } = null!;
    public IShooter OwnerShooter { get; private set; } = null!;
    public TurretView TurretView { get; private set; } = null!;
    public StatsController Stats { get; private set; } = null!;

    public IReadonlyReactiveProperty<float> MaxShootRange => Stats.GetStatReactiveValue<float>(StatId.MaxShootRange);
    public IReadonlyReactiveProperty<float> MinShootRange => Stats.GetStatReactiveValue<float>(StatId.MinShootRange);
    public IReadonlyReactiveProperty<float> MinSpread => Stats.GetStatReactiveValue<float>(StatId.MinSpread);
    public IReadonlyReactiveProperty<float> MaxSpread => Stats.GetStatReactiveValue<float>(StatId.MaxSpread);
    public IReadonlyReactiveProperty<float> Damage => Stats.GetStatReactiveValue<float>(StatId.Damage);

    /// <summary>Whether the trigger is held.</summary>
    public IReadonlyReactiveProperty<bool> IsShooting => _IsShooting;

    public IReadonlyReactiveProperty<bool> IsReloading => _IsReloading;

    /// <summary>Blocks firing while the client is reconnecting.</summary>
    public IReadonlyReactiveProperty<bool> DisconnectLock => _DisconnectLock;

    /// <summary>Whether this client fires it.</summary>
    public bool IsLocal => _GameQueryService.IsLocallyControlled(UserOwnerId);

    /// <summary>Whether the trigger state is synchronised with the vehicle's state.</summary>
    public virtual bool RequireShootStateSync => false;

    /// <summary>Seconds from the last shot to the next; randomised for each shot.</summary>
    public float ProjectileShootRate { get; private set; }

    public abstract string ProjectileTemplateName { get; }
    public virtual string ProjectileEffectId => TurretView.ProjectileEffectId;
    public HitEffects TargetHit => new(TurretView.ProjectileHitEffectId, TurretView.ProjectileHitSoundEffectId);
    public HitEffects GroundHit => new(TurretView.GroundHitEffectId, TurretView.GroundHitSoundEffectId);

    protected Transform Muzzle => TurretView.ShootTransform;

    public virtual void Initialize(
        StatsController stats, TurretView turretView, int sourceId, int slotIndex, string userOwnerId, IDamageable ownerDamageable,
        IShooter shooter, string weaponId)
    {
        this.Inject();
        Stats = stats;
        TurretView = turretView;
        WeaponId = weaponId;
        ProjectileSourceId = sourceId;
        SlotIndex = slotIndex;
        UserOwnerId = userOwnerId;
        OwnerDamageable = ownerDamageable;
        OwnerShooter = shooter;
        _shotSoundGate = $"{userOwnerId}_{turretView.ShotSoundEffectId}";
        this.Listen<ReconnectStartedSignal>(_ => _DisconnectLock.Value = true);
        this.Listen<ReconnectCompleteSignal>(_ => _DisconnectLock.Value = false);
    }

    public void Register()
    {
        ProjectileProcessor.RegisterProjectileSource(this);
        SetupInitialValues();
        _RegisteredInController = true;
    }

    public void Unregister()
    {
        _RegisteredInController = false;
        SetShooting(false);
        ProjectileProcessor.UnRegisterProjectileSource(this);
        SignalBus.UnSubscribeFromAll(this);
    }

    public void SetShooting(bool shooting) => _IsShooting.Value = shooting;

    /// <summary>The damage of one shot, including critical hits and dispersion.</summary>
    public DamageDescriptor GetDamage() => _DamagePreprocessingService.PreprocessDamage(Stats);

    public abstract ProjectileInitialData GetProjectileInitialData(byte[]? attachedData);

    public void ReturnToPool(ProjectileInitialData data) => _spareData.Push(data);

    public virtual byte[]? GetAttachedData() => null;

    public void ShowShot()
    {
        PlayShotParticleEffect();
        PlayBackFireEffect();
        PlayShotSoundEffect();
        UpdateVisual();
    }

    protected override void OnUpdate()
    {
        if (!_RegisteredInController || !IsLocal)
            return;

        _IsReloading.Value = OnlyFullReload ? StepFullReload() : StepPartialReload();

        // Fire in the frame nearest to the due time, so that slow frames do not always delay the shot.
        if (ProjectileShootRate - _ProjectileShootRateProgress >= Clock.Delta / 2)
            _ProjectileShootRateProgress += Clock.Delta;
        else if (_IsShooting.Value && !_IsReloading.Value)
            PullTrigger();
    }

    /// <summary>Fills in the data common to all kinds of shot.</summary>
    protected T Launch<T>(Quaternion rotation) where T : ProjectileInitialData, new()
    {
        var data = _spareData.TryPop(out var spare) ? (T)spare : new T();
        data.Position = Muzzle.Position;
        data.Rotation = rotation;
        data.Damage = GetDamage();
        data.MaxShootRange = MaxShootRange.Value;
        data.ProjectileSpeed = Stats.GetStatValue<float>(StatId.ProjectilesMoveSpeed);
        return data;
    }

    protected ShotgunProjectileInitialData LaunchCone()
    {
        var cone = Launch<ShotgunProjectileInitialData>(Quaternion.LookRotation(Muzzle.Forward));
        cone.SpreadX = MinSpread.Value;
        return cone;
    }

    /// <summary>Returns the first obstacle in front of the muzzle, or the point at maximum range.</summary>
    protected Vector3 FindPointAhead() =>
        World.Physics.FindEndOfRay(new Ray(Muzzle.Position, Muzzle.Forward), MaxShootRange.Value, OwnerDamageable);

    protected virtual void UpdateVisual() => Kick();

    protected virtual void PlayShotParticleEffect() => PlayOn(Muzzle, TurretView.ShotEffectId);

    /// <summary>Plays the recoil, and shakes the camera if the local player fired.</summary>
    protected void Kick()
    {
        TurretView.Recoil?.Kick();
        if (TurretView.CameraKick > 0 && _GameQueryService.IsLocalPlayer(UserOwnerId))
            SignalBus.FireSignal(new ApplyCameraShakeSignal(TurretView.CameraKick, KickSeconds));
    }

    protected void PlaySound(string trackName) => _AudioService.PlaySound3D(trackName, forceSingle: false, rise: false, Muzzle.Position);

    protected static void PlayOn(Transform? anchor, string effectId)
    {
        if (anchor == null || effectId == "" || VisualEffect.GetEffect<AttachedParticleEffect>(effectId) is not { } effect)
            return;

        effect.SetTarget(anchor, resetPosAndRot: true);
        effect.Transform.LocalScale = Vector3.One;
        effect.Play();
    }

    private void SetupInitialValues()
    {
        _WeaponReloadProgress = ReloadStepTime;
        RecalculateShootRate();
        _ProjectileShootRateProgress = ProjectileShootRate;
        ReportReload(Capacity, timeRemaining: 0);
    }

    private void PullTrigger()
    {
        if (!_DisconnectLock.Value)
            Shoot();

        // What a shot was early or late counts in the next pause, so that the pace is the same at every frame rate. On frames longer
        // than a pause it would pile up, and the gun would fire too fast afterwards.
        float lateness = MathF.Min(_ProjectileShootRateProgress - ProjectileShootRate, Clock.Delta / 2);
        RecalculateShootRate();
        _ProjectileShootRateProgress = Clock.Delta + lateness;
        if (WeaponOutOfProjectiles)
            StartReload();
    }

    private void Shoot()
    {
        SpendProjectile();
        ProjectileProcessor.FireProjectile(ProjectileSourceId, GetProjectileInitialData(null));
        ShowShot();
    }

    private void PlayBackFireEffect() => PlayOn(TurretView.BackFireTransform, TurretView.BackFireEffectId);

    private void PlayShotSoundEffect()
    {
        if (TurretView.ShotSoundEffectId != "")
            _AudioService.PlaySound3D(_shotSoundGate, TurretView.ShotSoundEffectId, forceSingle: false, rise: false, Muzzle.Position);
    }

    private void RecalculateShootRate() => ProjectileShootRate = Stats.GetStatValue<float>(StatId.WeaponCooldownTime)
        + Stats.GetStatValue<float>(StatId.WeaponCooldownTimeDispersion) * World.Random.Range(-1f, 1f);
}
