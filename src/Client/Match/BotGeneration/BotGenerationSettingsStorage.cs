using Brakmoor.Shared.Stats;

namespace Common.Core.Features.BotGeneration;

/// <summary>The asset that tunes the bots' vehicles.</summary>
public sealed record BotGenerationSettingsStorage(IReadOnlyList<DivisionSettingsData> DivisionSettingsDatas, BotGenerationSettings Settings)
{
    public const string Path = "Config/BotGenerationSettingsStorage";

    private const int DivisionsInLeague = 3;

    /// <summary>The max rarity of a bot's parts in each league.</summary>
    private static readonly int[] Rarities = [2, 2, 3, 4, 5];

    /// <summary>Bots bring about as many vehicles as the player does, and that may be a single one in any league.</summary>
    private static readonly IntRange Vehicles = new(1, 5);

    /// <summary>A tier more than doubles a part's strength: against a bot one tier up, the player would last seconds.</summary>
    private static readonly BotGenerationSettings SameTier = new()
    {
        ChassisTierDeltaRange = new(0, 0),
        SuspensionsTierDeltaRange = new(0, 0),
        WeaponsTierDeltaRange = new(0, 0),
    };

    public BotGenerationSetupSettings BotGenerationSetupSettings =>
        new(Settings, DivisionSettingsDatas.ToDictionary(row => row.Division, row => row.DivisionSettings));

    [Asset(Path)]
    private static BotGenerationSettingsStorage Shipped() =>
        new([.. Enumerable.Range(0, Rarities.Length * DivisionsInLeague).Select(ShippedDivision)], SameTier);

    private static DivisionSettingsData ShippedDivision(int division)
    {
        int rarity = Rarities[division / DivisionsInLeague];
        var tables = StatBook.Shipped.Tables;
        return new DivisionSettingsData(division, new DivisionSettings
        {
            AvailableChassisIds = [.. from part in tables.Chassis where part.Rarity <= rarity select part.Id],
            AvailableWeaponsIds = [.. from part in tables.Weapons where part.Rarity <= rarity select part.Id],
            AvailableSuspensionsIds = [.. from part in tables.Suspensions where part.Rarity <= rarity select part.Id],
            VehiclesCountRange = Vehicles,
        });
    }
}
