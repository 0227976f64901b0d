namespace MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

/// <summary>How a new player's first battles are made easier.</summary>
public sealed class FirstPlayerExperienceConfig : SingletonConfigAsset<FirstPlayerExperienceConfig>
{
    /// <summary>So many battles have weakened bots.</summary>
    public int FirstExperienceBattlesCount { get; init; }

    /// <summary>In so many battles the bots' names say what they are.</summary>
    public int BotPrefixFirstMatchesCount { get; init; }

    /// <summary>Of the enemy bots in the very first battle.</summary>
    public float MinHealthCoeff { get; init; }

    public float MinDamageCoeff { get; init; }

    /// <summary>Allied bots have this much of what the enemy's have.</summary>
    public float AlliedMinHealthCoeffMultiplier { get; init; } = 0.5f;

    public float AlliedMinDamageCoeffMultiplier { get; init; } = 0.5f;

    /// <summary>From the share of the first battles that is played to the share of the way to full strength.</summary>
    public Curve DifficultyCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    /// <summary>So many battles are played without other people.</summary>
    public int BotOnlyBattles { get; init; }

    [Asset("Config/" + nameof(FirstPlayerExperienceConfig))]
    private static FirstPlayerExperienceConfig Shipped() => new()
    {
        FirstExperienceBattlesCount = 60,
        BotPrefixFirstMatchesCount = 3,
        MinHealthCoeff = 0.2f,
        MinDamageCoeff = 0.02f,

        // At half of both an ally is worth a quarter of an enemy: battles would grow hopeless on the way to the even ones.
        AlliedMinHealthCoeffMultiplier = 1,
        AlliedMinDamageCoeffMultiplier = 1,

        // A player with one life wins half of their battles at about half of the way, so the curve lingers there.
        DifficultyCurve = Curve.Linear((0, 0), (0.25f, 0.45f), (0.5f, 0.6f), (1, 1)),
        BotOnlyBattles = 5,
    };
}
