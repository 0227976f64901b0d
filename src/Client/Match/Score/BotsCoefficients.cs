namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>How strong one side's bots are; 1 is full strength.</summary>
public readonly record struct BotsCoefficients(float HealthCoefficient, float DamageCoefficient)
{
    public static BotsCoefficients Full => new(1, 1);

    public override string ToString() =>
        FormattableString.Invariant($"HealthCoefficient {HealthCoefficient} DamageCoefficient {DamageCoefficient}");
}
