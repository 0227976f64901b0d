/*
 * Builds the data that bare clients send: Request for the matchmaker, then Match and
 * RoomProperties for the room's creator. Match turns the matchmaker's result into a match record,
 * and RoomProperties packs that record with the settings of a MatchPlan.
 */
using Brakmoor.Shared.Serialization;
using Brakmoor.Testing.Room;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic;
using Tarvex.Matchmaking;

namespace Brakmoor.Testing.Online;

/// <summary>Search requests and match records that pass the services' checks.</summary>
public static class ValidRecords
{
    /// <summary>
    /// Loaded once, when the class is first used, and shared by all tests in the process.
    /// </summary>
    public static Definitions Definitions { get; } = DefinitionsLoader.LoadShipped();

    /// <summary>
    /// The ticket's search id goes into PlayerId, while the user id also names the vehicle: user
    /// "x" brings "x_1".
    /// </summary>
    public static QVMatchmakerRequest Request(Guid searchId, string userId) => new()
    {
        PlayerId = searchId,
        UserId = userId,
        Nickname = "Ada",
        Vehicles = [Vehicle($"{userId}_1")],
        LevelIndex = 3,
        AvailableLevels = [new(3, ""), new(4, "a")],
        Version = "1.0",
    };

    public static VehicleData Vehicle(string id) => new()
    {
        VehicleId = id,
        MaxHealth = 1e6f,
        DamageCoefficient = 1,
        ChassisId = "vehicle_cobra",
        ChassisTier = 1,
        ChassisUpgradeLevel = 1,
        SuspensionId = "suspension_4x4_rusty",
        SuspensionTier = 1,
        SuspensionUpgradeLevel = 1,
        Weapons = [new() { WeaponId = "weapon_kain", Tier = 1, UpgradeLevel = 1 }, null],
    };

    /// <summary>The record that a host makes of a match.</summary>
    public static MatchData Match(MatchmakerMatch match) => new()
    {
        GameMapIndex = match.Master!.LevelIndex,
        GameModeParameter = 1000,
        PlayersData =
        [
            .. from team in match.Teams
               from player in team.Players
               select new PlayerData
               {
                   // Only a null vehicle list gets the default vehicle, whose id is then the plain
                   // user id; an empty list stays empty.
                   TeamIndex = team.Id,
                   UserId = player.UserId,
                   IsBot = player.IsBot,
                   Vehicles = player.Vehicles ?? [Vehicle(player.UserId)],
               },
        ],
    };

    public static Dictionary<string, byte[]> RoomProperties(MatchData match)
    {
        // Room packets need string keys, so the plan's object keys are formatted. The spawn
        // timeout is 100 ms instead of the plan's usual 10,000.
        var properties = new MatchPlan { SpawnTimeoutMs = 100 }.RoomProperties().ToDictionary(pair => $"{pair.Key}", pair => pair.Value);
        properties["MatchData"] = RecordSerializer.SerializeCompressed(match);
        return properties;
    }
}
