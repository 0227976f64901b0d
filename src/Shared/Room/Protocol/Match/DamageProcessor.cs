namespace GameServerProtocol.Sources.Data;

/// <summary>The health arithmetic that the room and the clients' predictions share.</summary>
public sealed class DamageProcessor
{
    public float CalculateDamage(float damage, float currentHealth) => MathF.Max(currentHealth - damage, 0);

    public float CalculateHeal(float heal, float currentHealth, float maxHealth) => MathF.Min(currentHealth + heal, maxHealth);
}
