namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>How a new player's first battles are made easier.</summary>
public sealed class FirstPlayerExperienceConfig : SingletonConfigAsset<FirstPlayerExperienceConfig>
{
    /// <summary>The number of battles with weakened bots.</summary>
    public int FirstExperienceBattlesCount { get; init; }

    /// <summary>The number of battles in which bots have a name prefix.</summary>
    public int BotPrefixFirstMatchesCount { get; init; }

    /// <summary>The enemy bots' health coefficient in the first battle.</summary>
    public float MinHealthCoeff { get; init; }

    public float MinDamageCoeff { get; init; }

    /// <summary>The allied bots' coefficient relative to the enemy bots'.</summary>
    public float AlliedMinHealthCoeffMultiplier { get; init; } = 0.5f;

    public float AlliedMinDamageCoeffMultiplier { get; init; } = 0.5f;

    /// <summary>Maps progress through the first battles (0 to 1) to progress towards full bot strength (0 to 1).</summary>
    public Curve DifficultyCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    /// <summary>The number of battles that are played without other humans.</summary>
    public int BotOnlyBattles { get; init; }

    [Asset("Config/" + nameof(FirstPlayerExperienceConfig))]
    private static FirstPlayerExperienceConfig Shipped() => new()
    {
        FirstExperienceBattlesCount = 180,
        BotPrefixFirstMatchesCount = 3,
        MinHealthCoeff = 0.2f,
        MinDamageCoeff = 0.02f,

        // At 0.5 each, an ally would be worth a quarter of an enemy, and the later weakened battles would be hopeless.
        AlliedMinHealthCoeffMultiplier = 1,
        AlliedMinDamageCoeffMultiplier = 1,

        // Three mild battles, then contested ones. The bots are at full strength while the player's weapons are a tier ahead.
        DifficultyCurve = Curve.Linear(
            (0, 0), (0.012f, 0.2f), (0.022f, 0.55f), (0.083f, 0.65f), (0.128f, 1), (0.28f, 1), (0.37f, 0.8f), (0.67f, 0.8f), (1, 1)),
        BotOnlyBattles = 2,
    };
}
