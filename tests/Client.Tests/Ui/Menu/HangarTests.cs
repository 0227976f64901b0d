/*
 * Drives the hangar of the menu through clicks, signals and service calls, then checks which slot
 * is observed, which vehicle model stands in the world and which words are on the screen. A test
 * changes the deck or the observed slot, lets the game run with Settle or RunFor where the screen
 * needs time to follow, and compares the result. Turn and OpenCasualMode wrap the clicks that
 * several tests share. A new player's deck is the usual starting point: a vehicle in slot 0 and a
 * locked slot 1.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Menu;
using Menu.VehiclesManagement;
using QV.UI.Menu.Hangar;
using static QV.UI.Menu.Hangar.ChangeObservedSlotButton.MoveDirection;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class HangarTests : MenuTest
{
    /// <summary>
    /// Looked up in the current game at every use, so a test does not hold on to a service across a
    /// restart.
    /// </summary>
    private VehicleManagementService Vehicles => Game.Get<VehicleManagementService>();

    /// <summary>
    /// Throws when the player owns nothing, so it relies on the vehicle that a new player starts
    /// with.
    /// </summary>
    private string FirstVehicle => Vehicles.OwnedVehicles[0].Id;

    [Fact]
    public void A_new_player_turns_between_the_one_vehicle_and_the_first_locked_slot()
    {
        Settle();
        Assert.Contains(TextOf("Vehicles/vehicle_mongoose"), Words);
        Assert.Contains(TextOf("Menu/UI/TotatLoadoutRP", 1, 5), Words);

        // Slot 1 is locked: its card hangs on the slot's own view object, and no vehicle model may
        // be left in the world.
        Turn(Next);
        Assert.Contains(TextOf("Menu/UI/Hangar/Locked"), Words);
        Assert.Empty(Game.World.FindAll<VehicleController>());
        Assert.Equal(Hangar.GetSlot(1).ViewObject, The<HangarSlotFillerCard>().SceneObject);

        // Only slots 0 and 1 can be observed here, so the arrows wrap round: Next leads from 1 to
        // 0, and Previous from 0 back to 1.
        Turn(Next);
        Assert.Equal(Hangar.ObservedVehicle, The<VehicleController>());

        Turn(Previous);
        Assert.Equal(1, Hangar.ObservedSlotIndex);
    }

    [Fact]
    public void A_card_of_the_deck_chooses_its_slot_and_the_choice_outlasts_a_restart()
    {
        Game.FillSlot(1, "vehicle_buffalo");
        Game.OpenSlot(2);
        var cards = The<DeckStrip>().Children;

        // Slots 0 to 2 are open and slot 3 is the first locked one, so card 4 lies beyond what can
        // be observed and the click leaves slot 0 in view.
        Click(cards[4]);
        Assert.Equal(0, Hangar.ObservedSlotIndex);

        Click(cards[2]);
        Assert.Contains(TextOf("Menu/UI/Hangar/EmptyHint"), Words);

        // Slot 1 is chosen last, so finding the buffalo after the restart proves that the choice
        // was stored and not reset to slot 0.
        Click(cards[1]);
        Restart();
        Assert.Equal("vehicle_buffalo", Hangar.GetVehicleDescriptorFromSlotPoint(Hangar.ObservedSlotIndex)?.Def.Id);
        Assert.Equal(Hangar.ObservedVehicle, The<VehicleController>());
        Assert.Contains(TextOf("Menu/UI/TotatLoadoutRP", 2, 5), Words);
    }

    /// <summary>
    /// A new player can observe slots 0 and 1, so a stored 4 becomes 1 and a stored -3 becomes 0.
    /// </summary>
    [Theory, InlineData(4, 1), InlineData(-3, 0)]
    public void A_stored_slot_that_cannot_be_looked_at_gives_way_to_the_nearest(int stored, int observed)
    {
        // The value has to be stored before the restart, because the hangar that starts afterwards
        // is the one that reads it.
        Game.World.Preferences.Set("ObservedSlot", stored);
        Restart();

        Assert.Equal(observed, Hangar.ObservedSlotIndex);
    }

    /// <summary>
    /// Six turns over two slots visit 1, 0, 1, 0, 1, 0 and so end at the vehicle again. Only seven
    /// frames pass between the signals, and the test settles just once after the last, so an offset
    /// left by interrupted moves would add up and show in the position or heading.
    /// </summary>
    [Fact]
    public void Switching_slots_quickly_leaves_the_vehicle_in_its_place()
    {
        Settle();
        var (place, heading) = (Hangar.ObservedVehicle!.Transform.Position, Hangar.ObservedVehicle.Transform.Forward);
        for (int turn = 0; turn < 6; turn++)
        {
            Fire(new ChangeObservedSlotSignal(1));
            Game.Step(7);
        }
        Settle();

        Assert.True(Vector3.Distance(place, The<VehicleController>().Transform.Position) < .001f);
        Assert.True(Vector3.Distance(heading, The<VehicleController>().Transform.Forward) < .001f);
    }

    [Fact]
    public void A_drag_carries_the_camera_round_the_vehicle()
    {
        Settle();
        var camera = Game.Get<MenuCameraController>();
        var before = camera.Forward;
        var screen = Game.World.Screen.Size;
        // The drag is a share of the screen size, 30 percent of its width and nothing vertical, so
        // the expected turn does not hang on a fixed resolution.
        Player.Drag(screen / 2, screen * new Vector2(.3f, 0));

        Assert.True(Vector3.Angle(before, camera.Forward) > 45);
    }

    [Fact]
    public void Taking_a_weapon_off_lowers_the_rating_and_keeps_the_model()
    {
        // Both are read before the change, as the vehicle must turn out to be the same instance
        // and the rating a lower one.
        var (vehicle, rating) = (Hangar.ObservedVehicle!, Hangar.TotalRP);
        int turrets = vehicle.SceneObject.AllBelow<TurretView>().Count;
        Vehicles.UnEquipWeapon(FirstVehicle, 0);
        Settle();

        Assert.Same(vehicle, Hangar.ObservedVehicle);
        Assert.Equal(turrets - 1, vehicle.SceneObject.AllBelow<TurretView>().Count);
        // The lower bound of 1 also catches a rating that drops to nothing instead of losing just
        // the weapon's share.
        Assert.InRange(Hangar.TotalRP, 1, rating - 1);
        Assert.DoesNotContain($"{rating}", Words);
    }

    /// <summary>
    /// Unlike a weapon, which is taken off the standing model, a suspension change destroys the old
    /// controller and puts a new one in its place.
    /// </summary>
    [Fact]
    public void Another_suspension_is_another_model()
    {
        var before = Hangar.ObservedVehicle;
        Vehicles.UnEquipSuspension(FirstVehicle);
        Settle();

        Assert.False(before.IsAlive());
        Assert.Equal(Hangar.ObservedVehicle, The<VehicleController>());
    }

    [Fact]
    public void Bricks_leave_the_turntable_with_their_vehicle()
    {
        // Taking the suspension off is what brings the bricks. The check for them before the turn
        // keeps the last assertion from passing on a world that never had any.
        Vehicles.UnEquipSuspension(FirstVehicle);
        Game.RunFor(4);
        Assert.NotEmpty(Game.World.FindAll<BrickView>());

        Turn(Next);

        Assert.Empty(Game.World.FindAll<BrickView>());
    }

    [Fact]
    public void An_upgraded_weapon_raises_the_rating_on_the_screen()
    {
        int before = Hangar.TotalRP;
        // The upgrade takes the id of the weapon's state, not of its definition, and needs a
        // weapon in the first mount of slot 0.
        Game.Get<UpgradesManagementService>().UpgradeItem(Hangar.GetVehicleDescriptorFromSlotPoint(0)!.WeaponStates[0]!.Id);
        Settle();

        Assert.True(Hangar.TotalRP > before);
        Assert.DoesNotContain($"{before}", Words);
    }

    [Fact]
    public void A_vehicle_that_leaves_the_deck_leaves_the_hangar()
    {
        // A second vehicle waits in slot 1, so the empty world shows that the hangar stays at the
        // emptied slot 0 and does not jump to the next vehicle.
        Game.FillSlot(1, "vehicle_cobra");
        Vehicles.RemoveVehicleFromDeck(0);
        Settle();

        Assert.Empty(Game.World.FindAll<VehicleController>());
        Assert.Contains(TextOf("Menu/UI/Hangar/EmptyHint"), Words);
    }

    [Fact]
    public void Refreshing_the_hangar_keeps_the_name_of_the_observed_vehicle()
    {
        Settle();
        // There is no Settle after the refresh: the name has to be on the screen at once, without
        // a frame in between.
        Hangar.RefreshVehicles();

        Assert.Contains(TextOf("Vehicles/vehicle_mongoose"), Words);
    }

    [Fact]
    public void The_battle_button_leaves_the_hangar_for_a_match()
    {
        OpenCasualMode();
        Player.Click("Menu/UI/Battle/Start");
        // The service is checked only once the menu's UI is gone, because its registration has to
        // end together with the menu.
        Game.RunUntil(() => Game.World.Find<MenuUi>() == null);

        Assert.False(Game.Container.IsRegistred<HangarVehicleService>());
        Assert.NotNull(Game.World.Scenes.Find(nameof(SceneType.Matchmaking)));
    }

    [Fact]
    public void The_hangar_works_again_after_a_change_of_scene()
    {
        // Loading the menu over itself tears the first hangar down and builds another. The locked
        // card must then hang on the slot object of the new one.
        Game.Scenes.LoadScene(SceneType.Menu);
        Game.RunTo(SceneType.Menu);
        Turn(Next);
        OpenSettings();
        Escape();

        Assert.Contains(TextOf("Menu/UI/Hangar/Locked"), Words);
        Assert.Equal(Hangar.GetSlot(1).ViewObject, The<HangarSlotFillerCard>().SceneObject);
    }

    /// <summary>
    /// With false the vehicle leaves the deck and the notice is about a missing vehicle. With true
    /// it stays but loses its suspension, which the hangar also says before the battle button is
    /// pressed.
    /// </summary>
    [Theory]
    [InlineData(false, "Error/NoVehicleEquipped/Title")]
    [InlineData(true, "Error/NoSuspensionEquipped/Title")]
    public void Without_a_vehicle_that_can_drive_the_battle_button_says_what_is_missing(bool hasVehicle, string notice)
    {
        if (hasVehicle)
            Vehicles.UnEquipSuspension(Vehicles.OwnedVehicles[0].Id);
        else
            Vehicles.RemoveVehicleFromDeck(0);
        Settle();
        Assert.Equal(hasVehicle, Words.Contains(TextOf("Slots/NoSuspension")));
        OpenCasualMode();
        Click("Menu/UI/Battle/Start");

        Assert.Contains(TextOf(notice), Words);
    }

    [Fact]
    public void The_hangar_at_rest_allocates_nothing()
    {
        // Ten seconds let the work of the start run out, so that the three measured seconds hold
        // only frames at rest.
        Game.RunFor(10);

        Assert.Equal(0, Allocations.Of(() => Game.RunFor(3)));
    }

    /// <summary>
    /// Chooses the mode but does not start a match: callers press the start button once more
    /// afterwards.
    /// </summary>
    private void OpenCasualMode()
    {
        Click("Menu/UI/Battle/Start");
        Click("Menu/UI/MapModes/Casual/Name");
    }

    /// <summary>
    /// Single makes the test fail when an arrow for the direction is missing or there are two of
    /// them.
    /// </summary>
    private void Turn(ChangeObservedSlotButton.MoveDirection direction) =>
        Click(Game.World.FindAll<ChangeObservedSlotButton>().Single(arrow => arrow.Direction == direction));
}
