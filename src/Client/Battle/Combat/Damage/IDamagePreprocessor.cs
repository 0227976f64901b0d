using Common.Core.Features.Stats;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>One step in computing a shot's damage from a weapon's stats.</summary>
public interface IDamagePreprocessor
{
    DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage);
}
