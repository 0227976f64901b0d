using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.StrategicMap;

/// <summary>The map's picture with its markers. Drag and wheel move it, and it glides to a marker on request.</summary>
public sealed class MapCameraController : PanView
{
    private static readonly Vector2 MapSize = new(MoorMap.Width, MoorMap.Height);

    /// <param name="markers">The providers, each with its position on the picture.</param>
    public MapCameraController(IEnumerable<(Vector2 Position, MarkerProvider Provider)> markers)
        : base(new Plate(Hue.Peat) { Children = [new LargeImage(MoorMap.Picture), .. markers.Select(Pin)] }, MapSize)
    {
        // As a child of the view, the canvas passes drags that start on a marker on to the map.
        SceneObject.AddChild(new QVMarkerCanvas { Inset = 0 });
    }

    /// <summary>Added to each requested position, so that a marker ends up beside the sliding panel.</summary>
    public Vector2 TargetOffset { get; init; }

    protected override void OnStart()
    {
        this.Listen<MapCameraSetPositionSignal>(signal => GlideTo(signal.Position + TargetOffset));
        MoveTo(MoorMap.StartCentre);
    }

    private static Element Pin((Vector2 Position, MarkerProvider Provider) marker)
    {
        var pin = new Element { Width = 0, Height = 0, Components = [marker.Provider] };
        pin.Box.AnchorMin = pin.Box.AnchorMax = new Vector2(marker.Position.X, MapSize.Y - marker.Position.Y) / MapSize;
        return pin;
    }
}
