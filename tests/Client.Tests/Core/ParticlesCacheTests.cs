/*
 * Covers proxies that each show one particle of a shared system, which they find by the name
 * "Glow". The constructor registers the cache before a proxy is added, and the tests then read the
 * system's particles directly.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Core;

public sealed class ParticlesCacheTests : GameTest
{
    /// <summary>
    /// With no speed a particle stays where its proxy is, so its X tells which proxy it belongs to.
    /// </summary>
    private readonly ParticleSystem _glows = new() { MaxParticles = 10, StartSpeed = 0, StartLifetime = 0.5f };

    public ParticlesCacheTests()
    {
        var cache = new ParticlesCache();
        cache.SceneObject.AddChild(new SceneObject("Glow") { Components = [_glows] });
        Container.RegisterInstance(World.Add(cache));
    }

    [Fact]
    public void No_more_particles_are_emitted_than_the_system_can_hold()
    {
        for (int x = 0; x < 12; x++)
            AddProxy(x);

        Step(2);

        Assert.Equal(10, _glows.Particles.Length);
    }

    [Fact]
    public void A_proxy_keeps_its_particle_alive_until_it_is_disabled()
    {
        var (first, _) = (AddProxy(1), AddProxy(2));

        first.IsEnabled = false;
        // 0.8 s outlasts the 0.5 s lifetime, so only a particle that is kept alive can remain.
        World.Run(0.8f);

        Assert.Equal(2, Assert.Single(_glows.Particles.ToArray()).Position.X);
    }

    /// <summary>
    /// At 180 degrees the curve gives 1, hence size 2 * 1 and alpha 255; at 90 it gives 0.2, hence
    /// 2 * 0.2 = 0.4 and 255 * 0.2 = 51.
    /// </summary>
    [Theory]
    [InlineData(180, 2, 255)]
    [InlineData(90, 0.4f, 51)]
    public void A_glare_is_largest_when_it_faces_the_camera(float heading, float size, byte alpha)
    {
        World.Add(new Camera());
        var glare = World.Add(new ParticlesCacheProxyAngleDependent("Glow", Curve.Linear((0, 0.2f), (1, 1))) { StartSize = 2 });
        glare.Transform.Rotation = Quaternion.Yaw(heading);

        Step();

        Assert.Equal(size, _glows.Particles[0].StartSize, 0.001);
        Assert.Equal(alpha, _glows.Particles[0].StartColour.Alpha);
    }

    private ParticlesCacheProxy AddProxy(float x) =>
        World.Add(new SceneObject { At = new Vector3(x, 0, 0) }).AddComponent(new ParticlesCacheProxy("Glow"));
}
