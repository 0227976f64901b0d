using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Render.Cameras;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Testing;

/// <summary>
/// A real battle in which the player and one enemy face each other on the road through the middle, each with two of the same
/// weapon and too much health to be destroyed. Bot AI is off.
/// </summary>
public sealed class Duel
{
    /// <summary>A place on the road, and the direction in which it is clear.</summary>
    public static readonly Vector3 Seat = new(-39, 1.5f, -3.9f), Ahead = new Vector3(10, 0, 1).Normalized();

    private const float Health = 1_000_000;

    private readonly RunningGame _game;

    /// <param name="refit">Changes the match record once everybody is armed.</param>
    public Duel(RunningGame game, string weaponId, Action<MatchData>? refit = null)
    {
        _game = game;
        Action<MatchData> arm = match => Arm(match, weaponId);
        Battle = RunningBattle.Enter(game, new BattlePlan { Seed = 1, Change = arm + refit }).RunToStart();
        game.RunUntil(() => Battle.Vehicles.Count == Battle.Match.PlayersData.Length).Step();
        foreach (var bot in game.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();
        Own = Battle.OwnVehicle!;
        Enemy = Battle.Enemies[0];
        Enemy.FocusController!.SetProcessorType<TutorialBotFocusProcessor>().SetTarget(Own);
    }

    public RunningBattle Battle { get; }
    public VehicleController Own { get; }
    public VehicleController Enemy { get; }
    public Weapon OwnWeapon => Own.WeaponsController!.Weapons[0];

    /// <summary>Places both that many metres apart, with full magazines and each in the other's sights.</summary>
    public Duel FaceOff(float distance)
    {
        Own.Rigidbody.Teleport(Seat, Quaternion.LookRotation(Ahead));
        Own.Rigidbody.Velocity = Vector3.Zero;
        Enemy.Rigidbody.Teleport(Seat + Ahead * distance, Quaternion.LookRotation(Ahead) * Quaternion.Yaw(130));
        Own.WeaponsController!.SetAllWeaponsReloading();
        _game.RunFor(7);
        _game.Get<GameCameraBehaviour>().SetCurrentTargetRotation((Enemy.CenterPosition - Own.CenterPosition).Flat().Normalized());
        Enemy.WeaponPlatform!.SetTargetLookDirection(Own.FocusPosition - Enemy.FocusPivot.Position);
        _game.RunFor(1);
        return this;
    }

    private static void Arm(MatchData match, string weaponId)
    {
        var weapon = new WeaponData { WeaponId = weaponId, Tier = 1, UpgradeLevel = 1 };
        foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
        {
            vehicle.ChassisId = "vehicle_cobra";
            vehicle.SuspensionId = "suspension_4x4_rusty";
            vehicle.ChassisTier = 1;
            vehicle.ChassisUpgradeLevel = 1;
            vehicle.SuspensionTier = 1;
            vehicle.SuspensionUpgradeLevel = 1;
            vehicle.Weapons = [weapon, weapon];
            vehicle.MaxHealth = Health;
            vehicle.DamageCoefficient = 1;
        }
    }
}
