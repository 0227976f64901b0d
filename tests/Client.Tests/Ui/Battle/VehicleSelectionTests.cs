/*
 * Tests how a vehicle is chosen by key, card or button, at the start of a battle and after a loss.
 * The constructor subscribes to the selection signal, and each test compares the recorded ids with
 * the vehicles in the player's slots. The expected results rest on three filled slots, with the
 * first marked unless the hangar showed another.
 */
using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Tests.Ui.Battle;

public sealed class VehicleSelectionTests : BattleFrameTest
{
    /// <summary>
    /// Holds ids in order of choice and starts empty, as xUnit makes a new instance for each test
    /// case.
    /// </summary>
    private readonly List<string> _chosen = [];

    public VehicleSelectionTests() =>
        Game.Get<SignalBus>().Subscribe<VehicleSelectedSignal>(signal => _chosen.Add(signal.SelectedId), this);

    /// <summary>
    /// Enter takes slot 0 and the later 2 is ignored; 4 and 5 are vacant, so 2 is the first that
    /// counts; Left wraps from the first slot to the last.
    /// </summary>
    public static TheoryData<Key[], int> Keys => new()
    {
        { [Key.Enter, Key.Digit2], 0 },
        { [Key.Digit4, Key.Digit5, Key.Digit2], 1 },
        { [Key.Left, Key.Enter], 2 },
    };

    private List<VehicleSelectionWidget> Cards => The<VehicleSelectionPanel>().SceneObject.AllBelow<VehicleSelectionWidget>();

    [Theory, MemberData(nameof(Keys))]
    public void Keys_choose_one_vehicle_and_no_vacant_slot(Key[] keys, int slot)
    {
        var battle = EnterBattle();

        foreach (var key in keys)
            Player.Press(key);

        Assert.Equal([battle.Own.Vehicles[slot].VehicleId], _chosen);
    }

    [Fact]
    public void Enter_takes_the_vehicle_that_the_hangar_showed()
    {
        Game.Get<SignalBus>().FireSignal(new ChangeObservedSlotSignal(1));
        var battle = EnterBattle();

        Player.Press(Key.Enter);

        Assert.Equal([battle.Own.Vehicles[1].VehicleId], _chosen);
    }

    [Fact]
    public void A_lost_vehicle_cannot_be_chosen_again_nor_the_next_by_the_key_of_a_last_shot()
    {
        var battle = EnterBattle();
        Click(Cards[0]);
        Assert.Equal(nameof(GameHUD), CurrentPanel);

        LoseVehicle(battle.RunToStart());
        Game.RunFor(.3f);
        // Comes too soon after the loss, like a key still meant for the fight, and must choose
        // nothing.
        Player.Press(Key.Digit3);
        Game.RunFor(3);
        // Slot 0 holds the lost vehicle, so the list still has only the first click's entry.
        Player.Press(Key.Digit1);
        Assert.Single(_chosen);
        Assert.Contains(TextOf("Game/UI/VehicleSelection/Destroyed"), Words);
        Assert.False(Game.World.Input.CapturesMouse);

        // The mark has moved on to slot 1, the next vehicle left.
        Player.Press(Key.Enter);
        Game.RunUntil(() => CurrentPanel == nameof(GameHUD));
        Assert.Equal(battle.Own.Vehicles[1].VehicleId, _chosen[^1]);
    }

    [Fact]
    public void Enter_answers_the_question_about_leaving_and_chooses_nothing_below_it()
    {
        EnterBattle();
        Escape();

        Player.Press(Key.Enter);
        Settle();

        Assert.Empty(_chosen);
        Assert.Equal(nameof(VehicleSelectionPanel), CurrentPanel);
    }

    [Fact]
    public void The_button_takes_the_marked_vehicle_whatever_the_pointer_has_passed_on_its_way()
    {
        var battle = EnterBattle();
        // Moves the mark from slot 0 to slot 1; pointing at card 2 afterwards must not move it.
        Player.Press(Key.Right);
        Player.PointAt(Cards[2]);
        Click("Game/UI/VehicleSelection/Go");
        Assert.Equal([battle.Own.Vehicles[1].VehicleId], _chosen);
    }
}
