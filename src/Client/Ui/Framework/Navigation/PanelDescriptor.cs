namespace Brakmoor.Client.Ui.Framework;

/// <summary>An entry of the history: a panel, and what it was opened with.</summary>
public sealed record PanelDescriptor(string PanelName, SetupDataContainer SetupDataContainer);
