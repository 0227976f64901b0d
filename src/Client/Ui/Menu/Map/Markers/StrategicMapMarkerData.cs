using Brakmoor.Client.Ui.Framework;

namespace QV.UI.Markers;

/// <summary>The icon and the colour of a marker.</summary>
public sealed record GameModeWidgetSetup(string IconName, Colour ButtonBaseTint);

/// <summary>What every marker of the map shows. The texts are already translated.</summary>
public abstract class StrategicMapMarkerDataBase : MarkerData
{
    /// <summary>Changes whenever the other members have been refreshed.</summary>
    public int Revision { get; set; }

    public Action? ClickCallback { get; set; }
    public GameModeWidgetSetup WidgetSetup { get; set; } = null!;
    public string Name { get; set; } = "";

    /// <summary>The second line; empty for none.</summary>
    public string Description { get; set; } = "";

    /// <summary>Empty if the marker is unlocked.</summary>
    public string LockReason { get; set; } = "";

    public string BadgePathRelative { get; set; } = "";
}

/// <summary>The marker of a game mode.</summary>
public sealed class StrategicMapMarkerData : StrategicMapMarkerDataBase
{
    public string GameModeId { get; set; } = "";
    public bool IsSelected { get; set; }
}

/// <summary>The marker of a building.</summary>
public sealed class StrategicMapFeatureProviderData : StrategicMapMarkerDataBase
{
    /// <summary>The description is a countdown.</summary>
    public bool ShowTimer { get; set; }

    /// <summary>The description says that something is ready to collect.</summary>
    public bool IsDone { get; set; }
}
