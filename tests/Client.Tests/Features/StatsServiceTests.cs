/*
 * Checks how StatsService turns configuration records into stats. The first tests add small
 * records to the fake resources under the paths the service builds, while the later ones walk the
 * shipped tables of StatBook, so a new row there is tested without a change here. Each test gets a
 * new service from the constructor.
 */
using Brakmoor.Shared.Stats;
using Common.Configs.Stats;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Features;

public sealed class StatsServiceTests : GameTest
{
    /// <summary>
    /// The arguments are id, type, tier and level. The path below carries the same numbers in its
    /// ending c1_2_3.
    /// </summary>
    private static readonly StatsDescriptor Chassis = new("c1", ItemType.Chassis, 2, 3);

    private readonly StatsService _service = new();

    public StatsServiceTests()
    {
        // The container has to fill the service's dependencies before any test calls it.
        Container.BuildUp(_service);
        World.Resources.AddAsset("Prefabs/Vehicles/Vehicles/c1/Configs/c1_2_3", () => new ChassisConfigData { Health = 1000 });
    }

    [Fact]
    public void A_suspension_adds_its_figures_and_its_health_bonus_to_that_vehicle_alone()
    {
        World.Resources.AddAsset(
            "Prefabs/Vehicles/Suspensions/s1/Configs/s1_1_1", () => new SuspensionConfigData { Health = 200, HealthPercentBonus = 0.25f });

        var vehicle = _service.CreateStatsControllerWithHealthBonus(Chassis, new("s1", ItemType.Suspension, 1, 1));

        // The bonus applies to the sum of both parts: (1000 + 200) * 1.25 = 1500. The raw value is
        // the sum without it, 1200.
        Assert.Equal(1500, vehicle.GetStatValue<float>(StatId.Health));
        Assert.Equal(1200, vehicle.GetStatRawValue<float>(StatId.Health));
        Assert.Equal(350, vehicle.GetStatValue<float>(StatId.BattleForce));
        // Created after the bonus was applied, to show that the bonus did not leak into the
        // chassis's own figures.
        Assert.Equal(1000, _service.CreateStatsController(Chassis).GetStatValue<float>(StatId.Health));
    }

    [Fact]
    public void A_missing_record_is_logged_and_the_rest_still_works()
    {
        var vehicle = _service.CreateStatsControllerWithHealthBonus(Chassis, new("s9", ItemType.Suspension, 1, 2));

        Assert.Equal(1000, vehicle.GetStatValue<float>(StatId.Health));
        // The lookup fails softly: the chassis keeps its 1000 health, and the error names the path
        // that was tried.
        Assert.Equal(["config for s9 of level 2 of tier 1 is missing, path Prefabs/Vehicles/Suspensions/s9/Configs/s9_1_2"], TakeErrors());
    }

    /// <summary>
    /// Neither a null nor an empty id may lead to a speed of zero.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 0)]
    [InlineData("", 3, 10)]
    public void A_vehicle_without_a_suspension_has_a_minimum_speed(string? id, int tier, int level) =>
        Assert.True(_service.CreateStatsController(new(id, ItemType.Suspension, tier, level)).GetStatValue<float>(StatId.Speed) > 0);

    [Fact]
    public void Every_item_has_stats_that_grow_with_each_level_and_tier()
    {
        var tables = StatBook.Shipped.Tables;
        (ItemType Type, IEnumerable<string> Ids)[] kinds =
        [
            (ItemType.Chassis, tables.Chassis.Select(row => row.Id)),
            (ItemType.Weapon, tables.Weapons.Select(row => row.Id)),
            (ItemType.Suspension, tables.Suspensions.Select(row => row.Id)),
            (ItemType.Ability, tables.Abilities.Select(row => row.Id)),
        ];

        foreach (var (type, id) in kinds.SelectMany(kind => kind.Ids.Select(id => (kind.Type, id))))
        {
            // Levels run inside tiers, so the first level of a tier directly follows the last
            // level of the tier before it.
            float[] forces =
            [
                .. from tier in Enumerable.Range(1, tables.Growth.Tiers)
                   from level in Enumerable.Range(1, tables.Growth.Levels)
                   select _service.CreateStatsController(new(id, type, tier, level)).GetStatValue<float>(StatId.BattleForce),
            ];
            // Holds only for strictly rising values. For 1, 2, 2 the left side would be 1, 2 and
            // the test would fail.
            Assert.Equal(forces.Distinct().Order(), forces);
        }
    }

    [Fact]
    public void Every_passive_ability_is_found_where_its_effect_looks_for_it()
    {
        foreach (var row in StatBook.Shipped.Tables.Passives)
        {
            // The effect decides the item type, and also the tier and level: 0 and 0 without an
            // effect, 1 and 1 with one.
            var stats = _service.CreateStatsController(row.Effect switch
            {
                "" => new(row.Id, ItemType.PassiveAbility, 0, 0),
                "BoostWeaponStat" => new(row.Id, ItemType.BoostWeaponStatEffect, 1, 1),
                _ => new(row.Id, ItemType.BoostStatEffect, 1, 1),
            });

            Assert.Equal(row.Stat, stats.GetStatValue<StatId>(StatId.BuffedStatId));
            // A missing weapon type counts as an empty one, so it must match a row that names no
            // weapon.
            Assert.Equal(row.Weapon, stats.TryGetStatValue<string>(StatId.WeaponType, out string? kind) ? kind : "");
        }
    }
}
