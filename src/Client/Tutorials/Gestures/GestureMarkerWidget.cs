/*
 * Turns the gesture name in the marker's data into a gesture from GestureHintManager that has this
 * widget as its target.
 */
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>An empty marker that a gesture follows.</summary>
public sealed class GestureMarkerWidget : QVMarkerWidget<GestureMarkerData>
{
    private string? _GestureId;
    private GestureHint? _Gesture;

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/Gesture")]
    public GestureMarkerWidget()
    {
        Width = 1;
        Height = 1;
    }

    protected override void HandleData(GestureMarkerData data)
    {
        // Data with an unchanged name must stop here, or the gesture would be hidden and started
        // again each time.
        if (data.GestureId == _GestureId)
            return;

        HideGesture();
        _GestureId = data.GestureId;
        if (!string.IsNullOrEmpty(_GestureId))
            _Gesture = ContainerHolder.Container.Require<GestureHintManager>().ShowGesture(_GestureId, this);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        HideGesture();
    }

    private void HideGesture()
    {
        _Gesture?.Hide();
        _Gesture = null;
        // Forgetting the name as well lets HandleData show the same gesture again after the widget
        // was disabled.
        _GestureId = null;
    }
}
