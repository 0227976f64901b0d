/*
 * Drives abilities from both ends: a use by the local player is fired as a signal through Use, and
 * the room's answers are fired as snapshots through ReportAbility and ReportShield. The tests then
 * look at three kinds of result: the messages in Sent, the state of the vehicles, and the shield
 * found in the world. Vehicles must have entered before an ability is used or reported, and a
 * change to a player's record comes before that vehicle enters. Time passes through World.Run, so
 * the order of uses, snapshots and runs is what each test is about.
 */
using Brakmoor.Shared.Stats;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Battle.Abilities;

/// <summary>The three abilities against a room whose snapshots the test writes.</summary>
public sealed class AbilityTests : FieldTest
{
    private const string Shield = AbilityTypes.Shield, Boost = AbilityTypes.SpeedBoost, Invisibility = AbilityTypes.Invisibility;

    /// <summary>
    /// Gives one case per chassis in the shipped tables, so a chassis added there is tested without
    /// a change here.
    /// </summary>
    public static TheoryData<string> AllChassis => [.. StatBook.Shipped.Tables.Chassis.Select(row => row.Id)];

    /// <summary>
    /// A shield counts as raised only while its collider is enabled, so a view that is still in the
    /// scene with its collider off reads as null. Two raised shields at once make SingleOrDefault
    /// throw, which also catches a shield that was started twice.
    /// </summary>
    private ShieldAbilityView? RaisedShield =>
        World.FindAll<ShieldAbilityView>().SingleOrDefault(shield => shield.SceneObject.Require<Collider>().IsEnabled);

    [Fact]
    public void An_ability_runs_for_its_time_and_cannot_be_used_again_until_it_has_cooled_down()
    {
        var own = Enter(Me);
        float speed = own.MovementController!.MaxSpeed;
        var boost = StatBook.Shipped.Tables.Abilities.Single(row => row.Id == Boost);

        // The second use comes 0.1 s before the boost ends. It must neither add the strength again
        // nor send a message.
        Use(Boost);
        World.Run(boost.Time - 0.1f);
        Use(Boost);
        Assert.Equal(speed + boost.Strength, own.MovementController.MaxSpeed);

        // The clock now stands at Time + Cooldown - 0.2 s after the first use. The boost is over,
        // but the cooldown, which counts from the end of the boost, is not, so the speed stays
        // normal.
        World.Run(boost.Cooldown - 0.1f);
        Use(Boost);
        Assert.Equal(speed, own.MovementController.MaxSpeed);

        // This passes the end of the cooldown by 0.3 s, so the last use goes through.
        World.Run(0.5f);
        Use(Boost);
        int duration = (int)(boost.Time * 1000);
        // Durations are sent in milliseconds. Two entries for four uses show that the two early
        // ones sent nothing, and the empty list below that running out by itself sends no
        // cancellation.
        Assert.Equal([duration, duration], Sent.OfType<AbilityUsed>().Select(use => use.Duration));
        Assert.Empty(Sent.OfType<DisableAbility>());
    }

    [Theory, InlineData("dead"), InlineData("reconnecting"), InlineData("touching an enemy")]
    public void A_use_is_refused_when_the_player_is(string state)
    {
        Enter(Me);
        if (state == "dead")
            ReportHealth(VehicleOf(Me), 0);
        else if (state == "reconnecting")
            Bus.FireSignal(new ReconnectStartedSignal());
        else
            Enter(Enemy, at: new(2.45f, 0, 0));

        Use(Invisibility);

        Assert.Empty(Sent.OfType<AbilityUsed>());
    }

    [Fact]
    public void Snapshots_from_before_a_use_end_neither_the_ability_nor_its_new_shield()
    {
        Enter(Me);
        Use(Shield);
        // Right after the use, the room's snapshots can still describe the time before it: no
        // shield health and an inactive ability. Neither may take the new shield down.
        ReportShield(Me, health: 0);
        ReportAbility(Me, Shield, isActive: false);
        Assert.NotNull(RaisedShield);

        // Once the room has reported the shield with health and the ability as active, the next
        // zero is real and ends both.
        ReportShield(Me, RaisedShield.MaxHealth);
        ReportAbility(Me, Shield, isActive: true);
        Assert.NotNull(RaisedShield);

        ReportShield(Me, health: 0);
        Assert.Null(RaisedShield);
        Assert.Single(Sent.OfType<DisableAbility>());
    }

    [Fact]
    public void A_use_that_the_room_never_confirms_ends_after_a_second_and_is_cancelled()
    {
        var own = Enter(Me);
        Use(Invisibility);
        // The wait for a confirmation lasts one second, so at 1.1 s an inactive snapshot is no
        // longer taken for an old one.
        World.Run(1.1f);

        ReportAbility(Me, Invisibility, isActive: false);

        Assert.False(own.IsInvisible);
        Assert.Single(Sent.OfType<DisableAbility>());
    }

    [Fact]
    public void A_remote_shield_starts_once_and_with_the_health_that_arrived_before_it()
    {
        Enter(Guest);
        // The health arrives while there is no shield to put it on, so it has to be kept until the
        // ability starts.
        ReportShield(Guest, health: 700);
        ReportAbility(Guest, Shield, isActive: true);
        ReportAbility(Guest, Shield, isActive: true);
        Assert.Equal(700, RaisedShield?.HealthRaw);

        ReportAbility(Guest, Shield, isActive: false);
        World.Run(1.1f);
        // This searches for views of any kind, raised or not, so the object itself must be gone
        // and not just its collider.
        Assert.Empty(World.FindAll<ShieldAbilityView>());
    }

    [Fact]
    public void A_buff_on_durability_reaches_the_room_as_a_percentage()
    {
        Enter(Me).StatsController!.AddBuffToStat(StatId.ShieldDurability, new PercentageBuff(0.2f));

        Use(Shield);

        // A buff of 0.2 gives (1 + 0.2) * 100 = 120.
        Assert.Equal(120, Sent.OfType<AbilityUsed>().Single().DamageableHPMultiplier);
    }

    [Theory, MemberData(nameof(AllChassis))]
    public void The_shield_encloses_the_vehicle_with_its_guns(string chassisId)
    {
        var row = StatBook.Shipped.Tables.Chassis.Single(row => row.Id == chassisId);
        var record = RecordOf(Me);
        record.ChassisId = chassisId;
        record.SuspensionId = row.Suspension;
        // All weapon slots get the same gun, the one listed for the size of the chassis's first
        // slot.
        record.Weapons.ForEach(weapon => weapon!.WeaponId = StatBook.Shipped.Tables.Size(row.Weapons[0]).Weapon);
        var own = Enter(Me);

        Use(Shield);

        var corners = own.View.AllRenderers.OfType<MeshRenderer>()
            .SelectMany(part => part.Mesh.Corners(level: 1).Select(part.Transform.TransformPoint));
        // The farthest corner of any part is measured as a share of the radius. Above 1 the part
        // sticks out, below 0.7 the shield is far too big: with a radius of 4, the corner must lie
        // between 2.8 and 4 from the centre.
        Assert.InRange(corners.Max(corner => Vector3.Distance(corner, RaisedShield!.DamageablePosition)) / RaisedShield!.Radius, 0.7f, 1);
    }

    [Fact]
    public void A_shield_neither_pushes_a_vehicle_nor_carries_one_that_spawns_beside_it()
    {
        var guest = Enter(Guest);
        ReportAbility(Guest, Shield, isActive: true);
        var own = Enter(Me, at: new(3.6f, 1, 0));
        // The vehicle is entered at a height of 1 yet must stand level with the guest, which it
        // would not do on top of the shield.
        Assert.Equal(guest.CenterPosition.Y, own.CenterPosition.Y, 0.1f);

        World.Run(1);

        Assert.Equal(3.6f, own.CenterPosition.X, 0.05f);
    }

    [Fact]
    public void Hits_on_a_shield_count_as_damage_dealt_but_not_as_kills()
    {
        Container.RegisterInstance(new VehicleSelectionService());
        var score = Load<PlayerScoreService>();
        var (dealt, kills) = (0f, 0);
        Bus.Subscribe<LocalPlayerDealtDamageSignal>(hit => dealt += hit.Damage, this);
        Bus.Subscribe<LocalDamageableDiedSignal>(_ => kills++, this);
        Enter(Guest);
        ReportAbility(Guest, Shield, isActive: true);

        Hit(RaisedShield!, by: Me, amount: 9999);

        // The signal carries the whole hit of 9999, while the score below counts only the health
        // that the shield had to lose.
        Assert.Equal((0, 9999, 0), (RaisedShield!.HealthRaw, dealt, kills));
        Assert.Equal(RaisedShield.MaxHealth, score.GetLocalPlayerCounter().DamageDealt);
    }

    [Fact]
    public void Driving_up_to_an_enemy_ends_invisibility()
    {
        var own = Enter(Me);
        Enter(Enemy, at: new(20, 0, 0));
        Use(Invisibility);
        World.Run(1);
        Assert.True(own.IsInvisible);

        // The gap is now 20 - 17.55 = 2.45, the same distance at which a use is refused for
        // touching an enemy.
        own.Rigidbody.Teleport(own.CenterPosition with { X = 17.55f }, Quaternion.Identity);
        World.Run(0.6f);

        Assert.False(own.IsInvisible);
    }

    [Theory, InlineData(Me), InlineData(Ally)]
    public void An_enemy_bot_does_not_aim_at_an_invisible_vehicle(string player)
    {
        var target = Enter(player, at: new(0, 0, 20));
        var bot = Enter(Enemy);
        World.Run(2.5f);
        Assert.Same(target, bot.FocusController!.FocusedTarget);

        Start(player, Invisibility);
        World.Run(2.5f);

        Assert.Null(bot.FocusController.FocusedTarget);
    }

    [Fact]
    public void Nothing_of_an_invisible_enemy_is_drawn_and_all_of_it_comes_back()
    {
        var guest = Enter(Guest);
        Renderer[] Drawn() => [.. guest.SceneObject.AllBelow<Renderer>().Where(renderer => renderer.IsRunning)];
        // Low health and a boost come first, so that whatever they draw is part of the count
        // before the vehicle vanishes.
        ReportHealth(guest.Id, FullHealth / 10);
        Start(Guest, Boost);
        World.Run(1);
        int before = Drawn().Length;

        Start(Guest, Invisibility);
        World.Run(1.5f);
        // The health drops again while the vehicle is invisible, and nothing that this sets off
        // may show.
        ReportHealth(guest.Id, FullHealth / 20);
        Assert.Empty(Drawn());

        ReportAbility(Guest, Invisibility, isActive: false);
        World.Run(1);
        Assert.Equal(before, Drawn().Length);
    }

    [Fact]
    public void A_hit_does_not_make_the_shared_look_of_invisible_vehicles_glow()
    {
        var ally = Enter(Ally);
        Start(Ally, Invisibility);
        World.Run(1);

        Hit(ally, by: Enemy, amount: 10);
        Step();

        // Invisible vehicles share their material, so a glow set for one hit would show on all of
        // them.
        Assert.All(ally.View.AllRenderers, part => Assert.True(part.Material.IsSeeThrough));
        Assert.All(ally.View.AllRenderers, part => Assert.False(part.Material.Has(MaterialProperty.Emission)));
    }

    [Theory, InlineData(Me), InlineData(Ally)]
    public void A_vehicle_that_dies_invisible_and_shielded_leaves_a_normal_wreck(string player)
    {
        var vehicle = Enter(player);
        // ToList reads the materials now. A lazy query would run after the death and compare the
        // wreck with itself.
        var paint = vehicle.View.AllRenderers.Select(part => part.Material).ToList();
        Start(player, Invisibility);
        Start(player, Shield);
        World.Run(1);

        ReportHealth(vehicle.Id, 0);

        Assert.Equal(paint, vehicle.View.AllRenderers.Select(part => part.Material));
        Assert.Null(RaisedShield);
        // The local player cancels both running abilities, one message each. For an ally this
        // client sends none.
        Assert.Equal(player == Me ? 2 : 0, Sent.OfType<DisableAbility>().Count());
    }

    [Fact]
    public void An_ability_with_an_unknown_item_id_is_ignored()
    {
        Container.Require<AbilitiesService>().Unload();
        // The id is read before the type changes, because RecordOf finds an ability by its type.
        // For the same reason the snapshot below is fired by hand and not through ReportAbility.
        string abilityId = RecordOf(Guest, Shield).AbilityId;
        RecordOf(Guest, Shield).AbilityTypeId = "../Vehicles/Weapons";
        // The service is loaded again after the record has changed, so that it meets the unknown
        // type while loading.
        Load<AbilitiesService>();
        Enter(Guest);

        Bus.FireSignal(new AbilitySnapshotUpdateSignal(new() { Id = Query.IdConverter.GetAbilityIntId(abilityId), Active = true }));

        Assert.Null(RaisedShield);
    }

    private AbilityData RecordOf(string player, string type) => RecordOf(player).Abilities.Single(ability => ability.AbilityTypeId == type);

    private void Use(string type) => Bus.FireSignal(new UseAbilitySignal(RecordOf(Me, type).AbilityId));

    /// <summary>
    /// The local player's ability needs the use first and then the room's confirmation. For anyone
    /// else the snapshot alone starts it.
    /// </summary>
    private void Start(string player, string type)
    {
        if (player == Me)
            Use(type);

        ReportAbility(player, type, isActive: true);
    }

    private void ReportAbility(string player, string type, bool isActive)
    {
        int id = Query.IdConverter.GetAbilityIntId(RecordOf(player, type).AbilityId);
        Bus.FireSignal(new AbilitySnapshotUpdateSignal(new() { Id = id, Active = isActive }));
    }

    private void ReportShield(string player, float health)
    {
        int id = Query.IdConverter.GetDamageableIntId(RecordOf(player, Shield).Damageables[0].DamageableId);
        Bus.FireSignal(new DamageableSnapshotUpdateSignal(new() { Id = id, HealthAmount = health }, RoomTime + 1));
    }
}
