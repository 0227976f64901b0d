/*
 * Steps the shots in flight once per frame, between two readings of the room's clock.
 * FireProjectile starts a local shot with two projectiles, and OnProjectileStatusChanged starts or
 * updates a remote one from a message. When a projectile ends, OnProjectileHit passes the shot to
 * ScheduleHit, which stamps the time of the hit and reports local ones; PerformDueHits lands it
 * once ProjectileTimestamp has passed that time. A shot stays in _SimulatedProjectiles until it
 * lands, and is also in _ScheduledHits while its hit is pending. Load must come before the first
 * shot.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Content;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Effects;
using Common.Network;
using GameServerProtocol;

namespace QV.Gameplay.Weapons;

/// <summary>
/// Simulates all shots on the room's clock. A hit is reported to the room ahead of time and then lands
/// at the same moment on every client.
/// </summary>
public sealed class ProjectileProcessor : ILoadableService, IUnloadableService
{
    /// <summary>This many simulation steps in one frame are logged as an error.</summary>
    private const int RunawaySteps = 1000;

    /// <summary>Caps the frame time, so that projectiles resume where they were after a stall.</summary>
    private const float LongestFrame = 0.5f;

    /// <summary>Projectiles of each kind to pool before the battle.</summary>
    private const int Stock = 32;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly IMessageSender _MessageSender = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly HealthService _HealthService = null!;
    [Dependency] private readonly ResourceCaches _ResourceCaches = null!;
    [Dependency] private readonly AudioService _AudioService = null!;
    [Dependency] private readonly IRealtimeService _RealtimeService = null!;
    [Dependency] private readonly World _World = null!;

    private readonly ResourceCachePool _ProjectilePool = new() { SceneObject = { Name = "ProjectilePool" } };
    private readonly ProjectileIdController _ProjectileIdController = new();
    /// <summary>
    /// In the order of scheduling, not of time, so PerformDueHits has to look at all of them.
    /// </summary>
    private readonly List<ProjectileSimulationDescriptor> _ScheduledHits = [];
    private readonly OrderedDictionary<int, ProjectileSimulationDescriptor> _SimulatedProjectiles = [];
    private readonly Dictionary<int, IProjectileSource> _ProjectileSources = [];
    /// <summary>
    /// Descriptors in order of landing, which BeginShot reuses once their effects have ended.
    /// </summary>
    private readonly Queue<ProjectileSimulationDescriptor> _landed = [];
    private readonly SetProjectileStatus _report = new();
    private int _NextTimestamp;

    /// <summary>The room time of the previous frame, which is the current time for all projectiles.</summary>
    public int ProjectileTimestamp { get; private set; }

    /// <summary>Seconds by which all projectiles advance in the next frame.</summary>
    public float ProjectileDeltaTime { get; private set; }

    public int SimulateCounter { get; private set; }

    /// <summary>How many shots have not landed yet.</summary>
    public int Count => _SimulatedProjectiles.Count;

    /// <summary>
    /// Built at first use, because the injected services are not yet there when field initializers
    /// run.
    /// </summary>
    private DamageRecords Records => field ??= new DamageRecords(_GameQueryService.IdConverter, _HealthService, _World.Physics);
    private HitPresenter Presenter => field ??= new HitPresenter(_AudioService);
    private Action<NetworkProjectile, ProjectileDamageDescriptor?> HitCallback => field ??= OnProjectileHit;

    public void Load()
    {
        _World.Add(_ProjectilePool).Initialize(_ResourceCaches.Projectiles, Stock);
        VisualEffect.PrewarmSystem();
        _AudioService.PrewarmBattleSounds();
        _EngineEventProvider.OnUpdate += Update;
    }

    public void Unload()
    {
        _EngineEventProvider.OnUpdate -= Update;
        _ProjectilePool.IfAlive()?.Destroy();
        _AudioService.ForgetGates();
    }

    /// <summary>Throws if its id is taken.</summary>
    public void RegisterProjectileSource(IProjectileSource source) => _ProjectileSources.Add(source.ProjectileSourceId, source);

    /// <summary>
    /// Shots in flight keep their own reference to the source, so they still land after this.
    /// </summary>
    public void UnRegisterProjectileSource(IProjectileSource source) => _ProjectileSources.Remove(source.ProjectileSourceId);

    /// <summary>Fires a shot from a registered, locally controlled weapon.</summary>
    public void FireProjectile(int sourceId, ProjectileInitialData initData)
    {
        var source = _ProjectileSources[sourceId];
        // Taken first, so that a missing template throws before an id is used up or a descriptor
        // begun.
        var ahead = Take(source);
        int id = _ProjectileIdController.AllocateId(_RealtimeService.ActorNumber);
        var shot = BeginShot(id, sourceId, source, isLocal: true);
        shot.VirtualProjectile = ahead;
        shot.SimulationOffset = ahead.SimulationOffset;
        // Kept with the shot, because the fire message and a later hit message both carry it.
        shot.CachedAttachedData = source.GetAttachedData();
        // Both projectiles get the same initData, so any random scatter in it is the same for the
        // view and for the one that finds the hit.
        ahead.Setup(shot, source, initData, HitCallback);
        StartView(shot, source, initData);
        _SimulatedProjectiles.Add(id, shot);

        // The room echoes the shot to this client too.
        _ProjectileIdController.DeactivateId(id);
    }

    /// <summary>
    /// Takes a message about the firing as well as one with the hit. The first to arrive may
    /// already hold the hit, as a hit found in the shot's first simulation is sent without a
    /// separate fire message.
    /// </summary>
    public void OnProjectileStatusChanged(ProjectileStatus status)
    {
        if (!_ProjectileIdController.CheckIdActive(status.ProjectileId))
            return;

        var records = status is { HitTimestamp: not 0, Damage.Count: > 0 } ? status.Damage : null;

        // Without a weapon there is no view, so nothing but a hit would ever end the shot.
        if (records == null && !_ProjectileSources.ContainsKey(status.SourceId))
            return;

        var shot = _SimulatedProjectiles.GetValueOrDefault(status.ProjectileId) ?? FireProjectileView(status);
        if (shot.IsLocal || records == null)
            return;

        // The shooter's report replaces the end that the view has found for itself.
        if (_ScheduledHits.Remove(shot))
            shot.HitTimestamp = 0;
        ScheduleHit(shot, Records.Read(records), status.HitTimestamp);
    }

    /// <summary>
    /// Works with the times that ReadClock stored at the end of the previous frame, so shots fired
    /// between two updates start at the time from which the next one advances them.
    /// </summary>
    private void Update()
    {
        SimulateCounter = 0;
        if (ProjectileTimestamp != 0 && _ProjectilePool.IsAlive())
        {
            _ProjectileIdController.Update(ProjectileTimestamp);
            SimulateAll();
            PerformDueHits();
        }
        ReadClock();
    }

    private void SimulateAll()
    {
        for (int i = 0; i < _SimulatedProjectiles.Count; i++)
            SimulateProjectile(_SimulatedProjectiles.GetAt(i).Value.ViewProjectile);

        for (int i = 0; i < _SimulatedProjectiles.Count; i++)
        {
            var shot = _SimulatedProjectiles.GetAt(i).Value;
            SimulateProjectile(shot.VirtualProjectile);
            // The fire message waits for the virtual projectile's first simulation. If that
            // already finds the hit, ScheduleHit has sent both in one message, and FireMessageSent
            // prevents a second.
            if (shot is { IsLocal: true, FireMessageSent: false })
                SendProjectileStatus(shot);
        }
    }

    private void SimulateProjectile(NetworkProjectile? projectile)
    {
        if (projectile == null)
            return;

        float left = ProjectileDeltaTime;
        // A shot with a scheduled hit must not fly past it: with the hit at 1010, the time at 1000
        // and a frame of 0.016 s, it advances by 0.010 s, and by 0 in the next frame.
        if (projectile.SimulationDescriptor is { HitScheduled: true } shot)
            left = MathX.Clamp(shot.HitTimestamp.SecondsSince(ProjectileTimestamp), 0, left);
        left += MathF.Max(0, projectile.PendingSimulationOffset);
        projectile.PendingSimulationOffset = 0;

        // Splits the time into steps that the projectile can take: 0.05 s with a limit of 0.02 s
        // gives 0.02, 0.02 and 0.01. The limit has to be above 0, or left would not shrink.
        while (left > 0 && projectile.IsFlying)
        {
            float step = MathF.Min(left, projectile.MaxDeltaTime);
            if (++SimulateCounter == RunawaySteps)
                ReportRunaway(step, left, projectile.MaxDeltaTime);
            projectile.Simulate(step);
            left -= step;
        }
    }

    private void ReportRunaway(float step, float left, float longestStep)
    {
        EngineLog.Error("MaxCounter  ");
        EngineLog.Error(FormattableString.Invariant($"dt {ProjectileDeltaTime}, step {step}, left {left}, limit {longestStep}, ")
            + $"next {_NextTimestamp}, now {ProjectileTimestamp}, difference {_NextTimestamp - ProjectileTimestamp}, "
            + $"room {TimeSynchronizationService.ServerTimestamp}");
    }

    /// <summary>
    /// Keeps the projectiles one reading behind: after 1000, 1016 and 1032, ProjectileTimestamp is
    /// 1016 and the next frame advances by 0.016 s. Without a reading both times stay and the step
    /// is 0. After the first reading ProjectileTimestamp is still 0, so nothing moves until the
    /// second.
    /// </summary>
    private void ReadClock()
    {
        int now = TimeSynchronizationService.ServerTimestamp;
        if (now != 0)
        {
            ProjectileTimestamp = _NextTimestamp;
            _NextTimestamp = now;
        }
        bool isKnown = now != 0 && ProjectileTimestamp != 0;
        ProjectileDeltaTime = isKnown ? MathX.Clamp(now.SecondsSince(ProjectileTimestamp), 0, LongestFrame) : 0;
    }

    private ProjectileSimulationDescriptor FireProjectileView(ProjectileStatus status)
    {
        var source = _ProjectileSources.GetValueOrDefault(status.SourceId);
        bool hasLanded = status.HitTimestamp != 0 && ProjectileTimestamp.HasReached(status.HitTimestamp);
        // Fired at 1000 and first seen at 1200, a shot has flown 0.2 s, but only 0.15 s if its hit
        // was at 1150.
        float flown = (hasLanded ? status.HitTimestamp : ProjectileTimestamp).SecondsSince(status.FireTimestamp);
        var shot = BeginShot(status.ProjectileId, status.SourceId, source, isLocal: false);
        // Added even without a source, so that the reported hit still deals its damage.
        _SimulatedProjectiles.Add(shot.Id, shot);
        if (source == null)
            return shot;

        shot.SimulationOffset = flown;
        var view = StartView(shot, source, source.GetProjectileInitialData(status.AttachedData));
        source.ShowShot();

        // The fire time comes from another client and cannot be trusted.
        view.PendingSimulationOffset = MathF.Min(flown, view.LifeTime);
        return shot;
    }

    private ProjectileSimulationDescriptor BeginShot(int id, int sourceId, IProjectileSource? source, bool isLocal)
    {
        // Only the oldest is checked. While its effect still follows it, it cannot be reset, and a
        // new descriptor is made instead.
        var shot = _landed.TryPeek(out var oldest) && !oldest.IsShown ? _landed.Dequeue() : new ProjectileSimulationDescriptor();
        shot.Begin(id, sourceId, source, isLocal, ProjectileTimestamp);
        return shot;
    }

    private NetworkProjectile StartView(ProjectileSimulationDescriptor shot, IProjectileSource source, ProjectileInitialData initData)
    {
        var view = shot.ViewProjectile = Take(source);
        view.Setup(shot, source, initData, HitCallback);
        if (source.ProjectileEffectId != "" && VisualEffect.GetEffect<ProjectileEffect>(source.ProjectileEffectId) is { } effect)
        {
            effect.Transform.SetPositionAndRotation(initData.Position, initData.Rotation);
            effect.Target = shot;
            shot.Effect = effect;
            effect.Play();
        }
        return view;
    }

    private void OnProjectileHit(NetworkProjectile projectile, ProjectileDamageDescriptor? hit)
    {
        var shot = projectile.SimulationDescriptor;

        // A remote shot's view only finds where to end: its shooter reports whom it has hit.
        if (!projectile.IsVirtual)
        {
            ScheduleHit(shot, hit: null, ProjectileTimestamp);
            return;
        }

        // Otherwise SimulateAll would go on stepping a projectile that the pool may already have
        // given to another shot.
        shot.VirtualProjectile = null;
        PutBack(projectile);
        // The lifetime gives the hit time, which may lie ahead: 0.35 s after a shot at 5000 is
        // 5350.
        ScheduleHit(shot, hit, shot.FireTimestamp + (int)MathF.Round(projectile.AccumulatedLifetime * 1000));
    }

    private void ScheduleHit(ProjectileSimulationDescriptor shot, ProjectileDamageDescriptor? hit, int time)
    {
        if (shot.HitScheduled)
        {
            EngineLog.Error("Hit allredy scheduled");
            return;
        }

        // The clock can wrap through 0, which here means "no hit".
        shot.DamageDescriptor = hit;
        shot.HitTimestamp = time == 0 ? 1 : time;
        _ScheduledHits.Add(shot);
        // A local miss is reported only along with the firing, as the other clients' views find
        // their own end. That makes two messages per shot at most.
        if (shot.IsLocal && (hit != null || !shot.FireMessageSent))
            SendProjectileStatus(shot);
    }

    /// <summary>
    /// One report object serves all messages, so every field must be set here, or it would carry
    /// the previous shot's value.
    /// </summary>
    private void SendProjectileStatus(ProjectileSimulationDescriptor shot)
    {
        shot.FireMessageSent = true;
        var status = _report.ProjectileStatus ??= new ProjectileStatus();
        status.ProjectileId = shot.Id;
        status.SourceId = shot.SourceId;
        status.AttachedData = shot.CachedAttachedData;
        status.FireTimestamp = shot.FireTimestamp;
        status.HitTimestamp = shot.HitTimestamp;
        Records.ExtractDamageData(shot.DamageDescriptor, status.Damage ??= []);
        _MessageSender.SendMessage(_report, reliable: true);
    }

    private void PerformDueHits()
    {
        for (int i = 0; i < _ScheduledHits.Count; i++)
        {
            var shot = _ScheduledHits[i];
            if (!ProjectileTimestamp.IsAfter(shot.HitTimestamp))
                continue;

            _ScheduledHits.RemoveAt(i--);
            PerformHit(shot);
            // Only now may the descriptor be reused: PerformHit reads it to the end, even if a
            // damage signal starts a new shot.
            _landed.Enqueue(shot);
        }
    }

    private void PerformHit(ProjectileSimulationDescriptor shot)
    {
        // A message that arrives after the landing would otherwise start the shot again.
        _ProjectileIdController.DeactivateId(shot.Id);
        _SimulatedProjectiles.Remove(shot.Id);
        if (shot.ViewProjectile is { } view)
        {
            Presenter.Show(shot, view.ProjectileSource);
            shot.ViewProjectile = null;
            view.ProjectileSource.ReturnToPool(view.InitData);
            PutBack(view);
        }

        if (shot.DamageDescriptor is not var (instigatorId, infos))
            return;

        foreach (var (damage, target, _) in infos)
            _SignalBus.FireSignal(new ApplyDamageRawSignal(instigatorId, target, damage, shot.Source?.WeaponId));
    }

    private NetworkProjectile Take(IProjectileSource source) => _ProjectilePool.Pop<NetworkProjectile>(source.ProjectileTemplateName)
        ?? throw new InvalidOperationException($"There is no projectile \"{source.ProjectileTemplateName}\".");

    private void PutBack(NetworkProjectile projectile) =>
        _ProjectilePool.Push(projectile, projectile.ProjectileSource.ProjectileTemplateName);
}
