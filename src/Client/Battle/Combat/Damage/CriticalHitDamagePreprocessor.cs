using Common.Core.Features.Stats;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Makes some shots critical. A higher critical chance also raises the critical damage.</summary>
public sealed class CriticalHitDamagePreprocessor(RandomSource random) : IDamagePreprocessor
{
    /// <summary>The critical damage multiplier, before the chance is added.</summary>
    private const float BASE_CHANCE = 2;

    public DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage)
    {
        float chance = statsController.GetStatValue<float>(StatId.CriticalHitChance);
        return random.Value() <= chance ? new DamageDescriptor(damage.Amount * (BASE_CHANCE + chance), IsCritical: true) : damage;
    }
}
