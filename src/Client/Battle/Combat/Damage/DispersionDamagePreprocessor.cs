namespace Brakmoor.Client.Battle.Combat;

/// <summary>Scatters the damage a little, so that no two hits show the same number.</summary>
public sealed class DispersionDamagePreprocessor(RandomSource random) : IDamagePreprocessor
{
    private const float Dispersion = 0.05f;

    public DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage) =>
        damage.ChangeAmount(damage.Amount + damage.Amount * random.Range(-Dispersion, Dispersion));
}
