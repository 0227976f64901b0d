namespace Brakmoor.Client.Battle.Combat;

/// <summary>One step on the way from a weapon's stats to the damage of a shot.</summary>
public interface IDamagePreprocessor
{
    DamageDescriptor PreprocessDamage(StatsController statsController, DamageDescriptor damage);
}
