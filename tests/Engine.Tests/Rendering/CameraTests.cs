/*
 * Checks, without a window, how cameras map points to the viewport and back, which of them is the
 * main one, and what drawing into a target gives.
 */
using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Engine.Tests.Rendering;

public sealed class CameraTests : WorldTest
{
    // The camera stands at (0, 1, 0) and looks east, so south is on its right.
    [Theory]
    [InlineData(10, 1, 0, 0.5f, 0.5f)]
    [InlineData(10, 11, -20, 1, 1)]
    [InlineData(5, 11, 10, 0, 1.5f)]
    [InlineData(-10, 1, -20, 0, 0.5f)]
    public void Points_go_to_the_viewport_and_back_as_they_are_drawn(float x, float y, float z, float right, float up)
    {
        // The window is twice as wide as high. With a field of view of 90 degrees, the view at a
        // distance of 10 reaches 10 up and 20 sideways, so the point 10 above and 20 to the right
        // of the axis lands in the corner (1, 1).
        World.Application.Resize(2000, 1000);
        var camera = World.Add(new Camera { FieldOfView = 90 });
        camera.Transform.SetPositionAndRotation(Vector3.UnitY, Quaternion.Yaw(90));
        var point = new Vector3(x, y, z);
        var clip = Vector4.Transform(point, camera.ViewProjection);

        Assert.Near(new(right, up, x), camera.WorldToViewport(point));
        // The same through the matrix used for drawing, so both ways must agree. W is the depth,
        // which equals x for a camera that looks east.
        Assert.Near(new(right, up, x), new(clip.X / clip.W / 2 + 0.5f, clip.Y / clip.W / 2 + 0.5f, clip.W));
        Assert.Near(point, camera.ViewportToWorld(new(right, up, x)));
    }

    [Fact]
    public void The_main_camera_is_the_foremost_of_those_that_draw_into_the_window()
    {
        var cutscene = World.Add(new Camera { Priority = 1 });
        var menu = World.Add(new Camera());
        var battle = World.Add(new Camera());
        // Has the highest priority but draws into a target, so it must never be chosen.
        World.Add(new Camera { Priority = 2, Target = new RenderTarget(8, 8) });

        Assert.Same(cutscene, World.Stage.MainCamera);
        cutscene.IsEnabled = false;
        // Battle and menu share a priority, and the one added later wins.
        Assert.Same(battle, World.Stage.MainCamera);
        battle.SceneObject.DestroyNow();
        Assert.Same(menu, World.Stage.MainCamera);
    }

    [Fact]
    public void Without_a_window_a_camera_draws_nothing_and_its_target_reads_as_clear()
    {
        var target = new RenderTarget(4, 0);
        var camera = World.Add(new Camera { Target = target });

        Assert.False(camera.Draw());
        // The 16 bytes are 4 pixels of 4 bytes, so a height of 0 counts as 1.
        Assert.Equal(new byte[16], target.ReadPixels().Pixels);
    }
}
