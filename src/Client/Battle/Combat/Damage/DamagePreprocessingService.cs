/*
 * Reads the weapon's damage stat and passes it through a chain of preprocessors, each receiving
 * the previous one's result. Load builds the chain; before that it is empty and the plain stat is
 * returned.
 */
using Common.Core.Features.Stats;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Computes the damage of a shot when it is fired.</summary>
public sealed class DamagePreprocessingService : ILoadableService
{
    [Dependency] private readonly World _World = null!;

    private IDamagePreprocessor[] _DamagePreprocessors = [];

    /// <summary>
    /// With damage 100 and chance 0.2, a critical shot becomes 220, then disperses to between 209
    /// and 231.
    /// </summary>
    public void Load() =>
        _DamagePreprocessors = [new CriticalHitDamagePreprocessor(_World.Random), new DispersionDamagePreprocessor(_World.Random)];

    public DamageDescriptor PreprocessDamage(StatsController statsController)
    {
        var damage = new DamageDescriptor(statsController.GetStatValue<float>(StatId.Damage), IsCritical: false);
        foreach (var preprocessor in _DamagePreprocessors)
            damage = preprocessor.PreprocessDamage(statsController, damage);
        return damage;
    }
}
