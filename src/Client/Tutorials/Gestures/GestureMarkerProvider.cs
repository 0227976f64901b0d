using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>Which gesture a marker shows.</summary>
public sealed class GestureMarkerData : MarkerData
{
    public string? GestureId { get; set; }
}

/// <summary>Shows a gesture at a thing in the world while a tutorial asks for it.</summary>
public sealed class GestureMarkerProvider : QVMarkerProvider<GestureMarkerWidget, GestureMarkerData>
{
    private string? _GestureId;

    public void ShowGesture(string gestureId) => _GestureId = gestureId;

    public void HideGesture() => _GestureId = null;

    protected override bool GetVisibility() =>
        _GestureId != null
        && World.Stage.MainCamera is { } camera
        && CheckPositionInHemiplane(camera.Transform.Position, Transform.Position, camera.Transform.Forward);

    protected override void RefreshData(GestureMarkerData data)
    {
        base.RefreshData(data);
        data.GestureId = _GestureId;
    }
}
