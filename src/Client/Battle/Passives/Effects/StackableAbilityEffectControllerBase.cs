using Brakmoor.Client.Battle;
using Common.Core.Features.Stats;
using Gameplay.AbilitiyEffects;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>
/// An effect that starts one stack for each firing of its trigger, up to a maximum. A stack ends when its time runs out or its
/// firing stops.
/// </summary>
public abstract class StackableAbilityEffectControllerBase : IPassiveAbilityEffect
{
    /// <summary>A stack of this many seconds or more is shown without a countdown.</summary>
    private const int OpenEndedSeconds = 500;

    [Dependency] protected readonly EngineEventProvider _EngineEvents = null!;
    [Dependency] protected readonly IStatsService _StatsService = null!;
    [Dependency] protected readonly SharedTime _SharedTime = null!;

    private readonly List<Stack> _ActiveStacks = [];

    // Resolved with the target: the menus create effects too, and there these services do not exist.
    private EffectSynchronizationService _EffectSynchronization = null!;
    private VehicleController _vehicle = null!;
    private int _MaxStack, _EffectId;
    private bool _CountUpdated;

    public int CurCount => _ActiveStacks.Count;

    /// <summary>When the oldest stack started, in UTC ticks; 0 without a stack.</summary>
    public long StartTick => CurCount > 0 ? _ActiveStacks[0].Start : 0;

    /// <summary>When the oldest stack ends, in UTC ticks; null without a stack or for an open-ended one.</summary>
    public long? EndTick => CurCount > 0 ? _ActiveStacks[0].End : null;

    protected virtual ItemType ConfigType => ItemType.BoostStatEffect;

    protected int DurationSeconds { get; private set; }

    /// <summary>The vehicle's compact id.</summary>
    protected byte TargetId { get; private set; }

    /// <summary>Every client runs the effect, but only the one that controls the vehicle may report to the room.</summary>
    protected bool IsLocallyControlled => _vehicle.IsLocallyControlled;

    public void SetTarget(VehicleController vehicle, PassiveAbilityDef parameters)
    {
        var stats = LoadConfig(parameters);
        _EffectSynchronization = ContainerHolder.Container.Require<EffectSynchronizationService>();
        _vehicle = vehicle;
        _EffectId = parameters.EffectType;
        _MaxStack = stats.GetStatValue<int>(StatId.StackAmount);
        DurationSeconds = stats.GetStatValue<int>(StatId.Duration);
        TargetId = ContainerHolder.Container.Require<GameQueryService>().IdConverter.GetByteVehicleId(vehicle.Id);
        ApplyConfigs(vehicle, stats);
        _EngineEvents.OnUpdate += Update;
    }

    public void Triggered(IStopableTrigger? triggerData)
    {
        if (CurCount >= _MaxStack)
            return;

        var stack = new Stack(this, triggerData, _SharedTime.Now.Ticks, DurationSeconds);
        triggerData?.OnStopped += stack.Stop;
        StartStack(stack);
        _ActiveStacks.Add(stack);
        _CountUpdated = true;
    }

    public void Kill()
    {
        _EngineEvents.OnUpdate -= Update;
        while (CurCount > 0)
            StopOne(_ActiveStacks[^1]);

        OnKilled();
    }

    protected StatsController LoadConfig(PassiveAbilityDef def) =>
        _StatsService.CreateStatsController(new StatsDescriptor(def.EffectParameters, ConfigType, Tier: 1, UpgradeLevel: 1));

    protected abstract void ApplyConfigs(VehicleController vehicle, StatsController stats);

    protected virtual void StartStack(Stack stack) { }

    protected virtual void StopStack(Stack stack) { }

    /// <summary>Called every frame, before the stacks age.</summary>
    protected virtual void EarlyUpdate(float deltaTime) { }

    protected virtual void OnKilled() { }

    private void Update()
    {
        float deltaTime = _EngineEvents.World.Clock.Delta;
        EarlyUpdate(deltaTime);
        for (int index = CurCount - 1; index >= 0; index--)
        {
            _ActiveStacks[index].TimeRemaining -= deltaTime;
            if (_ActiveStacks[index].HasExpired)
                StopOne(_ActiveStacks[index]);
        }

        if (_CountUpdated && IsLocallyControlled)
            _EffectSynchronization.ApplyEffectLocal(TargetId, _EffectId, CurCount, StartTick, EndTick);

        _CountUpdated = false;
    }

    private void StopOne(Stack stack)
    {
        stack.Source?.OnStopped -= stack.Stop;
        _ActiveStacks.Remove(stack);
        StopStack(stack);
        _CountUpdated = true;
    }

    /// <summary>One firing of the trigger. Start and end are UTC ticks.</summary>
    protected sealed class Stack(StackableAbilityEffectControllerBase effect, IStopableTrigger? source, long start, int seconds)
    {
        public IStopableTrigger? Source => source;
        public long Start => start;
        public long? End { get; } = seconds < OpenEndedSeconds ? start + seconds * TimeSpan.TicksPerSecond : null;
        public float TimeRemaining { get; set; } = seconds;
        public bool HasExpired => TimeRemaining < 0;

        public void Stop() => effect.StopOne(this);
    }
}
