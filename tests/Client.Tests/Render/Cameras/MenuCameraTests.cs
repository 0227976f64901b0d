using Menu.VehiclesManagement;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Render.Cameras;

public sealed class MenuCameraTests : GameTest, IObservedSlot
{
    private readonly MenuCameraController _camera;
    private readonly HangarVehicleSlotPoint[] _points;

    public MenuCameraTests()
    {
        _points = [AddPoint(Vector3.Zero, seenFrom: -Vector3.UnitZ), AddPoint(new Vector3(30, 0, 0), seenFrom: -Vector3.UnitX)];
        World.Add(new HangarVehicleSettings { VehiclesSlotPoint = _points });
        World.Add(new Canvas { Children = [HangarScreenInput.Create()] });
        _camera = World.Add(new MenuCameraController());
        Step();
        Container.RegisterInstance<IObservedSlot>(this);
        Step();
    }

    public int ObservedSlotIndex { get; private set; }

    public ICameraTarget? ObservedVehicle { get; private set; }

    [Fact]
    public void It_starts_at_the_slot_and_goes_over_to_a_vehicle_that_is_put_there()
    {
        AssertLooksAt(_points[0].CenterPosition, heading: 0);

        ObservedVehicle = World.Add(new Dummy());
        World.Run(1);

        AssertLooksAt(-Vector3.UnitZ, heading: 0);
    }

    [Fact]
    public void A_drag_circles_the_slot_within_limits_and_another_slot_is_seen_from_its_own_side()
    {
        new UiDriver(World).Drag(new Vector2(900, 1000), new Vector2(300, -950));
        World.Run(1);
        Assert.Equal(64.9f, _camera.Forward.Heading(), 0.1f);
        Assert.Equal(_camera.MenuCameraSettings.HangarMaxVertAngle, _camera.Transform.EulerAngles.X, 0.01f);

        Bus.FireSignal(new OnObservedSlotChangedSignal(ObservedSlotIndex = 1));
        Step();
        Assert.True(_camera.Transform.Position.X < 0);

        World.Run(3);
        AssertLooksAt(_points[1].CenterPosition, heading: 90);
    }

    [Fact]
    public void After_a_drag_it_comes_to_rest_even_at_uneven_frames()
    {
        new UiDriver(World).Drag(new Vector2(900, 1000), new Vector2(700, 960));
        World.Run(2);
        var pose = _camera.Transform.ToWorld;

        var frameLength = FrameLengths.Uneven(seed: 1);
        for (int i = 0; i < 100; i++)
        {
            World.Frame(frameLength());
            Assert.Equal(pose, _camera.Transform.ToWorld);
        }
    }

    private HangarVehicleSlotPoint AddPoint(Vector3 place, Vector3 seenFrom)
    {
        var point = new HangarVehicleSlotPoint();
        World.Add(new SceneObject { At = place, Components = [point], Children = [new SceneObject { At = seenFrom }] });
        return point;
    }

    private void AssertLooksAt(Vector3 pivot, float heading)
    {
        var seen = _camera.Transform.Position + _camera.Forward * _camera.MenuCameraSettings.Distance;
        Assert.Equal(0, Vector3.Distance(pivot, seen), 0.01f);
        Assert.Equal(heading, _camera.Forward.Heading(), 0.01f);
    }
}
