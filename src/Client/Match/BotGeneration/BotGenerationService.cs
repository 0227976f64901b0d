using Brakmoor.Client.Features;
using Brakmoor.Shared.Stats;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Common.Core.Features.BotGeneration;

/// <summary>Generates names and vehicles for a match's bots, scaled to the human players.</summary>
public sealed class BotGenerationService : ILoadableService
{
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly List<BotNicknamesDef> _BotNicknamesDefs = null!;
    [Dependency] private readonly List<TutorialBotNames> _TutorialNicknamesDefs = null!;
    [Dependency] private readonly List<SuspensionDef> _SuspensionsDefs = null!;
    [Dependency] private readonly List<ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly List<WeaponDef> _WeaponsDefs = null!;
    [Dependency] private readonly List<WeaponSlotDef> _WeaponsSlotsDefs = null!;
    [Dependency] private readonly List<AbilityDef> _AbilitiesDefs = null!;
    [Dependency] private readonly List<AbilitySlotDef> _AbilitiesSlotsDefs = null!;
    [Dependency] private readonly BotGenerationSetupSettings _BotGenerationSettings = null!;
    [Dependency] private readonly ItemsAvailabilityService _ItemsAvailabilityService = null!;

    private Dictionary<string, List<WeaponSlotDef>> _WeaponsSlotsChassisIdMap = [];

    public void Load() =>
        _WeaponsSlotsChassisIdMap = _WeaponsSlotsDefs.GroupBy(slot => slot.ChassisId).ToDictionary(slots => slots.Key, Enumerable.ToList);

    /// <summary>Fills in the bots that have no vehicles yet.</summary>
    /// <param name="division">The id of the master's league.</param>
    public void FillBotsData(
        string masterPlayerId,
        MatchData matchData,
        int division,
        BotsCoefficients alliedCoefficients,
        BotsCoefficients enemyCoefficients,
        bool useTutorialNames)
    {
        var players = matchData.PlayersData;
        byte masterTeam = players.First(player => player.UserId == masterPlayerId).TeamIndex;
        if (!players.Any(player => player.IsBot))
            return;

        var settings = _BotGenerationSettings.DivisionSettings[division - 1];
        List<VehicleData> humanVehicles = [.. players.Where(player => !player.IsBot).SelectMany(player => player.Vehicles)];
        IEnumerable<BotNicknamesDef> names = useTutorialNames ? _TutorialNicknamesDefs : _BotNicknamesDefs;
        var roster = new BotRoster(players, masterTeam, settings, _World.Random)
        {
            Factory = new BotVehicleFactory(PartsOf(settings), _BotGenerationSettings.Settings, _StatsService, _World.Random)
            {
                ChassisLevels = IntRange.Spanning(humanVehicles.Select(vehicle => vehicle.ChassisUpgradeLevel)),
                SuspensionLevels = IntRange.Spanning(humanVehicles.Select(vehicle => vehicle.SuspensionUpgradeLevel)),
                WeaponLevels = IntRange.Spanning(
                    humanVehicles.SelectMany(vehicle => vehicle.Weapons).OfType<WeaponData>().Select(weapon => weapon.UpgradeLevel)),
                AbilityLevels = IntRange.Spanning(
                    humanVehicles.SelectMany(vehicle => vehicle.Abilities).Select(ability => ability.UpgradeLevel)),
            },
            FreeNames = [.. names.Select(row => row.Nickname)],
            Allied = alliedCoefficients,
            Enemy = enemyCoefficients,
        };
        roster.Fill();
    }

    private BotParts PartsOf(DivisionSettings division) => new(
        division,
        Allowed(_ChassisDefs, division.AvailableChassisIds),
        Allowed(_SuspensionsDefs.Where(suspension => suspension.Id != StatBook.NoSuspension), division.AvailableSuspensionsIds),
        Allowed(_WeaponsDefs, division.AvailableWeaponsIds),
        _WeaponsSlotsChassisIdMap,
        _AbilitiesDefs.FindAll(ability => _ItemsAvailabilityService.GetItemAvailability(ability.Id)),
        _AbilitiesSlotsDefs.ToLookup(slot => slot.ChassisId));

    private List<T> Allowed<T>(IEnumerable<T> parts, IReadOnlyList<string> ids) where T : UpgradableItemDef =>
        [.. parts.Where(part => ids.Contains(part.Id) && _ItemsAvailabilityService.GetItemAvailability(part.Id))];
}
