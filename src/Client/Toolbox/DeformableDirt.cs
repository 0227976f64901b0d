namespace Brakmoor.Client.Toolbox;

/// <summary>Marks soft ground. It has no behaviour.</summary>
public sealed class DeformableDirt : Component;
