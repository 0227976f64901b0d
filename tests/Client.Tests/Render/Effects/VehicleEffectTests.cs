/*
 * Checks the effects that vehicles show in battle: smoke at low health, the glow of a hit, the
 * burning wreck and the earth and dust from the wheels. Each test puts vehicles on the field,
 * reports health, a hit or driving, runs the world and then searches it for the effect's
 * components. Effects are handed back after use, so several tests also check that nothing is
 * shared or left behind.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Tests.Battle;
using Brakmoor.Client.Tests.Battle.Vehicles;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tests.Render.Effects;

public sealed class VehicleEffectTests : FieldTest
{
    /// <summary>
    /// The thresholds are inclusive: 0.4 already smokes at level 0, while 0.41 does not smoke at
    /// all.
    /// </summary>
    [Theory]
    [InlineData(0.41f, null)]
    [InlineData(0.4f, 0)]
    [InlineData(0.15f, 1)]
    [InlineData(0.1f, 2)]
    public void A_vehicle_smokes_as_its_own_health_says_and_stops_when_it_is_healed(float health, int? level)
    {
        var vehicle = Enter(Enemy);
        // This vehicle stays undamaged. If it smoked too, SingleOrDefault below would throw.
        Enter(Ally, new(10, 0, 0));
        ReportHealth(vehicle.Id, health * FullHealth);

        var smoke = World.FindAll<VehicleLowHpEffect>().SingleOrDefault();
        float? expectedRate = level == null ? null : VehicleEffects.SmokeLevels[level.Value].Emission;
        Assert.Equal(expectedRate, smoke?.SceneObject.Require<ParticleSystem>().Rate);
        Assert.True(smoke?.SceneObject.IsWithin(vehicle) ?? true);

        ReportHealth(vehicle.Id, FullHealth);
        Assert.Null(World.Find<VehicleLowHpEffect>());
    }

    [Fact]
    public void Two_damaged_vehicles_never_share_a_smoke_effect_even_after_one_has_returned_it()
    {
        VehicleController[] vehicles = [Enter(Enemy), Enter(Ally, new(10, 0, 0))];
        // One vehicle takes a smoke effect and gives it back before both are damaged. If the
        // returned effect went to both, one of them would end up with none below it.
        ReportHealth(vehicles[1].Id, 0.2f * FullHealth);
        ReportHealth(vehicles[1].Id, FullHealth);
        foreach (var vehicle in vehicles)
            ReportHealth(vehicle.Id, 0.2f * FullHealth);

        Assert.All(vehicles, vehicle => Assert.Single(vehicle.SceneObject.AllBelow<VehicleLowHpEffect>()));
    }

    [Fact]
    public void A_hit_lights_its_victim_up_for_a_moment()
    {
        var (victim, other) = (Enter(Enemy), Enter(Me, new(10, 0, 0)));
        World.Run(1);
        // The attacker is in the field as well, to show that only the victim glows.
        Hit(victim, by: Me, 10);
        Step();
        Assert.Equal((true, false), (Glows(victim), Glows(other)));

        World.Run(0.3f);
        Assert.False(Glows(victim));

        static bool Glows(VehicleController vehicle) => vehicle.View.AllRenderers[0].Material.GetFloat(MaterialProperty.Emission) > 0;
    }

    [Fact]
    public void A_wreck_burns_where_its_vehicle_died_and_leaves_nothing_behind_for_the_next()
    {
        // The second life dies elsewhere, so a wreck left over from the first would break the
        // single-wreck or the position check.
        foreach (var (life, place) in ((Vector3[])[new(5, 0, 5), new(-40, 0, 20)]).Index())
        {
            ReportHealth(Enter(Enemy, place, life: life).Id, 0, killer: VehicleOf(Me));
            World.Run(0.4f);
            // Single also fails if the second death makes another root for its parts.
            var parts = World.Roots.Single(root => root.Name == "LooseParts").AllBelow<RigidBody>();
            Assert.Equal(4, parts.Count);
            Assert.True(parts[0].Position.Y > 3, "The tower flies.");

            // The times add up from the death: parts in the air at 0.4 seconds, on the ground
            // beside a burnt wreck at 5.4, and gone at 10.4.
            World.Run(5);
            var wreck = Assert.Single(World.FindAll<VehicleCorpseEffect>());
            Assert.Near(place, wreck.Transform.Position, 1);
            Assert.All(parts, part => Assert.InRange(part.Position.Y, 0, 1.2f));
            Assert.All(wreck.SceneObject.AllBelow<MeshRenderer>(), mesh => Assert.Equal(Shading.Burnt, mesh.Material.Shading));

            World.Run(5);
            Assert.Empty(World.FindAll<RigidBody>());
            Assert.Empty(wreck.SceneObject.Children);
        }
    }

    [Fact]
    public void The_players_wheels_throw_earth_at_a_standing_start_trail_dust_and_give_their_effects_back()
    {
        // Registered before the vehicle enters, so that the scene counts as a real map from the
        // start.
        Container.RegisterInstance<ISceneStatus>(new OnMap());
        var vehicle = Enter(Me);
        var driver = vehicle.SceneObject.AddComponent(new TestDriver(vehicle, 50));
        // The player's own controller is switched off so that only the test driver steers.
        vehicle.SceneObject.Require<PlayerController>().IsEnabled = false;
        World.Run(1);
        Assert.Equal((0, 0), (Particles("Spray"), Particles("Dust")));

        driver.Drive(0.4f, throttle: 1);
        Assert.NotEqual(0, Particles("Spray"));
        driver.Drive(3, throttle: 1);
        // After 3 more seconds of driving the wheels no longer slip: the spray has died out and
        // only the dust goes on.
        Assert.Equal((false, true), (Particles("Spray") > 0, Particles("Dust") > 0));

        ReportHealth(vehicle.Id, 0);
        Step(2);
        // Death must release the wheel effects, although the vehicle was still moving.
        Assert.Empty(World.FindAll<WheelSlipEffect>());

        int Particles(string name) =>
            World.FindAll<ParticleSystem>().Where(spray => spray.SceneObject.Name == name).Sum(spray => spray.Particles.Length);
    }

    private sealed record OnMap(SceneType CurrentScene = SceneType.LumberMill, bool IsLoading = false, bool IsGameScene = true)
        : ISceneStatus;
}
