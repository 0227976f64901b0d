using Brakmoor.Testing.Room;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Shared.Tests.Room;

public sealed class MatchIdTests
{
    private readonly MatchDataIdConverter _ids = new(new MatchPlan().Match());

    [Fact]
    public void Vehicles_and_their_abilities_objects_are_numbered_in_turn_and_the_scenes_first_list_follows()
    {
        _ids.SetupDestructableObjects([new() { Id = "crate" }]);
        _ids.SetupDestructableObjects([new() { Id = "barrel" }]);

        string[] inOrder = ["Ada_0", "Ada_0_dome", "Ada_1", "Ada_1_dome", "Bo_0", "Bo_0_dome", "Bo_1", "Bo_1_dome", "crate"];
        Assert.Equal(inOrder, Enumerable.Range(0, 9).Select(_ids.GetDamageableStringId));
        Assert.Equal(Enumerable.Range(0, 9), inOrder.Select(_ids.GetDamageableIntId));
        Assert.StartsWith("barrel\nin [Ada_0, 0], ", Assert.Throws<KeyNotFoundException>(() => _ids.GetDamageableIntId("barrel")).Message);
    }

    [Fact]
    public void A_slot_id_spells_player_vehicle_kind_and_slot() =>
        Assert.Equal(
            (1121, 2222, 2112),
            (_ids.GetAbilityIntId("Ada_0_shield"), _ids.GetAbilityIntId("Bo_1_boost"), _ids.GetWeaponId("Bo_0", 1)));

    [Fact]
    public void The_room_properties_keep_their_keys() =>
        Assert.Equal(
            ["Checkpoints", "Death", "Health", "Loading", "MatchData", "Points", "Spawn", "Time"],
            ConfigsTypesMapBuilder.BuildConfigsKeysTypesMap().Keys.Cast<string>().Order());
}
