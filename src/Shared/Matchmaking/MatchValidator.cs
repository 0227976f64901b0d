/*
 * Decides whether a search request or a whole match can be played, through one public overload for
 * each. Both pass their players to FindPlayerProblem, which has FindVehicleProblem compare each
 * vehicle with the definitions and then checks the number of shields and the ids. The ids go into
 * a set that the overload supplies, so in a match they must differ across all players. Checking
 * stops at the first problem, and later checks rely on the null checks before them.
 */
using System.Diagnostics.CodeAnalysis;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using Tarvex.Matchmaking;

namespace Brakmoor.Shared.Matchmaking;

/// <summary>
/// Validates search requests and match records from other machines, in which any member may be null. A vehicle that a client cannot
/// build would be invisible there and still deal damage. Each method returns the first problem, or null if there is none.
/// </summary>
public sealed class MatchValidator(Definitions definitions)
{
    public const int TeamCount = 2;
    public const int TeamSize = 6;
    public const int MaxVehicles = 10;
    public const int MaxNameLength = 64;

    /// <summary>The lowest league plays for 250. With much less, a host could end the match at once.</summary>
    public const int MinPointsToWin = 100;

    private const int MaxIdLength = 160;
    private const int MaxLevels = 32;

    /// <summary>A slot id has one decimal digit for the slot.</summary>
    private const int MaxAbilities = 10;

    /// <summary>Vehicles and shields share one range of ids, which is sent as a byte.</summary>
    private const int MaxDamageablesPerPlayer = byte.MaxValue / (TeamCount * TeamSize);

    public string? FindProblem(QVMatchmakerRequest request)
    {
        if (request.IsBot)
            return "a client cannot register a bot";
        if (!IsText(request.Version, MaxIdLength))
            return "the version is invalid";
        // The pattern also refuses a null or empty list. A null level fails through its null hash,
        // while an empty hash passes, as built-in maps have one.
        if (request.AvailableLevels is not { Count: > 0 and <= MaxLevels } levels
            || levels.Exists(level => !IsText(level?.Hash, MaxIdLength)))
            return "the list of maps is invalid";

        return FindPlayerProblem(request.UserId, request.Nickname, request.Vehicles, isBot: false, takenIds: []);
    }

    public string? FindProblem(MatchData? match)
    {
        // Refuses a null match, a null or empty list, a null player and a team index of 2 or more,
        // so the checks below can read each player's members.
        if (match?.PlayersData is not { Length: > 0 } players || players.Any(player => player is not { TeamIndex: < TeamCount }))
            return "the list of players is invalid";
        if (players.CountBy(player => player.TeamIndex).Any(team => team.Value > TeamSize))
            return "a team is too large";
        if (players.DistinctBy(player => player.UserId).Count() != players.Length)
            return "a player is listed twice";
        if (match.GameModeIndex != GameModes.CheckPoints || match.GameModeParameter < MinPointsToWin)
            return "the game mode is invalid";

        // One set serves all players, so an id used by two of them is found when the second is
        // checked.
        HashSet<string> takenIds = [];
        return FirstProblem(players, player => FindPlayerProblem(player.UserId, player.Nickname, player.Vehicles, player.IsBot, takenIds));
    }

    /// <summary>
    /// Accepts an empty text; a caller that needs content has to test for that itself.
    /// </summary>
    private static bool IsText([NotNullWhen(true)] string? text, int maxLength) =>
        text != null && text.Length <= maxLength && !text.Any(char.IsControl);

    private static bool IsAmount(float amount) => float.IsFinite(amount) && amount >= 0;

    /// <summary>
    /// Select is lazy, so the items after the first problem are not examined.
    /// </summary>
    private static string? FirstProblem<T>(IEnumerable<T> items, Func<T, string?> find) =>
        items.Select(find).OfType<string>().FirstOrDefault();

    /// <summary>
    /// Tiers and levels run from 1 up to and including the definition's maximum. The null test
    /// comes first because TryGetValue throws on a null key.
    /// </summary>
    private static bool IsKnown<T>(Dictionary<string, T> table, string? id, int tier, int level) where T : UpgradableItemDef =>
        id != null && table.TryGetValue(id, out var def) && tier >= 1 && tier <= def.MaxTier && level >= 1 && level <= def.MaxLevel;

    private string? FindPlayerProblem(string? userId, string? nickname, List<VehicleData>? vehicles, bool isBot, HashSet<string> takenIds)
    {
        if (!IsText(userId, MaxNameLength) || userId == "")
            return "the user id is invalid";
        if (!IsText(nickname, MaxNameLength))
            return "the name is invalid";
        if (vehicles is not { Count: > 0 and <= MaxVehicles })
            return "the number of vehicles is invalid";
        // Has to precede the flattening below: it ensures that no vehicle, ability or list of
        // shields is null.
        if (FirstProblem(vehicles, FindVehicleProblem) is { } problem)
            return problem;

        var abilities = vehicles.SelectMany(vehicle => vehicle.Abilities).ToList();
        var shields = abilities.SelectMany(ability => ability.Damageables).ToList();
        // The limit is 255 / 12 = 21, so a player with 10 vehicles can have 11 shields, and 12
        // players at the limit use 252 ids.
        if (vehicles.Count + shields.Count > MaxDamageablesPerPlayer)
            return "there are too many shields";

        // A human's ids start with their user id, so that one request cannot spoil a match by taking another's ids.
        string prefix = isBot ? "" : userId;
        // The suffix lets an ability have the same id as a vehicle or shield. It counts towards
        // the length, which leaves 152 characters for the ability's own id.
        string?[] ids =
        [
            .. vehicles.Select(vehicle => vehicle.VehicleId),
            .. abilities.Select(ability => $"{ability.AbilityId}#ability"),
            .. shields.Select(shield => shield.DamageableId),
        ];
        // Add returns false for an id that is already in the set, so this test also records the
        // ids.
        bool areIdsValid = ids.All(id => IsText(id, MaxIdLength) && id.StartsWith(prefix, StringComparison.Ordinal) && takenIds.Add(id));
        return areIdsValid ? null : "an id is invalid or used twice";
    }

    private string? FindVehicleProblem(VehicleData? vehicle)
    {
        if (vehicle is not { Weapons: not null, Abilities: not null })
            return "a vehicle is incomplete";
        if (!IsAmount(vehicle.MaxHealth) || vehicle.MaxHealth == 0)
            return "a vehicle's health is invalid";
        if (!IsAmount(vehicle.DamageCoefficient) || !IsAmount(vehicle.HealCap) || !IsAmount(vehicle.HealCapCoeff))
            return "a vehicle's coefficients are invalid";
        if (!IsKnown(definitions.ChassisDefDict, vehicle.ChassisId, vehicle.ChassisTier, vehicle.ChassisUpgradeLevel))
            return "a chassis is unknown";
        if (!HasKnownSuspension(vehicle))
            return "a suspension is unknown";
        // Empty entries count too: with three slots, two weapons and a null pass, but four nulls
        // do not.
        if (vehicle.Weapons.Count > definitions.WeaponSlotDefs.Count(slot => slot.ChassisId == vehicle.ChassisId))
            return "a vehicle has more weapons than slots";
        if (vehicle.Abilities.Count > MaxAbilities)
            return "a vehicle has too many abilities";
        if (!vehicle.Weapons.TrueForAll(IsEmptyOrKnown))
            return "a weapon is unknown";

        return vehicle.Abilities.TrueForAll(IsKnown) ? null : "an ability is unknown";
    }

    /// <summary>
    /// A vehicle without a suspension must still state tier 1 and level 1.
    /// </summary>
    private bool HasKnownSuspension(VehicleData vehicle) => vehicle.SuspensionId == null
        ? vehicle is { SuspensionTier: 1, SuspensionUpgradeLevel: 1 }
        : IsKnown(definitions.SuspensionDefDict, vehicle.SuspensionId, vehicle.SuspensionTier, vehicle.SuspensionUpgradeLevel);

    private bool IsEmptyOrKnown(WeaponData? weapon) =>
        weapon == null || IsKnown(definitions.WeaponDefDict, weapon.WeaponId, weapon.Tier, weapon.UpgradeLevel);

    /// <summary>
    /// Unlike a weapon, an ability may not be null. Its AbilityId is tested here because the suffix
    /// added later would hide a null.
    /// </summary>
    private bool IsKnown(AbilityData? ability) =>
        ability is { AbilityId: not null, Damageables: not null }
        && ability.Damageables.TrueForAll(shield => shield is { MaxHealth: >= 0 })
        && IsKnown(definitions.AbilityDefDict, ability.AbilityTypeId, ability.Tier, ability.UpgradeLevel);
}
