/*
 * Checks passive abilities from their trigger to their effect, with amounts, stacks and times read
 * from the shipped tables. The constructor sets up one control point and loads the services;
 * EnterWith then puts the part that carries a passive on a vehicle, and Provoke brings about the
 * cause. Results are read as a buffed stat through BonusOn or as messages in Sent. Passives are
 * set by changing the player's record, which must happen before the vehicle enters.
 */
using Brakmoor.Shared.Stats;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using Gameplay.Abilities;
using Gameplay.AbilitiyEffects;
using Gameplay.PassiveAbilities;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Battle.Abilities;

/// <summary>The shipped passive abilities, each on the first part that carries it.</summary>
public sealed class PassiveAbilityTests : FieldTest
{
    private const byte OwnTeam = 0, OtherTeam = 1;

    private readonly PassiveAbilityManagementService _passives;
    private readonly EffectSynchronizationService _effects;

    public PassiveAbilityTests()
    {
        // The point stands 100 away from the origin. Vehicles get in and out of it by signals, not
        // by driving there.
        var point = World.Add(new ControlPointView());
        point.Transform.Position = new(100, 0, 0);
        World.Add(new CheckpointsSettings { Datas = [new("A", point.Transform)] });
        var time = new SharedTime();
        // The time is built up last, when the container already holds the config and the network
        // state. All of this precedes the first Load.
        Container.RegisterInstance(new CheckpointsConfig { CheckpointsCapturePointsAmountMax = 100 })
            .RegisterInstance(new NetworkState()).RegisterInstance(time).BuildUp(time);
        Load<CheckpointsService>();
        _passives = Load<PassiveAbilityManagementService>();
        _effects = Load<EffectSynchronizationService>();
        Load<PassiveAbilityConstructionService>();
    }

    /// <summary>
    /// The last value is how often the cause gives a reason for the bonus, before the cap on
    /// stacks.
    /// </summary>
    [Theory]
    [InlineData("hunter", "three kills", 3)]
    [InlineData("hit_and_run", "three kills", 3)]
    [InlineData("flag_bearer", "capture", 1)]
    [InlineData("raider", "enter", 1)]
    [InlineData("last_stand", "half health", 2)]
    [InlineData("ambush", "vanish", 1)]
    [InlineData("steady_wheels", "nothing", 1)]
    [InlineData("quiet_engine", "nothing", 1)]
    [InlineData("running_start", "11 m/s", 2)]
    [InlineData("deep_tracks", "capture", 1)]
    public void A_boost_changes_its_stat_from_tier_two_on(string passive, string cause, int reasons)
    {
        var row = RowOf(passive);
        // Three kills on a passive with at most two stacks would give two, and so a bonus of twice
        // its amount.
        int stacks = Math.Min(reasons, row.Stacks);
        var unlocked = EnterWith(passive);
        Provoke(cause, unlocked);
        Assert.Equal(row.Amount * stacks, BonusOn(unlocked, row.Stat), 0.001f);
        Assert.Equal(stacks, Sent.OfType<PassiveAbilityUpdated>().Last().Count);

        // The first vehicle dies and the point turns neutral, so that nothing of the first half
        // can feed the second. The player's next life then carries the same part at tier one,
        // where the passive is still locked.
        ReportHealth(unlocked.Id, 0);
        ReportOwner(TeamConstants.NeutralTeam);
        var locked = EnterWith(passive, tier: 1, life: 1);
        Provoke(cause, locked);
        Assert.Equal(0, BonusOn(locked, row.Stat));
    }

    // One that lasts the whole match heals its share every second, the others once.
    [Theory]
    [InlineData("second_wind", "capture", 1)]
    [InlineData("home_ground", "capture", 10)]
    [InlineData("moss_mend", "nothing", 10)]
    public void Regeneration_heals_its_share(string passive, string cause, int times)
    {
        Provoke(cause, EnterWith(passive));
        // A single heal is given the passive's whole time, to show that no second one follows. The
        // lasting ones get ten seconds, and the extra 0.2 s lets the tenth heal arrive but not an
        // eleventh.
        World.Run((times == 1 ? RowOf(passive).Seconds : times) + 0.2f);

        // The amount is a fraction of full health per heal: 0.01 given ten times would add up to a
        // tenth of it.
        Assert.Equal(RowOf(passive).Amount * times * FullHealth, Sent.OfType<HealDamageable>().Sum(heal => heal.HealAmount), 0.01f);
        Assert.Equal(1, Sent.OfType<PassiveAbilityUpdated>().First().Count);
    }

    [Fact]
    public void Vampirism_heals_from_enemies_only_and_collects_quick_hits()
    {
        EnterWith("high_step");
        var ally = Enter(Ally, at: new(20, 0, 0));
        var enemy = Enter(Enemy, at: new(40, 0, 0));

        Hit(ally, by: Me, amount: 500);
        // The first hit heals at once. The two that follow it directly are collected and heal
        // together as 40 + 60 = 100, while the 500 dealt to the ally must not appear at all.
        foreach (float amount in (float[])[200, 40, 60])
            Hit(enemy, by: Me, amount);

        World.Run(1.2f);

        float share = RowOf("high_step").Amount;
        // Dividing by the share turns each heal back into the damage it came from, and rounding
        // removes the float error.
        Assert.Equal([200, 100], Sent.OfType<HealDamageable>().Select(heal => MathF.Round(heal.HealAmount / share)));
    }

    [Fact]
    public void The_spare_vampirism_heals_for_five_seconds_after_each_own_hit()
    {
        Load<PassiveAbilitiesService>();
        Load<VampirismPassiveAbility>();
        Enter(Me);
        var enemy = Enter(Enemy, at: new(40, 0, 0));

        // The enemy is hit by itself here, so the local player has dealt nothing and may not be
        // healed.
        Hit(enemy, by: Enemy, amount: 1);
        World.Run(1);
        Assert.Empty(Sent.OfType<HealDamageable>());

        Hit(enemy, by: Me, amount: 1);
        World.Run(6);
        // Six seconds are run, but the healing stops after five at about 100 a second. The range
        // leaves 20 for the steps at either end.
        Assert.InRange(Sent.OfType<HealDamageable>().Sum(heal => heal.HealAmount), 480, 500);
    }

    [Fact]
    public void Each_stack_runs_out_by_itself()
    {
        float seconds = RowOf("hunter").Seconds;
        var own = EnterWith("hunter");
        Kill(Enemy, own);
        World.Run(seconds / 2);
        Kill(Guest, own);
        World.Run(seconds + 1);

        // The kills come at 0 and at half the time, so the stacks end at 1 and at 1.5 times it. If
        // a new kill renewed the older stack, both would end together and the second 1 would be
        // missing.
        Assert.Equal([1, 2, 1, 0], Sent.OfType<PassiveAbilityUpdated>().Select(update => update.Count));
        Assert.Equal(0, BonusOn(own, StatId.Damage));
    }

    [Fact]
    public void A_bonus_for_standing_on_an_enemy_point_follows_the_points_owner()
    {
        var own = EnterWith("raider");
        // The vehicle enters the point and its own team takes it, which gives this passive no
        // reason.
        Provoke("capture", own);
        Assert.Equal(0, BonusOn(own, StatId.Damage));

        // The owner changes while the vehicle stays inside, so the bonus must come without a new
        // enter signal.
        ReportOwner(OtherTeam);
        Assert.NotEqual(0, BonusOn(own, StatId.Damage));

        Bus.FireSignal(new VehicleCheckpointExitSignal(0, own));
        Assert.Equal(0, BonusOn(own, StatId.Damage));
    }

    [Fact]
    public void Points_that_the_team_already_holds_count_for_a_new_vehicle_and_its_beam()
    {
        // This weapon has the stat for cumulative damage. BonusOn takes the first part with the
        // stat and fails if there is none.
        RecordOf(Me).Weapons[0]!.WeaponId = "weapon_dagger";
        // The point is owned before the vehicle exists, so the passive cannot wait for a capture
        // to happen.
        ReportOwner(OwnTeam);

        Assert.Equal(RowOf("deep_tracks").Amount, BonusOn(EnterWith("deep_tracks"), StatId.CumulativeDamage), 0.001f);
    }

    [Theory, InlineData(Me, 1), InlineData(Guest, 5)]
    public void Only_the_controlling_client_reports_and_heals_and_only_the_others_believe_the_room(string player, int shownCount)
    {
        byte vehicleId = Query.IdConverter.GetByteVehicleId(EnterWith("moss_mend", player: player).Id);
        World.Run(1);

        int effectType = Container.Require<Dictionary<string, PassiveAbilityDef>>()["passive_moss_mend"].EffectType;
        // The room claims five stacks. The local player's vehicle keeps its own count of one, a
        // guest's vehicle takes over the five.
        Bus.FireSignal(new EffectsSnapshotUpdatedSignal(new() { VehicleId = vehicleId, EffectType = effectType, count = 5 }));

        Assert.Equal(shownCount, _effects.GetVehicleEffectsCollection(vehicleId).GetCurrentEffects().Single().Count);
        Assert.Equal(player == Me, Sent.Exists(message => message is HealDamageable or PassiveAbilityUpdated));
    }

    /// <summary>
    /// Going from tier one to two unlocks the passive, going from two to three finds it unlocked
    /// already, and a failed upgrade unlocks nothing.
    /// </summary>
    [Theory, InlineData(1, 2, true, 1), InlineData(2, 3, true, 0), InlineData(1, 2, false, 0)]
    public void An_upgrade_announces_what_it_unlocks(int oldTier, int tier, bool success, int announced)
    {
        var heard = Listen<PassiveAbilityUnlockedSignal>();

        Bus.FireSignal(new ItemUpgradedSignal(
            new UpgradeResult { ItemId = "vehicle_cobra", Success = success, OldTier = oldTier, OldLvl = 10, Tier = tier, Lvl = 1 }));

        Assert.Equal(announced, heard.Count(signal => signal.Ability.Id == "passive_hunter"));
    }

    /// <summary>
    /// Both sides are sorted, so the order of the tables does not matter, but a stat that is
    /// boosted twice must be listed twice.
    /// </summary>
    [Fact]
    public void The_menus_count_only_permanent_stat_boosts() => Assert.Equal(
        StatBook.Shipped.Tables.Passives.Where(row => row is { Trigger: "Spawn", Effect: "BoostStat" }).Select(row => row.Stat).Order(),
        _passives.GetBuffDescription(Container.Require<List<PassiveAbilityDef>>()).Select(buff => buff.TargetStat).Order());

    private static PassiveRow RowOf(string passive) => StatBook.Shipped.Tables.Passives.Single(row => row.Id == $"passive_{passive}");

    /// <summary>Returns by which fraction a stat of the vehicle, or of its first part that has it, is buffed.</summary>
    private static float BonusOn(VehicleController vehicle, StatId stat) => vehicle.StatsController!.GetCustomStatValuesInChildren(
        stats => stats.StatExists(stat), stats => stats.GetStatValue<float>(stat) / stats.GetStatRawValue<float>(stat) - 1)[0];

    private VehicleController EnterWith(string passive, int tier = 2, int life = 0, string player = Me)
    {
        // The first item in the list that carries the passive is used. Ids that begin with
        // "vehicle_" are chassis, and everything else is treated as a suspension.
        string itemId = Container.Require<List<PassiveAbilityAttachmentDef>>().First(row => row.AbilityId == $"passive_{passive}").ItemId;
        var record = Query.IdConverter.GetVehicle(VehicleOf(player, life));
        if (itemId.StartsWith("vehicle_", StringComparison.Ordinal))
        {
            record.ChassisId = itemId;
            record.ChassisTier = tier;
        }
        else
        {
            record.SuspensionId = itemId;
            record.SuspensionTier = tier;
        }

        return Enter(player, life: life);
    }

    private void Provoke(string cause, VehicleController own)
    {
        // A capture needs the vehicle inside the point first. "enter" stops after this signal and,
        // like "nothing", matches no case below.
        if (cause is "enter" or "capture")
            Bus.FireSignal(new VehicleCheckpointEnterSignal(0, own));

        switch (cause)
        {
            case "capture":
                ReportOwner(OwnTeam);
                break;
            case "three kills":
                for (int kill = 0; kill < 3; kill++)
                    Kill(Enemy, own);

                break;
            case "half health":
                ReportHealth(own.Id, FullHealth / 2);
                break;
            case "vanish":
                Bus.FireSignal(new AbilityUsedSignal(AbilityTypes.Invisibility));
                break;
            case "11 m/s":
                // A little more than the 11 m/s in the name, so that the threshold is passed for
                // certain.
                own.Rigidbody.Velocity = Vector3.UnitZ * 11.5f;
                break;
        }

        // The steps give the services time to react before the caller reads the result.
        Step(3);
    }

    /// <summary>
    /// No damage is dealt: a fresh vehicle is given the victim's identity and reported as killed.
    /// This allows the same victim to be killed several times in a row.
    /// </summary>
    private void Kill(string victim, VehicleController killer)
    {
        var wreck = Spawn(at: new(50, 0, 0));
        wreck.InitializeDamageable(VehicleOf(victim), victim, FullHealth);
        Bus.FireSignal(new DamageableDiedSignal<VehicleController>(wreck, killer.Id));
    }

    private void ReportOwner(byte team) => Bus.FireSignal(new CheckpointSnapshotUpdateSignal(new() { Id = 0, OwningTeam = team }));
}
