/*
 * Prepares what a match's bots are built from, then lets BotRoster fill them in. FillBotsData
 * measures the lowest and highest part levels among the human players' vehicles, collects the
 * parts that the division allows, and passes both to a BotVehicleFactory and the roster. Part
 * levels are first converted to the tier of the chassis they sit on, so that parts of different
 * tiers can share one range. Load has to run before FillBotsData, because it groups the weapon
 * slots by chassis.
 */
using Brakmoor.Client.Features;
using Brakmoor.Shared.Stats;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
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

    /// <summary>
    /// Empty until Load has run. A chassis without weapon slot rows has no key here.
    /// </summary>
    private Dictionary<string, List<WeaponSlotDef>> _WeaponsSlotsChassisIdMap = [];

    public List<ChassisDef> BotsChassis => Available(_ChassisDefs);
    public List<SuspensionDef> BotsSuspensions => Available(_SuspensionsDefs).FindAll(part => part.Id != StatBook.NoSuspension);
    public List<WeaponDef> BotsWeapons => Available(_WeaponsDefs);
    /// <summary>
    /// An ability needs an entry in AbilityRegistry as well as being available, so a table row
    /// alone does not bring it to the bots.
    /// </summary>
    public List<AbilityDef> BotsAbilities => Available(_AbilitiesDefs).FindAll(ability => AbilityRegistry.Contains(ability.Id));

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
        // First throws if the master is not among the players, even in a match without bots.
        byte masterTeam = players.First(player => player.UserId == masterPlayerId).TeamIndex;
        if (!players.Any(player => player.IsBot))
            return;

        // Only human vehicles are measured, so bots that already have vehicles do not shift the
        // ranges. The list is built once because several ranges below go through it.
        List<VehicleData> humanVehicles = [.. players.Where(player => !player.IsBot).SelectMany(player => player.Vehicles)];
        IEnumerable<BotNicknamesDef> names = useTutorialNames ? _TutorialNicknamesDefs : _BotNicknamesDefs;
        // With converted levels 4, 10 and 7 the range is 4 to 10. Without human vehicles it is 1
        // to 1.
        var (minSuspension, maxSuspension) = IntRange.Spanning(humanVehicles.Select(SuspensionLevel));
        var (minWeapon, maxWeapon) = IntRange.Spanning(humanVehicles.SelectMany(WeaponLevels));
        // The roster and the factory draw from the same random source, so adding or reordering
        // draws in one changes what the other gets.
        var roster = new BotRoster(players, masterTeam, SettingsOf(division), _World.Random)
        {
            Factory = new BotVehicleFactory(PartsOf(division), _BotGenerationSettings.Settings, _StatsService, _World.Random)
            {
                Suspension = new BotSuspensionGenerationDescriptor(minSuspension, maxSuspension),
                Weapon = new BotWeaponGenerationDescriptor(minWeapon, maxWeapon),
            },
            ChassisLevels = IntRange.Spanning(humanVehicles.Select(vehicle => vehicle.ChassisUpgradeLevel)),
            AbilityLevels = IntRange.Spanning(
                humanVehicles.SelectMany(vehicle => vehicle.Abilities).Select(ability => ability.UpgradeLevel)),
            FreeNames = [.. names.Select(row => row.Nickname)],
            Allied = alliedCoefficients,
            Enemy = enemyCoefficients,
        };
        roster.Fill();
    }

    /// <summary>
    /// A chassis must be both available and listed for the division; being listed does not make an
    /// unavailable one appear.
    /// </summary>
    public List<ChassisDef> GetDivisionBotsChassis(int division) =>
        BotsChassis.FindAll(part => SettingsOf(division).AvailableChassisIds.Contains(part.Id));

    public List<SuspensionDef> GetDivisionBotsSuspensions(int division) =>
        BotsSuspensions.FindAll(part => SettingsOf(division).AvailableSuspensionsIds.Contains(part.Id));

    public List<WeaponDef> GetDivisionBotsWeapons(int division) =>
        BotsWeapons.FindAll(part => SettingsOf(division).AvailableWeaponsIds.Contains(part.Id));

    private int SuspensionLevel(VehicleData vehicle)
    {
        // The fallback of 1 matters only for a suspension of a higher tier than the chassis:
        // without a definition it counts as level 1.
        int maxLevel = _SuspensionsDefs.Find(def => def.Id == vehicle.SuspensionId)?.MaxLevel ?? 1;
        return LevelInChassisTier(vehicle, vehicle.SuspensionTier, vehicle.SuspensionUpgradeLevel, maxLevel);
    }

    /// <summary>
    /// OfType drops empty slots, and the join drops weapons that have no definition, so neither
    /// pulls the lowest level down.
    /// </summary>
    private IEnumerable<int> WeaponLevels(VehicleData vehicle) =>
        from weapon in vehicle.Weapons.OfType<WeaponData>()
        join def in _WeaponsDefs on weapon.WeaponId equals def.Id
        select LevelInChassisTier(vehicle, weapon.Tier, weapon.UpgradeLevel, def.MaxLevel);

    /// <summary>
    /// Converts a part's level into one of the chassis' tier, which is the tier of the bots' parts. Levels start again in each tier:
    /// a new tier 2 weapon on a tier 1 chassis is about as strong as a finished tier 1 weapon.
    /// </summary>
    private static int LevelInChassisTier(VehicleData vehicle, int tier, int level, int maxLevel)
    {
        // On a tier 2 chassis, a tier 3 weapon at level 1 with a maximum of 10 counts as 10, a
        // tier 1 weapon at level 8 counts as 1, and a tier 2 weapon at level 5 stays 5.
        if (tier > vehicle.ChassisTier)
            return maxLevel;

        return tier < vehicle.ChassisTier ? 1 : level;
    }

    // The list begins at 0, the leagues at 1.
    private DivisionSettings SettingsOf(int division) => _BotGenerationSettings.DivisionSettings[division - 1];

    /// <summary>
    /// The ability slots are a lookup, which gives an empty sequence for a chassis without slots,
    /// whereas the weapon slot dictionary has no key for one.
    /// </summary>
    private BotParts PartsOf(int division) => new(
        SettingsOf(division),
        GetDivisionBotsChassis(division),
        GetDivisionBotsSuspensions(division),
        GetDivisionBotsWeapons(division),
        _WeaponsSlotsChassisIdMap,
        BotsAbilities,
        _AbilitiesSlotsDefs.ToLookup(slot => slot.ChassisId));

    private List<T> Available<T>(List<T> parts) where T : UpgradableItemDef =>
        parts.FindAll(part => _ItemsAvailabilityService.GetItemAvailability(part.Id));
}
