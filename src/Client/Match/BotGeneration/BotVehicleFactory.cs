/*
 * Builds a bot's vehicle from random parts whose tiers lie around a tier given by the caller.
 * Create works in a fixed order, since later steps read earlier results: the chassis comes first,
 * its tier guides the suspension, the weapons and the choice of abilities, its id decides the
 * slots, and the strength is set once all parts are in place. BotGarage remembers which extreme
 * tiers a bot has already used, so all vehicles of one bot must be created with the same garage.
 */
using System.Globalization;
using Brakmoor.Client.Match;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Common.Core.Features.BotGeneration;

/// <summary>The parts that the bots of one division may have.</summary>
internal sealed record BotParts(
    DivisionSettings Division,
    List<ChassisDef> Chassis,
    List<SuspensionDef> Suspensions,
    List<WeaponDef> Weapons,
    Dictionary<string, List<WeaponSlotDef>> WeaponSlots,
    List<AbilityDef> Abilities,
    ILookup<string, AbilitySlotDef> AbilitySlots);

/// <summary>State shared by one bot's vehicles: the weakest and the strongest tier each occur at most once.</summary>
internal sealed class BotGarage(BotAbilityGenerationDescriptor abilities, BotsCoefficients coefficients)
{
    public BotAbilityGenerationDescriptor Abilities => abilities;
    public BotsCoefficients Coefficients => coefficients;
    public bool HasWeakest { get; set; }
    public bool HasStrongest { get; set; }
}

/// <summary>Builds the bot vehicles of one match from random parts around a given tier.</summary>
internal sealed class BotVehicleFactory(BotParts parts, BotGenerationSettings settings, IStatsService stats, RandomSource random)
{
    /// <summary>
    /// Ids are distinct only within one factory, so a single factory has to build all the bot
    /// vehicles of a match.
    /// </summary>
    private int _LastAllocatedVehicleId, _LastAllocatedAbilityId;

    public required BotSuspensionGenerationDescriptor Suspension { get; init; }
    public required BotWeaponGenerationDescriptor Weapon { get; init; }

    public VehicleData Create(BotChassisGenerationDescriptor chassis, BotGarage garage)
    {
        var vehicle = new VehicleData { VehicleId = _LastAllocatedVehicleId++.ToString(CultureInfo.InvariantCulture) };

        int chassisTier = chassis.TemplatePlayerChassisTier + DrawChassisDelta(garage);
        (vehicle.ChassisId, vehicle.ChassisTier) =
            Pick(parts.Chassis, part => part.Premium, parts.Division.PremiumChassisChance, chassisTier);
        vehicle.ChassisUpgradeLevel = DrawLevel(chassis.MinLevel, chassis.MaxLevel);

        // Starts from the tier that the chassis really got, which Pick may have moved away from
        // the wanted one.
        int suspensionTier = vehicle.ChassisTier + settings.SuspensionsTierDeltaRange.Draw(random);
        (vehicle.SuspensionId, vehicle.SuspensionTier) =
            Pick(parts.Suspensions, part => part.Premium, parts.Division.PremiumSuspensionChance, suspensionTier);
        vehicle.SuspensionUpgradeLevel = DrawLevel(Suspension.MinLevel, Suspension.MaxLevel);

        Arm(vehicle);
        FillAbilities(vehicle, garage.Abilities);
        vehicle.SetStrength(stats, garage.Coefficients);
        return vehicle;
    }

    private int DrawLevel(int min, int max) => new IntRange(min, max).Draw(random);

    private int DrawChassisDelta(BotGarage garage)
    {
        var range = settings.ChassisTierDeltaRange;
        // Cuts off the ends that are used up: with a range of -1 to 1, a first draw of -1 leaves 0
        // to 1 for the next vehicle. A range of 0 to 0 sets both flags at once and narrows to 1 to
        // -1, so the clamp is needed to bring the result back to 0.
        var stillOpen = new IntRange(range.X + (garage.HasWeakest ? 1 : 0), range.Y - (garage.HasStrongest ? 1 : 0));
        int delta = range.Clamp(stillOpen.Draw(random));
        garage.HasWeakest |= delta == range.X;
        garage.HasStrongest |= delta == range.Y;
        return delta;
    }

    /// <summary>Only the first weapon can be of the top tier, and then all others are of the lowest.</summary>
    private void Arm(VehicleData vehicle)
    {
        var whole = settings.WeaponsTierDeltaRange;
        var deltas = whole;
        foreach (var slot in parts.WeaponSlots[vehicle.ChassisId])
        {
            int delta = deltas.Draw(random);
            // Runs for the first slot only, as each slot adds a weapon. With a range of -1 to 1, a
            // first delta of 1 leaves just -1 for the others, and a first delta of 0 leaves -1 to
            // 0.
            if (vehicle.Weapons.Count == 0)
                deltas = whole with { Y = delta == whole.Y ? whole.X : whole.Y - 1 };

            var fitting = parts.Weapons.FindAll(weapon => weapon.WeaponType == slot.SlotType);
            var (id, tier) = Pick(fitting, part => part.Premium, parts.Division.PremiumWeaponChance, vehicle.ChassisTier + delta);
            int level = DrawLevel(Weapon.MinWeaponsLevel, Weapon.MaxWeaponsLevel);
            vehicle.Weapons.Add(new WeaponData { WeaponId = id, Tier = tier, UpgradeLevel = level });
        }
    }

    private void FillAbilities(VehicleData vehicle, BotAbilityGenerationDescriptor descriptor)
    {
        // Abilities that end below the chassis tier are left out. If none remains, the loop is
        // skipped and the vehicle gets no abilities.
        var candidates = parts.Abilities.FindAll(ability => ability.MaxTier >= vehicle.ChassisTier);
        // A lookup yields an empty sequence for an unknown chassis, which means no slots here; the
        // dictionary of weapon slots would throw instead.
        int slots = parts.AbilitySlots[vehicle.ChassisId].Count(slot => slot.SlotType == AbilitySlotType.Active);
        while (candidates.Count > 0 && vehicle.Abilities.Count < slots)
        {
            var ability = random.Pick(candidates);
            int tier = new IntRange(ability.StartTier, ability.MaxTier).Draw(random);
            int level = DrawLevel(descriptor.MinLevel, descriptor.MaxLevel);

            // The separator keeps the ids of "bot1" and "bot11" apart.
            string index = FormattableString.Invariant($"_{_LastAllocatedAbilityId++}");
            vehicle.Abilities.Add(MatchVehicles.DescribeAbility(descriptor.PlayerId, index, ability.Id, tier, level));
        }
    }

    /// <summary>Picks a random part. If none is available in the wanted tier, picks one with the nearest tier.</summary>
    private (string Id, int Tier) Pick<T>(List<T> pool, Func<T, bool> isPremium, float premiumChance, int wantedTier)
        where T : UpgradableItemDef
    {
        int tier = Math.Max(1, wantedTier);
        // Zero or less means that the part exists in the wanted tier. For a part of tiers 2 to 4,
        // a wanted 3 gives -1, a wanted 6 gives 2 and a wanted 1 gives 1.
        int Distance(T part) => Math.Max(tier - part.MaxTier, part.StartTier - tier);

        bool wantsPremium = random.Chance(premiumChance);
        var candidates = pool.FindAll(part => isPremium(part) == wantsPremium && Distance(part) <= 0);
        // The fallback searches the whole pool, so the premium wish is dropped when no part of
        // that kind has the wanted tier. Random values decide between equal distances. An empty
        // pool makes First throw, so each slot type needs at least one available weapon.
        var picked = candidates.Count > 0 ? random.Pick(candidates) : pool.OrderBy(Distance).ThenBy(_ => random.Value()).First();
        // Moves the tier into the part's own range: a wanted 6 on a part of tiers 2 to 4 becomes
        // 4.
        return (picked.Id, Math.Clamp(tier, picked.StartTier, picked.MaxTier));
    }
}
