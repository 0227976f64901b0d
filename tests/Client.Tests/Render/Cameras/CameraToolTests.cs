using Brakmoor.Engine.Rendering;

namespace Brakmoor.Client.Tests.Render.Cameras;

public sealed class CameraToolTests : GameTest
{
    [Fact]
    public void Only_the_top_of_a_stack_is_enabled_and_the_bottom_stays()
    {
        var stack = World.Add(new CameraStack());
        Camera bottom = World.Add(new Camera()), top = World.Add(new Camera());

        stack.Push(bottom);
        stack.Push(top);
        Assert.Equal((false, true), (bottom.IsEnabled, top.IsEnabled));

        stack.RemoveCamera(top);
        stack.Pop();
        Assert.Equal((true, false), (bottom.IsEnabled, top.IsEnabled));
    }

    [Fact]
    public void The_showcase_camera_flies_to_a_detail_and_back_at_a_click()
    {
        var lens = new Camera();
        var camera = new grgCameraRotate(lens, World.Add(new SceneObject()).Transform) { FloatingSpeed = 0 };
        var start = new Vector3(0, 2, -8);
        var detail = World.Add(new SceneObject { At = new(3, 1, 0) }).Transform;
        World.Add(new SceneObject { At = start, Components = [lens, camera] });
        Step();

        camera.SetFocus(detail);
        camera.SetFOVMode(grgCameraRotate.FOV_MODE.DECAL);
        World.Run(5);
        Assert.Equal(0, Vector3.Distance(detail.Position, camera.Transform.Position), 0.02f);
        Assert.Equal(40, lens.FieldOfView);

        World.Input.Feed.Click(Vector2.Zero);
        World.Run(5);
        Assert.Equal(0, Vector3.Distance(start, camera.Transform.Position), 0.02f);
        Assert.Equal(60, lens.FieldOfView);
    }

    [Fact]
    public void A_camera_that_leaves_does_not_take_its_successor_out_of_the_container()
    {
        MainCamera old = World.Add(new MainCamera()), next = World.Add(new MainCamera());

        old.SceneObject.DestroyNow();
        Assert.Same(next, Container.Resolve<MainCamera>());

        next.SceneObject.DestroyNow();
        Assert.False(Container.IsRegistred<MainCamera>());
    }
}
