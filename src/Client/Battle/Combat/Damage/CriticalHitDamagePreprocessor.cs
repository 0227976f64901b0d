namespace Brakmoor.Client.Battle.Combat;

/// <summary>Makes some shots critical. A weapon that has them more often also has harder ones.</summary>
public sealed class CriticalHitDamagePreprocessor(RandomSource random) : IDamagePreprocessor
{
    private const float BaseMultiplier = 2;

    public DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage)
    {
        float chance = statsController.GetStatValue<float>(StatId.CriticalHitChance);
        return random.Value() <= chance ? new DamageDescriptor(damage.Amount * (BaseMultiplier + chance), IsCritical: true) : damage;
    }
}
