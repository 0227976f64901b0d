/*
 * Checks the life of pooled visual effects: GetEffect hands out an instance, Play takes it into
 * use, and it becomes free again when it ends or is stopped. The tests see this either by asking
 * the pool again and comparing instances, or by looking at whether the effect's scene object is
 * active. Time passes only through World.Run and Step, so the durations are simulated and exact to
 * a frame.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Render.Effects;

public sealed class EffectTests : GameTest
{
    private const string Flash = "BulletShot";

    [Fact]
    public void A_pooled_effect_is_reused_before_it_plays_and_after_it_has_finished()
    {
        var first = Get(Flash);
        // Getting an effect does not reserve it. Two calls without a Play between them return the
        // same instance.
        Assert.Same(first, Get(Flash));

        first.Play();
        Assert.NotSame(first, Get(Flash));

        World.Run(0.2f);
        Assert.Same(first, Get(Flash));
    }

    /// <summary>
    /// At 0 seconds the flash is still playing on its carrier and dies with it, so the pool must
    /// give another. After 0.2 seconds it has finished and no longer depends on the carrier.
    /// </summary>
    [Theory, InlineData(0, false), InlineData(0.2f, true)]
    public void An_effect_is_destroyed_with_its_target_only_while_it_plays(float seconds, bool survives)
    {
        var carrier = World.Add(new SceneObject());
        var effect = Get(Flash);
        effect.SetTarget(carrier.Transform, resetPosAndRot: true);
        effect.Play();
        World.Run(seconds);
        carrier.DestroyNow();

        Assert.Equal(survives, effect == Get(Flash));
    }

    [Fact]
    public void A_new_scene_gets_new_instances()
    {
        VisualEffect.PrewarmSystem();
        var former = Get(Flash);
        // The scene change destroys the pooled instance, and the pool must not hand out the dead
        // one afterwards.
        ChangeScene();

        Assert.False(former.IsAlive());
        Assert.True(Get(Flash).IsAlive());
    }

    /// <summary>
    /// The flash exists, but not as a TrailEffect, so it gives null and the same message as a
    /// missing name.
    /// </summary>
    [Theory, InlineData("Nothing"), InlineData(Flash)]
    public void An_unknown_name_or_a_wrong_kind_is_a_warning(string name)
    {
        Assert.Null(VisualEffect.GetEffect<TrailEffect>(name));
        Assert.Equal($"effect not found {name}", Assert.Single(TakeLog()).Message);
    }

    [Fact]
    public void The_trail_of_a_destroyed_thing_fades_and_is_free_again()
    {
        var rocket = World.Add(new SceneObject());
        var trail = VisualEffect.GetEffect<TrailEffect>("RocketTrail")!;
        trail.Attach(rocket.Transform);
        trail.Play();
        World.Run(3);
        rocket.Destroy();

        // The trail outlives its rocket by more than 1 second and at most 1.3, so that the smoke
        // does not vanish at once.
        World.Run(1);
        Assert.True(trail.SceneObject.IsActive);
        World.Run(0.3f);
        Assert.False(trail.SceneObject.IsActive);
    }

    [Fact]
    public void A_beam_ends_when_its_muzzle_is_destroyed()
    {
        var muzzle = World.Add(new SceneObject());
        var beam = VisualEffect.GetEffect<LaserBeamEffect>("LaserBeam")!;
        beam.Attach(muzzle.Transform);
        beam.Play();
        World.Run(1);
        Assert.True(beam.SceneObject.IsActive);

        muzzle.Destroy();
        // Unlike a trail, a beam has no time to fade: two frames after its muzzle is gone it must
        // be off.
        Step(2);
        Assert.False(beam.SceneObject.IsActive);
    }

    [Fact]
    public void A_rocket_engine_that_is_stopped_twice_leaves_the_next_rockets_smoke_alone()
    {
        var engine = VisualEffect.GetEffect<RocketEngineEffect>("RocketEngine")!;
        engine.Play();
        engine.Stop();
        // The wait lets the engine's own smoke trail become free, so the trail fetched next can be
        // the same instance. An engine that still held on to it would detach it from the new
        // rocket at the second Stop.
        World.Run(2);
        var trail = VisualEffect.GetEffect<TrailEffect>("RocketTrail")!;
        trail.Attach(World.Add(new SceneObject()).Transform);
        trail.Play();

        engine.Stop();
        Assert.NotNull(trail.AttachTarget);
    }

    [Fact]
    public void An_animation_runs_from_its_start_exactly_to_its_end_and_frees_its_effect()
    {
        var growth = new ScaleOverLifetimeAnimation { Lifetime = 0.1f, EndScale = new(2) };
        var effect = World.Add(new SceneObject { IsActive = false, Components = [growth, new VFXAnimationEffect { Target = growth }] });
        effect.Get<VisualEffect>()!.Play();
        // Play applies the start scale at once, before any frame has run.
        Assert.Equal(Vector3.Zero, effect.Transform.LocalScale);

        // Twice the lifetime passes, yet the scale must stop at 2 and not overshoot.
        World.Run(0.2f);
        Assert.Equal((new Vector3(2), false), (effect.Transform.LocalScale, effect.IsActive));
    }

    [Fact]
    public void A_tracer_widens_on_its_way_and_starts_thin_again_for_the_next_bullet()
    {
        var tracer = VisualEffect.GetEffect<TrailEffect>("BulletTracer")!;
        var band = tracer.SceneObject.Require<TrailRenderer>();
        tracer.Attach(World.Add(new SceneObject()).Transform);
        tracer.Play();
        // Read straight after Play, these are the starting values that the replay below must
        // restore, since the instance is reused.
        var (width, colour) = (band.Width, band.Material.GetColour(MaterialProperty.Colour));
        World.Run(0.5f);
        Assert.True(band.Width > 2 * width);

        tracer.Stop();
        tracer.Play();
        Assert.Equal((width, colour), (band.Width, band.Material.GetColour(MaterialProperty.Colour)));
    }

    [Fact]
    public void A_fireball_fades_before_its_effect_ends_and_restarts_with_the_next_play()
    {
        var explosion = VisualEffect.GetEffect<ParticleEffect>("RocketHit")!;
        // The effect has not been played yet, so the search has to include inactive objects.
        var ball = explosion.SceneObject.GetBelow<BillboardController>(includeInactive: true)!;
        explosion.Play();
        World.Run(2);
        Assert.Equal((false, 1), (explosion.SceneObject.IsActive, ball.Material.GetFloat(MaterialProperty.Fraction)));

        explosion.Play();
        Assert.Equal(0, ball.Material.GetFloat(MaterialProperty.Fraction));
    }

    private static AttachedParticleEffect Get(string name) => VisualEffect.GetEffect<AttachedParticleEffect>(name)!;
}
