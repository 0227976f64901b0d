namespace Brakmoor.Client.Toolbox;

/// <summary>Marks an effect that hides its vehicle. It has no behaviour.</summary>
public sealed class VehicleHideRenderEffect : Component;
