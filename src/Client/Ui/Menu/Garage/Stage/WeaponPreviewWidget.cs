namespace UI.Menu.VehicleManagement.Widgets;

/// <summary>Shows a weapon.</summary>
public sealed class WeaponPreviewWidget() : ItemStage(hovers: true);
