namespace Brakmoor.Client.Toolbox;

// Components that only mark their object.

/// <summary>Marks soft ground.</summary>
public sealed class DeformableDirt : Component;

/// <summary>Marks where a vehicle looks from when it aims.</summary>
public sealed class FocusControllerPivot : Component;

/// <summary>Marks where an item is attached.</summary>
public sealed class ItemSocket : Component;

/// <summary>Marks what shows the game's version.</summary>
public sealed class VersionVisualizer : Component;
