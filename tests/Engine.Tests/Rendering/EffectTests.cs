/*
 * Checks particles, trails and lines over simulated time, by counting what is alive and measuring
 * its bounds. World.Run lets a span of time pass and Step single frames, so no test waits for a
 * real clock. The expected numbers follow from rate, speed and lifetime, with a range where the
 * exact frame of a birth or death may shift them.
 */
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

public sealed class EffectTests : WorldTest
{
    private static readonly Vector3 Nowhere = new(float.NaN, 0, 0);

    [Theory]
    [InlineData(12)]
    [InlineData(144)]
    public void A_play_emits_the_same_at_any_frame_rate(int framesPerSecond)
    {
        var system = World.Add(new ParticleSystem { Burst = 5, Rate = 25, Duration = 0.9f, StartLifetime = 10 });

        World.Run(2, framesPerSecond);

        // 25 a second for 0.9 seconds is 22.5, of which 22 are whole, besides the burst of 5. With
        // a lifetime of 10 none has died after 2 seconds, so the count is the number emitted.
        Assert.Equal(5 + 22, system.Particles.Length);
    }

    [Fact]
    public void An_effect_is_busy_until_the_last_particle_of_its_children_has_died()
    {
        var flash = new ParticleSystem { Burst = 1, Duration = 0.1f, StartLifetime = 0.1f, PlaysWhenEnabled = false };
        var smoke = flash.SceneObject.AddChild(new ParticleSystem { Loops = true, Rate = 20, StartLifetime = 1, PlaysWhenEnabled = false });
        World.Add(flash);
        Assert.False(flash.IsBusy());

        flash.Play();
        World.Run(3);
        // The flash is over after 0.2 seconds at most, while its looping child goes on and keeps
        // the whole effect busy.
        Assert.Equal((false, true), (flash.IsBusy(withChildren: false), flash.IsBusy()));

        flash.Stop();
        World.Run(0.5f);
        // About 20 were alive, 20 a second with a life of one second. Half a second after the stop
        // the older half has died; at 1.1 seconds all have.
        Assert.InRange(smoke.Particles.Length, 9, 11);
        World.Run(0.6f);
        Assert.False(flash.IsBusy());
    }

    [Fact]
    public void A_reused_effect_leaves_nothing_on_the_way_from_its_last_place()
    {
        var (dust, trail) = (new ParticleSystem { Loops = true, RatePerMetre = 2, StartSpeed = 0 }, new TrailRenderer());
        var effect = World.Add(new SceneObject { Components = [dust, trail] });
        Drive(from: 0);

        // Switching off and on is what a reuse looks like to the components. They must forget the
        // last place, x = 4, before the jump to 100.
        effect.IsActive = false;
        effect.IsActive = true;
        Drive(from: 100);

        // Five positions one metre apart make 4 metres, at 2 particles each 8. Old particles would
        // raise the count, and so would the 96 metres of the jump.
        Assert.Equal(8, dust.Particles.Length);
        Assert.InRange(dust.Bounds.With(trail.Bounds).Min.X, 99, 100);

        void Drive(float from)
        {
            for (int i = 0; i < 5; i++)
            {
                effect.Transform.Position = Vector3.UnitX * (from + i);
                Step();
            }
        }
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 110)]
    public void Particles_fly_in_a_flattened_cone_and_stay_or_follow(bool follow, float reached)
    {
        var cone = EmissionShape.Cone(10) with { Scale = new(1, 0, 1) };
        var pellets = World.Add(new ParticleSystem { Emitter = cone, StartSpeed = 20, StartSize = 0, ParticlesFollow = follow });
        pellets.Transform.Rotation = Quaternion.Yaw(90);
        pellets.Emit(1000);
        // Moved after the emission, so only particles that follow come along. All fly 20 times
        // 0.5, that is 10, and thus reach 110 or 10.
        pellets.Transform.Position = Vector3.UnitX * 100;
        World.Run(0.5f);

        // Of the 1000 asked for, only as many as the limit allows exist.
        Assert.Equal(pellets.MaxParticles, pellets.Particles.Length);
        Assert.Equal(reached, pellets.Bounds.Max.X, 0.01f);
        Assert.Equal(0, pellets.Bounds.Size.Y, 0.01f);
        // After 10 units of flight, 10 degrees allow about 1.74 sideways. At least 1.5 shows that
        // the cone is used almost to its edge.
        Assert.InRange(pellets.Bounds.Extents.Z, 1.5f, 10 * MathF.Sin(10 * MathX.Deg2Rad));
    }

    [Fact]
    public void A_trail_fades_away_once_it_no_longer_emits()
    {
        var trail = World.Add(new TrailRenderer { FadeTime = 1 });
        Step(5);
        trail.IsEmitting = false;

        World.Run(0.8f);
        // 0.8 seconds is within the fade time of 1, and the 0.3 that follow go beyond it.
        Assert.NotEqual(0, trail.PointCount);
        World.Run(0.3f);
        Assert.Equal(0, trail.PointCount);
    }

    [Fact]
    public void Places_that_are_not_numbers_are_refused_with_one_line_for_each_renderer()
    {
        var line = World.Add(new LineRenderer { Points = [Vector3.Zero, Vector3.One] });
        var particles = World.Add(new ParticleSystem { Loops = true, Rate = 50, StartSpeed = float.NaN });
        for (int i = 0; i < 3; i++)
        {
            line.Points = [Vector3.Zero, Nowhere];
            line.SetPoint(0, Nowhere);
            particles.Emit(Nowhere, Colour.White);
            Step();
        }

        // A refused value changes nothing, whether all points or a single one were set, so the
        // last good ones remain.
        Assert.Equal([Vector3.Zero, Vector3.One], line.Points.ToArray());
        Assert.True(particles.Bounds.IsEmpty);
        // Three rounds with several refusals each give one record for the line and one for the
        // particles.
        Assert.Equal(2, TakeLog().Length);
    }
}
