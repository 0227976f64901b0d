namespace Brakmoor.Client.Ui.Framework;

/// <summary>One opening of a window, from when it is scheduled until it closes.</summary>
public sealed record WindowDescriptor(
    string Id, string Name, WindowParameters WindowParameters, SetupDataContainer SetupDataContainer, Action<object?>? ResultAction);
