/*
 * Gives the shared marker its two concrete forms, which differ in size, in the style of the name
 * and in the second line. The base calls Show with either the description or the lock reason, and
 * only when the data has changed. Each class fills SecondLine once in its constructor and then
 * just updates those parts.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;

namespace QV.UI.Markers;

/// <summary>The large marker of a game mode.</summary>
public sealed class StrategicMapMarkerWidget : StrategicMapMarkerWidgetBase<StrategicMapMarkerData>
{
    private readonly Note _TagLineLabel = new();
    private readonly PlateFrame _selection = new(Hue.Gorse, 24);

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/StrategicMapMarker")]
    public StrategicMapMarkerWidget() : base(height: 104, minWidth: 184, new Heading())
    {
        SecondLine.Children = [_TagLineLabel];
        Sign.SceneObject.AddChild(_selection);
        Sign.SceneObject.AddChild(new HolidayMapMarkerWidget(this) { IsFree = true, Right = -34, Top = -40 });
    }

    /// <summary>
    /// Raised at the end of Show, when MarkerModeId and the texts already match the new data.
    /// Frames without a refresh do not raise it.
    /// </summary>
    public event Action<StrategicMapMarkerData>? MarkerDataUpdated;

    public string MarkerModeId { get; private set; } = "";

    protected override void Show(StrategicMapMarkerData data, string secondLine)
    {
        MarkerModeId = data.GameModeId;
        _TagLineLabel.Value = secondLine;
        _selection.IsActive = data.IsSelected;
        MarkerDataUpdated?.Invoke(data);
    }
}

/// <summary>The small marker of a building, with its countdown or its finished work.</summary>
public sealed class StrategicMapFeatureMarkerWidget : StrategicMapMarkerWidgetBase<StrategicMapFeatureProviderData>
{
    private readonly Icon _Timer = new(size: 20);
    private readonly Note _Description = new() { Height = 26 };

    [Template($"{MarkerResourcesCache.MarkerWidgetPath}/StrategicMapFeatureMarker")]
    public StrategicMapFeatureMarkerWidget() : base(height: 80, minWidth: 144, new Label()) =>
        SecondLine.Children = [_Timer, _Description];

    protected override void Show(StrategicMapFeatureProviderData data, string secondLine)
    {
        // A workshop with nothing in production has no description, so the whole line goes, icon
        // included.
        SecondLine.IsActive = secondLine != "";
        _Description.Value = secondLine;
        // Describe also runs for a locked building and may set either flag, so the lock is checked
        // here to keep the clock or tick away from a lock reason.
        _Timer.IsActive = data.LockReason == "" && (data.ShowTimer || data.IsDone);
        _Timer.Image = data.IsDone ? "check" : "clock";
        _Timer.Colour = _Description.Colour = data.IsDone ? Hue.Lichen : Hue.Bone;
    }
}
