/*
 * Shows the holiday currency's icon on a map marker for rating battles while a holiday runs and is
 * not completed. Visibility is worked out anew whenever the marker reports its data.
 */
using Brakmoor.Client.Features;
using QV.UI.Markers;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The lantern on the Arena's marker, which says that rating battles bring holiday points.</summary>
public sealed class HolidayMapMarkerWidget : Image
{
    [Dependency] private readonly HolidayService _HolidayService = null!;

    public HolidayMapMarkerWidget(StrategicMapMarkerWidget marker)
    {
        Width = 80;
        Height = 80;
        marker.MarkerDataUpdated += HandleMarkerData;
    }

    private void HandleMarkerData(StrategicMapMarkerData data)
    {
        // The handler is attached in the constructor and nothing else here injects the service, so
        // the first call does it.
        if (_HolidayService == null)
            this.Inject();

        IsActive = data.GameModeId == MapModes.Rating && _HolidayService is { EventInProgress: true, EventCompleted: false };
        Sprite = _HolidayService!.CurrencyIconSprite;
    }
}
