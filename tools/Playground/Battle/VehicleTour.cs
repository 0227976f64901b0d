/*
 * Stages the stations of a vehicle's life in one battle and photographs each. Run prepares the
 * slots and suspensions, starts the battle and hands over to Play, which sets the order of the
 * scenes. Put places the player's vehicle, DestroyInView and DriveToDeath stage the ends of
 * enemies and of the player's own vehicles, and Take lets time pass before each picture. Play goes
 * on with the player's next vehicle whenever the last one has been destroyed, so its steps depend
 * on their order.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Data;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Playground.Battle;

/// <summary>Takes pictures of what a vehicle goes through: dust, cover at its back, a roll, damage, its end and the next one.</summary>
internal sealed class VehicleTour(RunningGame game, RunningBattle battle, string folder)
{
    private static readonly string[] Suspensions = ["suspension_4x4_granny", "suspension_tank_recruit", "suspension_legs_spider"];
    /// <summary>
    /// The third number is the turn in degrees that Put gives the vehicle.
    /// </summary>
    private static readonly Spot OpenRoad = new(-14, -58, 0), Cover = new(4.6f, -49, 180), Border = new(-12, -77.3f, 0);

    private int _taken;

    /// <summary>
    /// Looked up on each use, because the vehicle changes during the tour. Between a death and the
    /// next arrival there is none, and this throws.
    /// </summary>
    private VehicleController Own => battle.OwnVehicle ?? throw new InvalidOperationException("The player has no vehicle.");

    [ConsoleRun("vehicle-tour", "FOLDER WIDTH HEIGHT")]
    private static int Run(string[] words)
    {
        if (words is not [var folder, var width, var height])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.StartAtHighQuality(width, height, "en");
        game.FillSlot(1, "vehicle_highlander");
        game.FillSlot(2, "vehicle_enterprise");
        var plan = new BattlePlan { Seed = 1, Change = Refit };
        new VehicleTour(game, RunningBattle.Enter(game, plan).RunToStart(), Directory.CreateDirectory(folder).FullName).Play();
        return game.ReportErrors();
    }

    /// <summary>The player gets one suspension of each kind, and every bot one kind for all its vehicles.</summary>
    private static void Refit(MatchData match)
    {
        foreach (var (seat, player) in match.PlayersData.OrderBy(player => player.TeamIndex).Index())
        {
            foreach (var (slot, vehicle) in player.Vehicles.Index())
            {
                // A bot's seat decides for all its vehicles, so seat 4 gets 4 % 3 = 1, the tank
                // suspension. For the player the slot decides. DestroyInView relies on this spread
                // to find its enemies.
                vehicle.SuspensionId = Suspensions[(player.IsBot ? seat : slot) % Suspensions.Length];
                vehicle.SuspensionTier = 3;
                vehicle.SuspensionUpgradeLevel = 1;
            }
        }
    }

    private void Play()
    {
        game.RunFor(3);
        foreach (var spot in (Spot[])[Cover, Cover with { Z = -52 }, Border])
        {
            Put(spot);
            Take("backed", after: 1);
        }

        // Puts the vehicle on its roof, then waits until its up axis points almost straight up
        // again.
        Put(OpenRoad, roll: 180);
        Take("rolled", after: 0.8f);
        game.RunUntil(() => Own.Transform.Up.Y > 0.9f);
        Take("righted", after: 0);

        Put(OpenRoad);
        DestroyInView<TankSuspensionView>();
        DestroyInView<LegsSuspensionView>();

        foreach (float health in (float[])[0.35f, 0.18f, 0.08f])
        {
            // The first round uses the vehicle that is still alive. Each later one finds it
            // destroyed and has to send the next.
            if (battle.OwnVehicle == null)
                SendNext();
            DriveToDeath(health);
        }
        Take("over", after: 4);
    }

    private void DestroyInView<TSuspension>() where TSuspension : SuspensionView
    {
        // Throws if no enemy has such a suspension.
        var enemy = battle.Enemies.First(vehicle => vehicle.View.SuspensionView is TSuspension);
        // The offset is along the world's axes and not the vehicle's, so it only suits the view if
        // the player was put on the open road, with no turn, beforehand.
        enemy.Rigidbody.Teleport(Own.CenterPosition + new Vector3(3, 0.5f, 8), Quaternion.Yaw(-70));
        game.RunFor(0.3f);
        battle.Destroy(enemy, Own);
        Take("kill", after: 0.2f);
        Take("parts", after: 0.7f);
        Take("fire", after: 2);
    }

    private void SendNext()
    {
        Take("choice", after: 2);
        game.World.Input.Feed.Tap(Key.Enter);
        game.RunUntil(() => battle.OwnVehicle != null);
        Take("arrival", after: 0.2f);
    }

    private void DriveToDeath(float health)
    {
        Put(OpenRoad);
        // The damage is what lies above the wanted share: at a full 1000 and a share of 0.35 it is
        // 650, which is to leave 350.
        game.Get<HealthService>().DealDamage(Own, battle.Enemies[0].Id, Own.HealthRaw - Own.MaxHealth * health);
        Take("smoke", after: 2);
        game.World.Input.Feed.Press(Key.W);
        Take("start", after: 0.4f);
        Take("dust", after: 1.2f);
        battle.Destroy(Own, battle.Enemies[0]);
        // Held until after the end, so that the vehicle is destroyed while driving, and released
        // before the next one could drive off by itself.
        game.World.Input.Feed.Release(Key.W);
        Take("death", after: 0.4f);
        Take("wreck", after: 1);
    }

    private void Put(Spot spot, float roll = 0)
    {
        // Placed a little above the ground, so that it drops onto it and does not start inside it.
        // The camera is turned only after a step has passed with the new position.
        Own.Rigidbody.Teleport(LumberMillPlan.Map.Ground(spot) + Vector3.UnitY * 1.5f, Quaternion.Euler(0, spot.Turn, roll));
        game.Step();
        game.Get<GameCameraBehaviour>().SetCurrentTargetRotation();
    }

    private void Take(string name, float after)
    {
        // Waits follow on from the picture before: "kill", "parts" and "fire" come 0.2, 0.9 and
        // 2.9 seconds after the destruction.
        game.RunFor(after);
        game.TakePicture(System.IO.Path.Combine(folder, $"{++_taken:00}-{name}.png"));
    }
}
