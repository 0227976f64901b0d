/*
 * Runs whole battles on the maps and checks what the map itself contributes: its name and effects,
 * breakable props and control points. Tests enter a battle through RunningBattle or, to alter the
 * match first, by firing the start signal themselves. Those that need a lone vehicle use
 * StartAlone, which clears the bots away and puts the player's vehicle on a chosen spot, and then
 * play by holding keys.
 */
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Content;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Matchmaker;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.SceneSettingsService;
using BreakableProp = Brakmoor.Client.Battle.Destructibles.DestructableObject;
using Path = QV.Common.Path;

namespace Brakmoor.Client.Tests.Content;

/// <summary>What the maps add to a real battle.</summary>
public sealed class MapBattleTests : WholeGameTest
{
    private static readonly BattlePlan Town = new() { Map = SceneType.GhostTown, Seed = 1 };

    // In the main street, facing the barricade in the alley to the east.
    private static readonly Spot BeforeBarricade = new(12, -33.5f, 90);

    public static TheoryData<SceneType> Maps => [.. MapScenes.All.Keys];

    [Theory, MemberData(nameof(Maps))]
    public void A_map_has_its_name_and_icon_and_stocks_only_its_own_dust_and_weather(SceneType map)
    {
        RunningBattle.Enter(Game, new BattlePlan { Map = map });

        var info = Game.World.Find<MapInfoWidget>()!.SceneObject;
        Assert.Equal($"map-{map}", info.GetBelow<Icon>()!.Image, ignoreCase: true);
        Assert.DoesNotContain("/", info.GetBelow<Label>()!.Value);

        var stocked = Game.World.Roots.SelectMany(root => root.Tree()).Where(item => item.Get<VisualEffect>() != null);
        // The names found are sorted, so the expected ones have to be listed in alphabetical order
        // too. Distinct lets an effect be stocked in several copies.
        Assert.Equal(
            [Path.GetWeatherEffectName(map), Path.GetDustEffectForScene(map), Path.GetSlipEffectForScene(map)],
            stocked.Select(effect => effect.Name).Where(IsOfAnyMap).Distinct().Order());

        // Effects without a map's name at the end are shared and left out of the comparison.
        static bool IsOfAnyMap(string name) => MapScenes.All.Keys.Any(map => name.EndsWith($"_{map}", StringComparison.Ordinal));
    }

    [Fact]
    public void A_barricade_that_is_shot_away_gives_no_score_lets_a_vehicle_pass_and_is_back_in_the_next_battle()
    {
        var own = StartAlone(Town, BeforeBarricade);
        // Firing comes first and driving after it, so the way is opened by shots and not by
        // ramming.
        Hold(Key.MouseLeft, seconds: 12);
        Hold(Key.W, seconds: 3);

        var score = Game.Get<PlayerScoreService>().GetLocalPlayerCounter();
        // The vehicle starts at x = 12. Beyond 27 it is past the barricade, while the second
        // battle, with the same drive but no shots, must leave it short of 24.
        Assert.True(own.Transform.Position.X > 27, $"It is held up at {own.Transform.Position}.");
        Assert.Equal((0, 0), (score.DamageDealt, score.CurrentStreak));

        Game.Get<BattleRewardService>().Flee();
        Game.RunTo(SceneType.Menu);
        own = StartAlone(Town, BeforeBarricade);
        Hold(Key.W, seconds: 3);

        Assert.True(own.Transform.Position.X < 24, "It drove through an intact barricade.");
    }

    [Fact]
    public void Bots_drive_through_the_fences_on_their_way()
    {
        RunningBattle.Enter(Game, BattlePlan.BotsOnly with { Map = SceneType.Forest, Seed = 1 }).RunToStart();
        BreakableProp[] fences = [.. Game.World.FindAll<BreakableProp>().Where(prop => prop.SceneObject.Name == nameof(RailFence))];

        // The wait itself is the check: one fence whose DestructedRoot has become inactive is
        // enough.
        Game.RunUntil(() => fences.Any(fence => !fence.DestructedRoot!.IsActive), seconds: 90);
    }

    [Fact]
    public void A_client_that_is_not_the_master_knows_the_barricades_too()
    {
        // The master flag must be changed before the signal starts the battle.
        Game.PlayOn(Town.Map).ChangeNextMatch(_ => Game.Get<ClientMatchData>().MasterClient = false);
        Game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
        Game.RunUntil(() => Game.Container.ResolveOptional<SceneConfigService>() != null);

        // The text id is turned into the number under which the health service keeps the object.
        int id = Game.Get<GameQueryService>().IdConverter.GetDamageableIntId("DestructableObject_6");
        Assert.IsType<DestructableObject>(Game.Get<HealthService>()[id]);
    }

    /// <summary>
    /// Both cases use the same x and z and differ only in height, so the second stands under or
    /// over the point without entering it.
    /// </summary>
    [Theory, InlineData(0, 1), InlineData(Ship.HangarFloor, 0)]
    public void A_point_is_entered_only_from_its_own_floor(float floor, int entries)
    {
        int entered = 0;
        // Subscribed before the battle starts, because the entry happens while StartAlone is still
        // running.
        Game.Get<SignalBus>().Subscribe<VehicleCheckpointEnterSignal>(_ => entered++, this);

        StartAlone(new BattlePlan { Map = SceneType.Carrier }, new Spot(0, -52, Floor: floor));

        Assert.Equal(entries, entered);
    }

    /// <summary>
    /// Enters a battle and returns the player's vehicle, standing at the spot after a second to
    /// settle.
    /// </summary>
    private VehicleController StartAlone(BattlePlan plan, Spot spot)
    {
        var battle = RunningBattle.Enter(Game, plan).RunToStart();
        // Bots are removed only once there is a vehicle for each player in the match; one that
        // came later would keep its controller.
        Game.RunUntil(() => battle.Vehicles.Count == battle.Match.PlayersData.Length).Step();
        foreach (var bot in Game.World.FindAll<BotAIController>())
            bot.RemoveComponentNow();

        var own = battle.OwnVehicle!;
        own.Rigidbody.Teleport(MapScenes.PlanOf(plan.Map).Ground(spot) + Vector3.UnitY * 1.2f, Quaternion.Yaw(spot.Turn));
        Game.Step();
        // Driving by key depends on where the camera looks, so it is set anew after the vehicle
        // has been turned.
        Game.Get<GameCameraBehaviour>().SetCurrentTargetRotation();
        Game.RunFor(1);
        return own;
    }

    private void Hold(Key key, float seconds)
    {
        Game.Hold(key, isHeld: true);
        Game.RunFor(seconds);
        Game.Hold(key, isHeld: false);
    }
}
