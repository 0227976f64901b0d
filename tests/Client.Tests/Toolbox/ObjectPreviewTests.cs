/*
 * Drives a preview of a row of models through dragging, zooming and paging. The constructor builds
 * the row, the close-up place and the element that catches the pointer anew for each test, and
 * lets one frame pass before the test begins.
 */
using Brakmoor.Client.Toolbox;

namespace Brakmoor.Client.Tests.Toolbox;

public sealed class ObjectPreviewTests : GameTest
{
    private readonly SceneObject _first = new(), _second = new(), _closeUp = new() { At = new(0, 0, -3) };
    private readonly ObjectPreview _preview;

    public ObjectPreviewTests()
    {
        var row = World.Add(new SceneObject { Children = [_first, _second] });
        _preview = new ObjectPreview(World.Add(new Camera()), row.Transform, World.Add(_closeUp).Transform);
        _preview.AddModel(_first.Transform);
        _preview.AddModel(_second.Transform);
        World.Add(new Canvas { Children = [new Element { Inset = 0, CatchesPointer = true, Components = [_preview] }] });
        Step();
    }

    [Fact]
    public void A_model_that_is_flung_spins_on_and_stops_without_turning_back()
    {
        var mouse = World.Input.Feed;
        mouse.MoveMouse(new(500, 300));
        mouse.Press(Key.MouseLeft);
        // The last position is 340, so the drag covers 160 to the left in four moves of 40, which
        // must give a positive spin.
        for (int x = 500; x > 300; x -= 40)
        {
            mouse.MoveMouse(new(x, 300));
            Step();
        }

        mouse.Release(Key.MouseLeft);
        Step(10);
        Assert.True(_preview.SpinSpeed > 0);

        for (int frame = 0; frame < 500; frame++)
        {
            Step();
            Assert.True(_preview.SpinSpeed >= 0);
        }

        Assert.Equal(0, _preview.SpinSpeed);
    }

    [Fact]
    public void Showing_the_next_model_ends_the_zoom_and_stops_at_the_last_one()
    {
        _preview.ToggleZoom();
        // Comes before a frame has passed and must not undo the zoom that has just begun.
        _preview.ToggleZoom();
        World.Run(1);
        Assert.Equal(_closeUp.Transform.Position, _first.Transform.Position);

        _preview.ShowNext();
        // There are only two models, so this call has nowhere to go and must leave the second one
        // in the centre.
        _preview.ShowNext();
        World.Run(1);

        Assert.False(_preview.IsZoomed);
        Assert.Equal([new Vector3(-2, 0, 0), Vector3.Zero], [_first.Transform.Position, _second.Transform.Position]);
    }
}
