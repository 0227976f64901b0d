namespace Brakmoor.Client.Battle.Combat;

/// <summary>The damage of one hit, in points of health.</summary>
public readonly record struct DamageDescriptor(float Amount, bool IsCritical)
{
    public DamageDescriptor ChangeAmount(float amount) => this with { Amount = amount };

    public DamageDescriptor ModifyAmount(Func<float, float> modifier) => ChangeAmount(modifier(Amount));
}
