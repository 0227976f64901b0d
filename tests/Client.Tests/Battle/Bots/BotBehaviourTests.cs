/*
 * Watches bots decide and drive on a field with two or more points to go for. Tests place
 * vehicles, let time run and read the outcome from the movement, the weapons or the blackboard
 * data that Mind returns. Since a bot needs time to think, AssertSoon waits for a condition within
 * a limit, and fixed runs are used where something must not happen yet.
 */
using Brakmoor.Client.Battle.Bots;
using Gameplay.AI.Tasks.Data;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Tests.Battle.Bots;

public sealed class BotBehaviourTests() : BotTest(typeof(BotAIController))
{
    [Fact]
    public void A_bot_stays_in_the_nearest_point_until_it_is_taken_and_goes_on_to_the_next()
    {
        var bot = Enter(Enemy);
        AssertSoon(() => Points.GetCheckpointInfo(0).EnemyVehicleInside, seconds: 10);
        World.Run(6);
        Assert.InRange(Distance(bot, NearPoint), 0, 12);

        // The owner is written straight into the data, so the bot's departure does not depend on
        // how fast it captures.
        Points.CheckPointsData[0].OwnerTeamIndex = bot.TeamIndex;
        AssertSoon(() => Points.GetCheckpointInfo(1).EnemyVehicleInside, seconds: 25);
    }

    [Fact]
    public void A_bot_opens_fire_after_a_second_and_closes_in_until_all_its_weapons_reach()
    {
        // The guest stands at -70 on Z and the bot is turned by 180 degrees to face it.
        Enter(Guest, at: new(0, 0, -70));
        var bot = Enter(Ally, heading: 180);
        var (gun, flame) = (bot.WeaponsController!.Weapons[0], bot.WeaponsController.Weapons[1]);
        AssertSoon(() => Mind<BlackboardAttackTargetData>(bot).TargetIsVisible, seconds: 3);

        // Counted from the moment the target is visible: no shot at 0.9 s, but the gun fires by
        // 1.2 s, while the flame does not reach yet.
        World.Run(0.9f);
        Assert.False(bot.WeaponsController.Shooting);
        World.Run(0.3f);
        Assert.Equal((true, false), (gun.IsShooting.Value, flame.IsShooting.Value));

        // When the shorter weapon fires too, the bot has no destination left, so it has stopped
        // closing in.
        AssertSoon(() => flame.IsShooting.Value && Mind<BlackboardTargetPointData>(bot).Position == null, seconds: 10);
    }

    /// <summary>
    /// A loss of 60 makes the bot flee and one of 40 does not. In the third case the attacker has
    /// lost 100, more than the bot, and is no longer the healthier one.
    /// </summary>
    [Theory]
    [InlineData(60, 0, true)]
    [InlineData(40, 0, false)]
    [InlineData(60, 100, false)]
    public void A_bot_flees_when_it_is_hurt_badly_by_somebody_healthier(float damage, float attackersLoss, bool flees)
    {
        var attacker = Enter(Guest, at: new(0, 0, -20));
        var bot = Enter(Ally);
        AssertSoon(() => Mind<BlackboardTargetPointData>(bot).Position != null, seconds: 3);

        attacker.HealthRaw -= attackersLoss;
        Hit(bot, by: Guest, damage);
        Step(2);

        var destination = Mind<BlackboardTargetPointData>(bot);
        Assert.Equal(flees, destination.MovePointType == MovePointType.Escape);
        // A fleeing bot picks a place more than 99 from its attacker. Without a destination its
        // own position counts, which is only about 20 away.
        Assert.Equal(flees, Distance(attacker, destination.Position ?? bot.CenterPosition) > 99);
    }

    [Fact]
    public void A_cornered_bot_does_not_wait_in_its_corner()
    {
        Enter(Guest, at: new(100, 0, 100));
        var bot = Enter(Ally, at: new(116, 0, 116), heading: 45);
        Hit(bot, by: Guest, amount: 300);
        ReportHealth(bot.Id, bot.HealthRaw);

        AssertSoon(() => Mind<BlackboardTargetPointData>(bot).Position != null, seconds: 3);
        // The bot does know whom to escape from, so it is the corner that keeps it from choosing
        // an escape.
        Assert.NotNull(Mind<BlackboardEscapeTargetData>(bot).Vehicle);
        Assert.NotEqual(MovePointType.Escape, Mind<BlackboardTargetPointData>(bot).MovePointType);
    }

    /// <summary>The second kind of wall is one that a bot cannot see ahead of it.</summary>
    [Theory]
    [InlineData(Layers.DamageObstacle)]
    [InlineData(Layers.NavigationObstacle)]
    public void A_bot_backs_off_from_a_wall_and_then_tries_again(int layer)
    {
        World.Add(new SceneObject { At = new(0, 2, 5), Layer = layer, Components = [new BoxCollider { Size = new(60, 4, 2) }] });
        var bot = Enter(Enemy);

        // Negative throttle is required as well as negative speed, so bouncing off the wall is not
        // enough.
        AssertSoon(() => bot.Speed < -1 && bot.MovementController!.Throttle < 0, seconds: 10);
        AssertSoon(() => bot.Speed > 1, seconds: 6);
    }

    [Fact]
    public void Bots_think_on_the_master_only_and_not_after_the_end()
    {
        var (bot, person) = (Enter(Enemy), Enter(Guest, at: new(50, 0, 0)));
        Assert.Null(person.SceneObject.Get<VehicleAIController>());
        AssertDrives(true);

        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: false));
        AssertDrives(false);

        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: true));
        // After a reconnect as master the bots must drive again.
        Bus.FireSignal(new ReconnectStartedSignal());
        Bus.FireSignal(new ReconnectCompleteSignal());
        AssertDrives(true);

        Bus.FireSignal(new GameEndSignal(LocalWin: true, GameEndReason.Timeout));
        // Becoming master once more after the end must not bring the minds back.
        Bus.FireSignal(new CurrentClientMasterStateChangedSignal(Master: true));
        Assert.Null(bot.SceneObject.Get<VehicleAIController>());

        void AssertDrives(bool drives)
        {
            // The run gives a bot time to start or stop before the throttle is read.
            World.Run(2.2f);
            Assert.Equal(drives, bot.MovementController!.Throttle != 0);
        }
    }

    [Fact]
    public void Bots_leave_no_garbage_as_they_think()
    {
        VehicleAIController[] minds =
            [.. new[] { Enter(Ally), Enter(Enemy, at: new(0, 0, 70)) }.Select(bot => bot.SceneObject.Require<VehicleAIController>())];
        // Six seconds of thinking come first, so that what is allocated only once at the start is
        // not measured.
        World.Run(6);

        Assert.Equal(0, Allocations.Of(() =>
        {
            foreach (var mind in minds)
            {
                // This includes the branches that are not running.
                foreach (var task in mind.BehaviourTree.Tasks)
                {
                    if (task.Status != Tools.BehaviourTree.TaskStatus.Idle)
                        task.UpdateTask();
                }
            }
        }));
    }
}
