/*
 * Runs camera components in a small test world and checks which camera is enabled, where a camera
 * or sign ends up, and what stays registered in the container. Each test adds its objects to World
 * and, where a component needs time, lets frames pass with Step or World.Run. Mouse and keys are
 * fed through World.Input.Feed, and a frame has to pass before their effect can be read.
 */
using Brakmoor.Client.Toolbox;
using EngineDI.Base;

namespace Brakmoor.Client.Tests.Toolbox;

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

        // Once top is removed the stack holds only bottom, and Pop must leave this last camera in
        // place and enabled.
        stack.RemoveCamera(top);
        stack.Pop();
        Assert.Equal((true, false), (bottom.IsEnabled, top.IsEnabled));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_node_covers_the_camera_below_only_if_it_is_told_to_and_only_while_it_lives(bool activateOnStart)
    {
        var stack = World.Add(new CameraStack());
        // The node is given no reference to the stack and has to find it through the container, so
        // the stack is registered before the node is added.
        Container.RegisterInstance(stack);
        GameInitState.InitComplete = true;
        Camera bottom = World.Add(new Camera()), own = new();
        stack.Push(bottom);

        World.Add(new SceneObject { Components = [own, new CameraStackNode { ActivateOnStart = activateOnStart }] });
        Step(2);
        Assert.Equal((!activateOnStart, activateOnStart), (bottom.IsEnabled, own.IsEnabled));

        // With activateOnStart true this is what uncovers the bottom camera. With false it was
        // enabled already and must stay so.
        own.SceneObject.DestroyNow();
        Assert.True(bottom.IsEnabled);
    }

    [Fact]
    public void The_fly_camera_flies_where_it_looks_and_rests_while_the_mouse_is_free()
    {
        var camera = World.Add(new FlyCamera { Speed = 2 }).Transform;
        Step();
        // Turns the view to +X, which is why one second of W at speed 2 ends at (2, 0, 0).
        World.Input.Feed.MoveMouseBy(new Vector2(900, 0));
        Step();

        World.Input.Feed.Press(Key.W);
        World.Run(1);
        Assert.Near(new Vector3(2, 0, 0), camera.Position);

        // W is still held down, so only the freed mouse can be what stops the flight.
        World.Input.Feed.Tap(Key.Grave);
        Step();
        var rest = camera.Position;
        World.Run(1);
        Assert.Equal(rest, camera.Position);
    }

    [Fact]
    public void A_sign_waits_for_the_main_camera_and_then_faces_it_with_a_quarter_of_the_lean()
    {
        var sign = World.Add(new ForwardFaceCamera()).Transform;
        Step();

        World.Add(new MainCamera()).Transform.Position = new Vector3(4, 12, 0);
        World.Run(3);

        // From the sign at the origin to the camera it is (4, 12, 0). A quarter of the height
        // gives (4, 3, 0), and divided by its length 5 that is (0.8, 0.6, 0).
        Assert.Near(new Vector3(0.8f, 0.6f, 0), sign.Forward);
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

        // One click must undo both changes, the flight to the detail and the narrower view of 40.
        World.Input.Feed.Click(Vector2.Zero);
        World.Run(5);
        Assert.Equal(0, Vector3.Distance(start, camera.Transform.Position), 0.02f);
        Assert.Equal(60, lens.FieldOfView);
    }

    [Fact]
    public void A_camera_that_leaves_does_not_take_its_successor_out_of_the_container()
    {
        // The second camera registers while the first is still alive, so the first may clear the
        // entry on leaving only if the entry is its own.
        MainCamera old = World.Add(new MainCamera()), next = World.Add(new MainCamera());

        old.SceneObject.DestroyNow();
        Assert.Same(next, Container.Resolve<MainCamera>());

        next.SceneObject.DestroyNow();
        Assert.False(Container.IsRegistred<MainCamera>());
    }
}
