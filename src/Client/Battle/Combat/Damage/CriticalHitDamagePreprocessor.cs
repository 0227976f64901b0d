namespace Brakmoor.Client.Battle.Combat;

/// <summary>Makes some shots critical. A weapon that has them more often also has harder ones.</summary>
public sealed class CriticalHitDamagePreprocessor(RandomSource random) : IDamagePreprocessor
{
    /// <summary>What a critical shot's damage is multiplied by, before the chance is added.</summary>
    private const float BASE_CHANCE = 2;

    public DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage)
    {
        float chance = statsController.GetStatValue<float>(StatId.CriticalHitChance);
        return random.Value() <= chance ? new DamageDescriptor(damage.Amount * (BASE_CHANCE + chance), IsCritical: true) : damage;
    }
}
