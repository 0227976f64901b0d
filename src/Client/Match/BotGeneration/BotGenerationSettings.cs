namespace Common.Core.Features.BotGeneration;

/// <summary>Whole numbers from X to Y, both included.</summary>
public readonly record struct IntRange(int X, int Y)
{
    /// <summary>From the lowest to the highest of some levels; just 1 where there are none.</summary>
    public static IntRange Spanning(IEnumerable<int> levels)
    {
        int[] all = [.. levels.DefaultIfEmpty(1)];
        return new IntRange(all.Min(), all.Max());
    }

    public int Clamp(int value) => Math.Max(X, Math.Min(value, Y));

    /// <summary>X, if the range has been narrowed to nothing.</summary>
    public int Draw(RandomSource random) => random.Range(X, Y + 1);
}

/// <summary>How far the tiers of a bot's parts stray: the chassis from the player's, the others from that chassis.</summary>
public sealed record BotGenerationSettings
{
    public IntRange ChassisTierDeltaRange { get; init; } = new(-2, 1);
    public IntRange SuspensionsTierDeltaRange { get; init; } = new(-2, 0);
    public IntRange WeaponsTierDeltaRange { get; init; } = new(-1, 1);
}

/// <summary>What the bots of one division drive, and how many vehicles they bring.</summary>
public sealed record DivisionSettings
{
    public IReadOnlyList<string> AvailableChassisIds { get; init; } = [];
    public IReadOnlyList<string> AvailableWeaponsIds { get; init; } = [];
    public IReadOnlyList<string> AvailableSuspensionsIds { get; init; } = [];
    public IntRange VehiclesCountRange { get; init; } = new(3, 5);

    /// <summary>Added to the number of vehicles that the people in the match typically bring.</summary>
    public IntRange VehiclesCountDeltaRange { get; init; } = new(-1, 0);

    public float PremiumChassisChance { get; init; } = 0.02f;
    public float PremiumSuspensionChance { get; init; } = 0.02f;
    public float PremiumWeaponChance { get; init; } = 0.02f;
}

/// <summary>One division's settings. They count from 0, the leagues from 1.</summary>
public sealed record DivisionSettingsData(int Division, DivisionSettings DivisionSettings);

/// <summary>All settings, as the generator takes them.</summary>
public sealed record BotGenerationSetupSettings(
    BotGenerationSettings Settings, IReadOnlyDictionary<int, DivisionSettings> DivisionSettings);
