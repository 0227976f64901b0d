using Brakmoor.Shared.Stats;

namespace Common.Core.Features.BotGeneration;

/// <summary>The asset that tunes the bots' vehicles.</summary>
public sealed record BotGenerationSettingsStorage(IReadOnlyList<DivisionSettingsData> DivisionSettingsDatas, BotGenerationSettings Settings)
{
    public const string Path = "Config/BotGenerationSettingsStorage";

    private const int DivisionsInLeague = 3;

    // League by league: the rarest parts that bots drive, and their number of lives. A new player has a single vehicle.
    private static readonly (int Rarity, IntRange Vehicles)[] Leagues =
    [
        (2, new(1, 3)),
        (3, new(1, 4)),
        (4, new(2, 5)),
        (5, new(2, 5)),
        (5, new(3, 5)),
    ];

    public BotGenerationSetupSettings BotGenerationSetupSettings =>
        new(Settings, DivisionSettingsDatas.ToDictionary(row => row.Division, row => row.DivisionSettings));

    [Asset(Path)]
    private static BotGenerationSettingsStorage Shipped() =>
        new([.. Enumerable.Range(0, Leagues.Length * DivisionsInLeague).Select(ShippedDivision)], new BotGenerationSettings());

    private static DivisionSettingsData ShippedDivision(int division)
    {
        var (rarity, vehicles) = Leagues[division / DivisionsInLeague];
        var tables = StatBook.Shipped.Tables;
        return new DivisionSettingsData(division, new DivisionSettings
        {
            AvailableChassisIds = [.. from part in tables.Chassis where part.Rarity <= rarity select part.Id],
            AvailableWeaponsIds = [.. from part in tables.Weapons where part.Rarity <= rarity select part.Id],
            AvailableSuspensionsIds = [.. from part in tables.Suspensions where part.Rarity <= rarity select part.Id],
            VehiclesCountRange = vehicles,
        });
    }
}
