using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Shared.Stats;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using QV.UI;

namespace Brakmoor.Client.Tests.Battle.Abilities;

/// <summary>The abilities from the player's seat, with the room, the keys and the screen.</summary>
public sealed class AbilityBattleTests : WholeGameTest
{
    private string[] Sounds => [.. Game.World.FindAll<AudioTrack>().Select(track => track.Name)];

    private Slot[] Slots => [.. Game.World.FindAll<AbilityButton>().Select(button => button.Slot)];

    [Theory]
    [InlineData("weapon_kain", "BulletHitShield"), InlineData("weapon_claw", "ShieldHit"), InlineData("weapon_vulture", "ShieldHit")]
    public void A_shield_stops_enemy_shots_and_passes_its_own_until_it_breaks_and_cools_down(string weaponId, string hitSound)
    {
        var duel = new Duel(Game, weaponId, AbilityActions.EquipAll).FaceOff(15);
        Game.Tap(AbilityActions.ShieldKey);
        var shield = Game.World.Find<ShieldAbilityView>()!;
        Assert.Contains("ShieldUp", Sounds);

        Game.Hold(Key.MouseLeft, isHeld: true);
        duel.Enemy.WeaponsController!.SetAllWeaponsShooting(true);
        Game.RunUntil(() => Sounds.Contains(hitSound)).RunUntil(() => shield.HealthRaw == 0, seconds: 6);
        Assert.True(Slots[0].IsInUse);
        Assert.Equal(duel.Own.MaxHealth, duel.Own.HealthRaw);
        Assert.True(duel.Enemy.HealthRaw < duel.Enemy.MaxHealth);

        Game.RunUntil(() => !Slots[0].IsInUse, seconds: 1.5f);
        Assert.Equal(0, Slots[0].Ready, 0.01f);
        Assert.Contains("ShieldDown", Sounds);
        Game.RunUntil(() => duel.Own.HealthApproved < duel.Own.MaxHealth).RunUntil(() => Slots[0].Ready == 1);
    }

    [Fact]
    public void The_first_shot_from_the_mist_reveals_the_vehicle_and_is_an_ambush()
    {
        var duel = new Duel(Game, "weapon_kain", Refit("vehicle_coyote", "suspension_4x4_buggy")).FaceOff(15);
        float damage = duel.OwnWeapon.Damage.Value;
        Game.Tap(AbilityActions.InvisibilityKey);
        Game.RunFor(1);
        Game.Tap(Key.R);
        Assert.True(duel.Own.IsInvisible);
        Assert.Equal(["passive-ambush"], EffectIconsOn<LocalPlayerEffectsDisplay>());

        Game.Tap(Key.MouseLeft);
        Assert.False(duel.Own.IsInvisible);
        Assert.Equal(damage * (1 + BonusOf("passive_ambush")), duel.OwnWeapon.Damage.Value, 0.01f);

        Game.RunFor(1);
        Assert.Equal(damage, duel.OwnWeapon.Damage.Value);
        Assert.Empty(EffectIconsOn<LocalPlayerEffectsDisplay>());
    }

    [Fact]
    public void Invisibility_hides_the_marker_of_an_enemy_with_its_effects_but_not_that_of_an_ally()
    {
        var duel = new Duel(Game, "weapon_kain", Refit("vehicle_cobra", "suspension_4x4_granny")).FaceOff(15);
        var ally = duel.Battle.Vehicles.First(vehicle => vehicle != duel.Own && vehicle.TeamIndex == duel.Own.TeamIndex);
        ally.Rigidbody.Teleport(duel.Enemy.CenterPosition + duel.Own.Transform.Forward * 10, Quaternion.Identity);
        (int Markers, int Icons) Shown() =>
            (Game.World.FindAll<VehicleStatusMarkerWidget>().Count(), EffectIconsOn<VehicleInfoEffectsDisplay>().Length);
        Game.RunFor(1);
        var before = Shown();

        Game.UseRemotely(duel.Enemy, AbilityTypes.Invisibility, seconds: 2);
        Game.UseRemotely(ally, AbilityTypes.Invisibility, seconds: 2);
        Game.RunFor(1);
        Assert.Equal((before.Markers - 1, before.Icons - 1), Shown());

        Game.RunFor(2);
        Assert.Equal(before, Shown());
    }

    [Theory, InlineData("suspension_4x4_rusty"), InlineData("suspension_tank_recruit"), InlineData("suspension_legs_spider")]
    public void A_boost_makes_every_kind_of_suspension_faster(string suspensionId)
    {
        var duel = new Duel(Game, "weapon_kain", Refit("vehicle_cobra", suspensionId)).FaceOff(80);
        float topSpeed = duel.Own.MovementController!.MaxSpeed;

        Game.Hold(Key.W, isHeld: true);
        Game.Tap(AbilityActions.BoostKey);

        Assert.Contains("SpeedBoost", Sounds);
        Game.RunUntil(() => duel.Own.Speed > topSpeed + 2.5f, seconds: 5);
    }

    [Fact]
    public void The_next_vehicle_has_its_own_buttons_and_leaving_with_a_shield_up_leaves_nothing_behind()
    {
        var duel = new Duel(Game, "weapon_kain", match =>
        {
            var vehicles = match.PlayersData.First(player => !player.IsBot).Vehicles;
            vehicles.Add(BattlePlan.Twin(vehicles[0], life: 2));
            AbilityActions.EquipAll(match);
            vehicles[0].Abilities.RemoveAt(0);
        });
        Game.Tap(Key.Q);
        Assert.Equal([("speed-boost", true), ("invisibility", false)], Slots.Select(slot => (slot.Icon, slot.IsInUse)));

        duel.Battle.Destroy(duel.Own, duel.Enemy);
        Game.RunUntil(() => duel.Battle.OwnVehicle == null).Tap(Key.E);
        Game.Get<SignalBus>().FireSignal(new VehicleSelectedSignal(duel.Battle.Own.Vehicles[1].VehicleId));
        Game.RunUntil(() => Slots.Length == 3).RunFor(0.5f);
        Assert.All(Slots, slot => Assert.Equal((1, false), (slot.Ready, slot.IsInUse)));

        foreach (var (_, key) in AbilityActions.Slots)
            Game.Tap(key);

        Assert.All(Slots, slot => Assert.True(slot.IsInUse));
        duel.Battle.Leave();
        RunningBattle.Enter(Game).RunToStart();
        Assert.Null(Game.World.Find<ShieldAbilityView>());
    }

    [Fact]
    public void An_equipped_ability_goes_into_battle_and_the_class_bonus_is_the_one_that_the_garage_shows()
    {
        var vehicles = Game.Get<VehicleManagementService>();
        var chassis = vehicles.OwnedVehicles[0];
        vehicles.EquipAbility(chassis.Id, 0, PlayerScript.Acquire(AbilityTypes.Shield));
        var shown = Game.Get<VehicleAssemblyStatsService>().AssembleFullStatsController(new InventoryItemDescriptor(chassis, true));
        Game.CloseWindows();

        var own = RunningBattle.Enter(Game).RunToStart().OwnVehicle!;
        Game.Step(2);
        Game.Tap(Key.Q);

        Assert.NotNull(Game.World.Find<ShieldAbilityView>());
        Assert.Equal(shown.GetStatRawValue<float>(StatId.Speed) * (1 + BonusOf("passive_light_feet")), shown.GetStatValue<float>(StatId.Speed), 0.001f);
        Assert.Equal(shown.GetStatValue<float>(StatId.Speed), own.StatsController!.GetStatValue<float>(StatId.Speed));
    }

    private static float BonusOf(string passive) => StatBook.Shipped.Tables.Passives.Single(row => row.Id == passive).Amount;

    private static Action<MatchData> Refit(string chassisId, string suspensionId) => match =>
    {
        AbilityActions.EquipAllWithPassives(match);
        foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
        {
            vehicle.ChassisId = chassisId;
            vehicle.SuspensionId = suspensionId;
        }
    };

    private string[] EffectIconsOn<TDisplay>() where TDisplay : Element =>
        [.. Game.World.FindAll<TDisplay>().SelectMany(display => display.SceneObject.AllBelow<Icon>()).Select(icon => icon.Image)];
}
