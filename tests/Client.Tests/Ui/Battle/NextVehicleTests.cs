/*
 * Checks what the player sees after losing a vehicle: the way to the next vehicle, and the line
 * that tells who destroyed the last one. Both tests enter a seeded battle and destroy the player's
 * vehicle through RunningBattle. Filling slot 1 beforehand decides whether the battle goes on or
 * ends for the player.
 */
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Kit;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class NextVehicleTests : WholeGameTest
{
    [Fact]
    public void After_a_loss_the_mouse_is_free_for_the_choice_and_the_hud_then_belongs_to_the_next_vehicle()
    {
        Game.FillSlot(1, "vehicle_enterprise");
        var battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1 }).RunToStart();
        var (hud, first) = (Game.Get<GameHUD>(), battle.OwnVehicle!);
        // The button is still held when the vehicle is lost, so the mouse must come free in spite
        // of it.
        Game.World.Input.Feed.Press(Key.MouseLeft);

        battle.Destroy(first, battle.Vehicles.First(vehicle => vehicle.TeamIndex != first.TeamIndex));
        Game.RunUntil(() => !hud.IsActive, seconds: 5);
        Assert.False(Game.World.Input.CapturesMouse);
        Assert.Single(Game.Get<GameOverlay>().SceneObject.AllBelow<FleeGameButton>());

        Game.World.Input.Feed.Release(Key.MouseLeft);
        // Enter is pressed only after a pause of two seconds.
        Game.RunFor(2);
        Player.Press(Key.Enter);
        Game.RunUntil(() => battle.OwnVehicle != null).RunFor(1);
        Game.World.Input.Feed.Press(Key.MouseLeft);
        Game.Step(2);

        Weapon[] weapons = [.. battle.OwnVehicle!.WeaponsController!.Weapons.Values];
        // The HUD object is the one fetched before the loss, so its buttons must now carry the new
        // vehicle's weapons.
        Assert.Equal(weapons, hud.SceneObject.AllBelow<WeaponButton>().Select(button => button.Weapon));
        Assert.All(weapons, weapon => Assert.True(weapon.IsShooting.Value));
        Assert.Equal(1, hud.LocalHealthBarWidget.Bar.Value);
        Assert.Equal(3, hud.SceneObject.AllBelow<ControlPointMarkerWidget>().Count);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Who_has_destroyed_the_player_can_still_be_read_when_the_next_panel_is_open(bool hasAnotherVehicle)
    {
        if (hasAnotherVehicle)
            Game.FillSlot(1, "vehicle_enterprise");
        var battle = RunningBattle.Enter(Game, new BattlePlan { Seed = 1 }).RunToStart();
        var enemy = battle.Enemies[0];

        battle.Destroy(battle.OwnVehicle!, enemy);
        Game.RunFor(4);

        // With no vehicle left the end panel opens; otherwise it must be absent.
        Assert.Equal(hasAnotherVehicle, Game.World.Find<GameEndPanel>() == null);
        Assert.Contains(enemy.OwnerNickname, Game.World.Find<KillLine>()!.SceneObject.AllBelow<Text>().Select(text => text.Value));
    }
}
