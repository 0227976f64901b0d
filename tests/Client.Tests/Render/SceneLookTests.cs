/*
 * Checks how a scene's look settings reach the light, the camera and the sun's halo.
 * SceneLook.Create builds a scene object, and adding it to the world puts the settings into force;
 * the camera made by Lenses.ForBattle carries the post-processing and the halo.
 * GraphicsService.Level then switches features on or off in what is already loaded.
 */
using Brakmoor.Client.Render;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Tests.Render;

public sealed class SceneLookTests : GameTest
{
    private Look Look => World.Stage.Light!.Look;

    [Theory]
    [InlineData(0, ShaderFeatures.None, false, false)]
    [InlineData(1, ShaderFeatures.TextureFogEnabled, true, false)]
    [InlineData(2, ShaderFeatures.TextureFogEnabled | ShaderFeatures.WindSupported, true, true)]
    public void A_loaded_scene_and_its_camera_follow_the_graphics_level(int level, ShaderFeatures keywords, bool isGraded, bool isRich)
    {
        // Starts from a different level, 2 giving 0 for instance, so that setting the wanted one
        // is a real change that the loaded scene must follow.
        GraphicsService.Level = (level + 1) % 3;
        World.Add(new SceneLook().Create());
        var camera = World.Add(Lenses.ForBattle(new Camera()));
        var controller = camera.SceneObject.Require<QVGamePostProcessController>();

        GraphicsService.Level = level;

        Assert.Equal(keywords, Look.Keywords);
        Assert.Equal(isGraded, controller.IsEnabled);
        Assert.Equal([isRich, isRich, isRich], [controller.HasBloom, camera.HasSoftShadows, World.Stage.SupportsInstancing]);
    }

    [Fact]
    public void The_look_is_complete_before_the_first_frame_so_that_its_shaders_are_compiled_once()
    {
        World.Add(new SceneLook { Fog = new() { EnableFog = false }, Wind = [new() { Heading = 90, Speed = 3 }] }.Create());
        var first = Look;
        Step(2);

        // The same object must still be in use two frames later, as a replaced look could mean
        // another set of shaders.
        Assert.Same(first, Look);
        Assert.Equal(0, Look.MaxHaze);
        var wave = Assert.Single(Look.WindWaves);
        // The speed is stored negated, while a heading of 90 degrees becomes a direction along +X.
        Assert.Equal(-3, wave.Speed);
        Assert.Equal(1, wave.Direction.X, 0.001f);
    }

    [Fact]
    public void When_scene_settings_are_destroyed_those_of_a_remaining_scene_apply()
    {
        SceneLook scene = new(), sample = new(), next = new();
        SceneObject sceneObject = World.Add(scene.Create()), sampleObject = World.Add(sample.Create());
        // The container holds one HaloSettings at a time. Destroying the newer scene brings the
        // older one's back, destroying the older one leaves the newer one's alone, and the last to
        // go removes the registration.
        sampleObject.DestroyNow();
        Assert.Same(scene.Halo, Container.Require<HaloSettings>());

        var nextObject = World.Add(next.Create());
        sceneObject.DestroyNow();
        Assert.Same(next.Halo, Container.Require<HaloSettings>());

        nextObject.DestroyNow();
        Assert.False(Container.IsRegistred<HaloSettings>());
    }

    [Theory]
    [InlineData(2, 0, Layers.NavigationObstacle, 1)]
    [InlineData(2, 0, Layers.DamageObstacle, 0)]
    [InlineData(2, 90, Layers.NavigationObstacle, 0)]
    [InlineData(1, 0, Layers.NavigationObstacle, 0)]
    public void The_halo_shows_at_level_2_while_the_sun_is_in_view_and_not_hidden(int level, float heading, int wallLayer, float intensity)
    {
        World.Add(new SceneLook { Light = new() { SunTurn = 0, SunHeight = 10 } }.Create());
        var halo = World.Add(Lenses.ForBattle(new Camera())).SceneObject.Require<HaloRenderer>();
        Step(10);
        // After 10 frames the halo is only part of the way up, which shows that it fades in and
        // does not jump.
        Assert.InRange(halo.Intensity, 0.3f, 0.9f);

        GraphicsService.Level = level;
        halo.Transform.Rotation = Quaternion.Yaw(heading);
        // The wall stands across the view to the sun. It hides the halo only on the DamageObstacle
        // layer.
        World.Add(new SceneObject { At = new(0, 0, 10), Layer = wallLayer, Components = [new BoxCollider { Size = new(20, 20, 1) }] });
        // Two seconds are enough for the fade to arrive at exactly 0 or 1, so the comparison needs
        // no tolerance.
        World.Run(2);

        Assert.Equal(intensity, halo.Intensity);
    }

    [Fact]
    public void Previews_are_lit_by_the_hangars_lamps()
    {
        var ambient = ItemPreviewConfig.Instance.Look.Ambient;

        // The windows are on the right, and their light is cold.
        Vector3 right = ambient.Evaluate(Vector3.UnitX), left = ambient.Evaluate(-Vector3.UnitX);
        // Z holds the blue part, which must be over half as strong again on the window side.
        Assert.True(right.Z > left.Z * 1.5f);
    }
}
