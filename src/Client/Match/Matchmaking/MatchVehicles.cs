/*
 * Turns the vehicles in the player's deck into the two forms that a match needs: VehicleData
 * records, and a dictionary of the owned descriptors. Both come from the same walk over the deck's
 * slots and use the same generated id, so the VehicleId of a record finds its descriptor in the
 * dictionary. Describe fills a record from the vehicle's parts and calls SetStrength last, because
 * SetStrength reads the chassis and suspension back from the record.
 */
using Brakmoor.Client.Features;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Match;

/// <summary>Converts owned vehicles to match records.</summary>
public static class MatchVehicles
{
    /// <summary>Returns the vehicles in the player's deck, in slot order.</summary>
    public static List<VehicleData> GetPlayerVehiclesData(IStatsService stats, VehicleManagementService vehicles, string userId) =>
        [.. GetCurrentPlayerVehicles(vehicles).Select(vehicle => Describe(vehicle, stats, userId))];

    /// <summary>Returns the deck's vehicles, keyed by match vehicle id.</summary>
    public static Dictionary<string, VehicleDescriptor> GetLocalPlayerVehiclesDescriptors(
        VehicleManagementService vehicles, string playerId) =>
        GetCurrentPlayerVehicles(vehicles).ToDictionary(vehicle => GenerateVehicleGameId(playerId, vehicle));

    /// <summary>Computes health and damage from the record's chassis and suspension.</summary>
    public static void SetStrength(this VehicleData vehicle, IStatsService stats, BotsCoefficients coefficients)
    {
        var figures = stats.CreateStatsControllerWithHealthBonus(
            new StatsDescriptor(vehicle.ChassisId, ItemType.Chassis, vehicle.ChassisTier, vehicle.ChassisUpgradeLevel),
            new StatsDescriptor(vehicle.SuspensionId, ItemType.Suspension, vehicle.SuspensionTier, vehicle.SuspensionUpgradeLevel));
        vehicle.MaxHealth = figures.GetStatValue<float>(StatId.Health) * coefficients.HealthCoefficient;
        vehicle.DamageCoefficient = coefficients.DamageCoefficient;
        // The HealCap stat is a share of health, so MaxHealth must be set first, with its
        // coefficient applied. A Health stat of 2000, a coefficient of 0.5 and a HealCap stat of
        // 0.3 give a MaxHealth of 1000 and a HealCap of 300.
        vehicle.HealCap = figures.GetStatValue<float>(StatId.HealCap) * vehicle.MaxHealth;
        vehicle.HealCapCoeff = figures.GetStatValue<float>(StatId.HealCapCoeff);
    }

    /// <summary>Creates the record of an ability, including the objects with health that it brings.</summary>
    /// <param name="ownedId">Unique among the player's abilities.</param>
    public static AbilityData DescribeAbility(string userId, string ownedId, string itemId, int tier, int level)
    {
        // The joined id goes both to the damageables and into the record, so the two must not be
        // built separately.
        string abilityId = userId + ownedId;
        var damageables = AbilitiesService.GetAbilityDamageablesDescriptors(userId, abilityId, itemId, tier, level, abilityService: null);
        return new AbilityData
        {
            AbilityTypeId = itemId,
            AbilityId = abilityId,
            Tier = tier,
            UpgradeLevel = level,
            Damageables = [.. damageables.Select(item => new AbilityDamageableData { DamageableId = item.Id, MaxHealth = item.MaxHealth })],
        };
    }

    /// <summary>
    /// Empty slots are skipped, and OfType drops the nulls of vehicles without a descriptor. The
    /// result can therefore be shorter than the deck, and a position in it is not a slot number.
    /// </summary>
    private static IEnumerable<VehicleDescriptor> GetCurrentPlayerVehicles(VehicleManagementService vehicles) =>
        vehicles.VehicleDeckState.VehiclesSlots
            .Where(slot => !string.IsNullOrEmpty(slot.OwnedVehicleId))
            .Select(slot => vehicles.GetVehicleDescriptor(slot.OwnedVehicleId))
            .OfType<VehicleDescriptor>();

    /// <summary>
    /// Player "p1" and state id "7" give "p1_7". The ids must differ within a deck, since
    /// ToDictionary throws on a duplicate key.
    /// </summary>
    private static string GenerateVehicleGameId(string userId, VehicleDescriptor vehicle) => $"{userId}_{vehicle.State.Id}";

    private static VehicleData Describe(VehicleDescriptor owned, IStatsService stats, string userId)
    {
        // A vehicle without a suspension gets a null SuspensionId, with level and tier 1.
        var vehicle = new VehicleData
        {
            VehicleId = GenerateVehicleGameId(userId, owned),
            ChassisId = owned.State.ItemId,
            ChassisUpgradeLevel = owned.State.UpgradeLevel,
            ChassisTier = owned.State.Tier,
            SuspensionId = owned.SuspensionState?.ItemId,
            SuspensionUpgradeLevel = owned.SuspensionState?.UpgradeLevel ?? 1,
            SuspensionTier = owned.SuspensionState?.Tier ?? 1,
            Weapons = [.. owned.WeaponStates.Select(Describe)],
            Abilities =
            [
                .. from ability in owned.AbilitiesStates.OfType<AbilityState>()
                   where CanBeUsed(ability)
                   select DescribeAbility(userId, ability.Id, ability.ItemId, ability.Tier, ability.UpgradeLevel),
            ],
        };
        vehicle.SetStrength(stats, BotsCoefficients.Full);
        return vehicle;
    }

    /// <summary>
    /// Filters single abilities, so the vehicle still enters the battle with its others.
    /// </summary>
    private static bool CanBeUsed(AbilityState ability)
    {
        bool hasHandler = AbilityRegistry.Contains(ability.ItemId);
        if (!hasHandler)
            EngineLog.Error($"\"{ability.ItemId}\" has no handler. It is left out of the battle.");
        return hasHandler;
    }

    /// <summary>
    /// An empty weapon place stays in the list as null, which keeps each weapon at its index in
    /// WeaponStates.
    /// </summary>
    private static WeaponData? Describe(WeaponState? weapon) =>
        weapon == null ? null : new WeaponData { WeaponId = weapon.ItemId, UpgradeLevel = weapon.UpgradeLevel, Tier = weapon.Tier };
}
