using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>An effect that adds one buff for each stack.</summary>
public abstract class BoostStatEffectBase : StackableAbilityEffectControllerBase, IStatBuffProvider
{
    private readonly Dictionary<Stack, BuffDescription> _AppliedBuffs = [];
    private StatsController[] _targets = [];
    private StatBuffRecord _record;

    public BuffDescription GetBuffDescription(PassiveAbilityDef def) => StatBuffRecord.Read(LoadConfig(def)).CreateBuff();

    /// <summary>Returns the controllers that receive the buffs.</summary>
    protected abstract IEnumerable<StatsController> SelectTargets(StatsController vehicleStats, StatsController config);

    protected sealed override void ApplyConfigs(VehicleController vehicle, StatsController stats)
    {
        _record = StatBuffRecord.Read(stats);
        if (vehicle.StatsController is { } vehicleStats)
            _targets = [.. SelectTargets(vehicleStats, stats)];
    }

    protected sealed override void StartStack(Stack stack)
    {
        var applied = _record.CreateBuff();
        _AppliedBuffs.Add(stack, applied);
        foreach (var target in _targets)
            target.AddBuffToStat(applied.TargetStat, applied.Buff);
    }

    protected sealed override void StopStack(Stack stack)
    {
        if (!_AppliedBuffs.Remove(stack, out var applied))
            return;

        foreach (var target in _targets)
            target.RemoveBuffFromStat(applied.TargetStat, applied.Buff);
    }
}
