namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>Shows a suspension under a bare frame.</summary>
public sealed class SuspensionPreviewWidget() : ItemStage(hovers: false);
