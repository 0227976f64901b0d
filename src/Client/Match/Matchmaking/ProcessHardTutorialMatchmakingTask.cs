/*
 * Builds the record of the first battle from a fixed list: the player and five allies against six
 * enemies. Cast makes every participant as a bot with one vehicle, and the player's entry is then
 * turned into a human one. Part definitions supply ids and start tiers, while health depends only
 * on the side, not on stats. RegisterLocalMatch finally puts the record into the container, with
 * the player as master of a new room.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using GameServerProtocol.Sources.Data;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

/// <summary>Creates the scripted first battle with its fixed cast. Enemies have enough health to survive until their cue.</summary>
public sealed class ProcessHardTutorialMatchmakingTask : AutoCompletedTask
{
    private const byte Allies = 0, Enemies = 1;
    private const float AllyHealth = 1000, EnemyHealth = 10_000;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly GameLevelsSettings _GameLevelsSettings = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    /// <summary>
    /// RivalName picks from this list with a seed that adds up the character codes of the player's
    /// nickname. "ab" gives 97 + 98 = 195, and so does "ba", so both meet the same rival. Changing
    /// the list can change the rival.
    /// </summary>
    [Dependency] private readonly List<BotNicknamesDef> _BotNicknames = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;

    // Derived from the nickname, so a restarted tutorial has the same rival.
    private string RivalName => new RandomSource(_AccountInfoService.Nickname.Sum(letter => letter)).Pick(_BotNicknames).Nickname;

    protected override void AutoCompletedRun()
    {
        string playerId = _AccountInfoService.PlayerId;
        var player = Cast(_AccountInfoService.Nickname, playerId, Allies, "mongoose", "4x4_granny", "vector", "vector");
        // Cast marks everyone as a bot and uses the user id as the vehicle id. Both are
        // overwritten here, before the record is registered.
        player.IsBot = false;
        player.Vehicles[0].VehicleId = "playerVehicle1";

        // The map is drawn again on each run, so a restarted tutorial may move to another map,
        // while the cast stays the same as long as the nickname does.
        _Container.RegisterLocalMatch(playerId, _VehicleManagementService, new MatchData
        {
            GameMapIndex = (byte)_World.Random.Pick(_GameLevelsSettings.AvailableLevels),
            GameModeIndex = GameModes.Tutorial,
            GameModeParameter = ProcessTutorialMatchmakingTask.PointsLimit,
            PlayersData =
            [
                player,
                Cast("allyBot1", "111", Allies, "highlander", "tank_recruit", "hailstorm", "blizzard", "blizzard"),
                Cast("allyBot2", "222", Allies, "aggressor", "4x4_hillwalker", "typhoon", "typhoon"),
                Cast("allyBot3", "333", Allies, "predator", "4x4_star", "antler", "executioner", "antler"),
                Cast("allyBot4", "444", Allies, "coyote", "4x4_jdm", "typhoon", "typhoon"),
                Cast("allyBot5", "555", Allies, "commodore", "6x6_outlander", "dart", "executioner", "executioner"),
                Cast("enemyBot1", "666", Enemies, "predator", "4x4_hillwalker", "robber", "robber", "robber"),
                Cast("enemyBot2", "777", Enemies, "highlander", "tank_recruit", "antler", "antler", "antler"),
                Cast(RivalName, "888", Enemies, "buffalo", "4x4_jdm", "hammer"),
                Cast("enemyBot4", "999", Enemies, "buffalo", "tank_recruit", "executioner"),
                Cast("enemyBot5", "101010", Enemies, "interceptor", "tank_recruit", "lgb-x", "lgb-x", "lgb-x"),
                Cast("enemyBot6", "111111", Enemies, "magnum", "tank_recruit", "eraser", "executioner"),
            ],
        });
    }

    /// <summary>Creates a bot with one level 1 vehicle. Part ids are given without their prefixes.</summary>
    private PlayerData Cast(string nickname, string userId, byte team, string chassis, string suspension, params string[] weapons)
    {
        // "mongoose" is looked up as "vehicle_mongoose". The indexer throws on an unknown id, here
        // and for the other parts, so a misspelt name stops the task before anything is
        // registered.
        var chassisDef = _ChassisDefs[$"vehicle_{chassis}"];
        var suspensionDef = _SuspensionDefs[$"suspension_{suspension}"];
        // The user id can serve as the vehicle id because each participant has just one vehicle
        // and the ids in the cast list differ. Health and damage are set directly, without
        // MatchVehicles.SetStrength. Weapons keep the order of the arguments, and a repeated name
        // gives a separate weapon each time: "blizzard", "blizzard" makes two.
        var vehicle = new VehicleData
        {
            VehicleId = userId,
            MaxHealth = team == Allies ? AllyHealth : EnemyHealth,
            DamageCoefficient = 1,
            ChassisId = chassisDef.Id,
            ChassisTier = chassisDef.StartTier,
            ChassisUpgradeLevel = 1,
            SuspensionId = suspensionDef.Id,
            SuspensionTier = suspensionDef.StartTier,
            SuspensionUpgradeLevel = 1,
            Weapons =
            [
                .. from weapon in weapons
                   let weaponDef = _WeaponDefs[$"weapon_{weapon}"]
                   select new WeaponData { WeaponId = weaponDef.Id, Tier = weaponDef.StartTier, UpgradeLevel = 1 },
            ],
        };
        return new PlayerData { Nickname = nickname, UserId = userId, TeamIndex = team, IsBot = true, Vehicles = [vehicle] };
    }
}
