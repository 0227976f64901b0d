using Common.Core.Features.Stats;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Randomises the damage slightly, so that consecutive hits show different numbers.</summary>
public sealed class DispersionDamagePreprocessor(RandomSource random) : IDamagePreprocessor
{
    private const float Dispersion = 0.05f;

    public DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage) =>
        damage.ChangeAmount(damage.Amount + damage.Amount * random.Range(-Dispersion, Dispersion));
}
